import { platformSays } from '../../core/api/platform-words';

/** The platform says that a promo code is unknown or over: the guest reads it where the code was typed. */
export const saysNoSuchCode = (message: string): boolean =>
  platformSays('there is no such promo code', message);

export const refusesPromocode = (message: string): boolean =>
  saysNoSuchCode(message) || platformSays('the buyer has used the promo code', message);
