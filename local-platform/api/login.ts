/*
 * Signs a guest in by phone number and confirmation code, and signs them out again. Login and
 * registration both end by setting `device.loggedIn`, which logout clears. Accounts lie in
 * `device.buyers` under the digits-only phone, so a number has to pass through phoneOf before it
 * is looked up or stored there.
 */
import { newBuyer } from '../guests/buyers.ts';
import { bonusesIn } from '../guests/wallet.ts';
import { ownFields } from './buyer.ts';
import { Refusal, requiredText, textOf, type Call, type Handlers } from './call.ts';

const confirmationCode = '1234';

function phoneOf(body: Record<string, unknown>): string {
  // Whatever isn't a digit is dropped, so "+7 (916) 000-00-01" becomes 79160000001. The country
  // code isn't unified: the same number typed with a leading 8 is another key.
  const digits = requiredText(body, 'phone', 'Введите номер телефона').replace(/\D/g, '');
  if (digits.length < 10 || digits.length > 15) throw new Refusal('Проверьте номер телефона');
  return digits;
}

function checkCode(body: Record<string, unknown>) {
  if (textOf(body, 'code') !== confirmationCode) throw new Refusal('Неверный код. Попробуйте ещё раз');
}

function confirmationCodeSettings({ scenarios }: Call) {
  return {
    code_length: confirmationCode.length,
    smart_captcha_site_key: scenarios.has('captcha') ? 'local-captcha' : '',
  };
}

function sendCode({ body, scenarios }: Call) {
  phoneOf(body);
  if (scenarios.has('captcha') && !textOf(body, 'captcha_token')) {
    throw new Refusal('Подтвердите, что вы не робот');
  }
  return {};
}

function login({ body, device }: Call) {
  const phone = phoneOf(body);
  checkCode(body);
  const buyer = device.buyers.get(phone);
  if (!buyer) throw new Refusal('Покупатель не найден');
  device.loggedIn = buyer;
  return {};
}

function register({ body, device, now }: Call) {
  const phone = phoneOf(body);
  checkCode(body);
  if (device.buyers.has(phone)) throw new Refusal('Этот номер уже зарегистрирован');
  const buyer = newBuyer(phone, now);
  // The form's fields are merged in before the buyer goes into the map, so if ownFields throws,
  // the number stays unregistered and nobody is logged in.
  Object.assign(buyer.info, ownFields(body));
  device.buyers.set(phone, buyer);
  device.loggedIn = buyer;
  return { bonus_amount: bonusesIn(buyer.wallet) };
}

function logout({ device }: Call) {
  device.loggedIn = null;
  return {};
}

export const loginEndpoints = {
  'get-confirmation-code-settings': confirmationCodeSettings,
  'send-register-confirmation-code': sendCode,
  'auth-login': login,
  'auth-register': register,
  logout,
} satisfies Handlers;
