/** What the platform says in words alone, without a code. All that the app recognises stands here. */
const wordings = {
  'the organisation is gone': /^Организация не найдена$/,
  'the app has to start clean':
    /^(Требуется очистка кеша|Ошибка авторизации|Покупатель организации не найден)$/,
  'nobody has registered this number': /^Покупатель не найден$/,
  'the address can’t be located': /^Не удалось определить координаты по указанному адресу$/i,
  'the bill of the table is open': /^Невозможно закрыть стол$/i,
  'there is no such promo code': /промокод не найден|истёк срок действия промокода/i,
  'the buyer has used the promo code': /вы уже использовали этот промокод/i,
  'delivery, as a line of a purchase': /^Доставка$/,
  'coffees that are paid ahead': /^Кофейный абонемент$/,
};

/** Whether a text of the platform means this: `platformSays('the organisation is gone', reply.error_description)`. */
export function platformSays(meaning: keyof typeof wordings, text: string | null | undefined): boolean {
  return wordings[meaning].test(text ?? '');
}
