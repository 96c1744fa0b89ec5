const noSuchCode = ['промокод не найден', 'истёк срок действия промокода'];
const usedCode = 'вы уже использовали этот промокод';

const contains = (message: string, phrase: string) => message.toLowerCase().includes(phrase);

/** The platform says that a promo code is unknown or over: the guest reads it where the code was typed. */
export const saysNoSuchCode = (message: string): boolean =>
  noSuchCode.some((phrase) => contains(message, phrase));

export const refusesPromocode = (message: string): boolean =>
  saysNoSuchCode(message) || contains(message, usedCode);
