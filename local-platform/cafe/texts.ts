/** The texts that every café writes for itself. All others are the app's own. */
export const texts: Record<string, string> = {
  'organization.header.title': 'Фенек',
  'messages.noInternetConnection': 'Нет связи с интернетом',
  'messages.slowInternetConnection': 'Интернет сейчас медленный. Подождите немного',

  'login.registrationLabelEnter': 'Вход по номеру телефона',
  'login-confirm.registrationLabelEnter': 'Код подтверждения',
  'mobile.confirmationCode.channel': 'Мы отправили вам код. В этом кафе он всегда один и тот же: 1234',
  'modal.login.agreement.message': 'Нажимая на кнопку «Далее», вы принимаете',
  'agreement.header.title': 'Договор публичной оферты',
  'agreement.content': `
    <p>Кафе «Фенек» рассказывает в этом приложении о меню, принимает заказы и ведёт вашу бонусную карту.</p>
    <h3>Бонусы</h3>
    <p>С каждого заказа возвращаем от 3 до 10&nbsp;%. Один бонус равен одному рублю.
       Бонусами можно оплатить до половины заказа.</p>
    <h3>Ваши данные</h3>
    <p>Номер телефона нужен, чтобы узнать вас и сообщить о заказе. Мы не передаём его никому.</p>
    <h3>Доставка и возврат</h3>
    <p>Если заказ приехал не таким, как вы ждали, скажите нам в тот же день: заменим или вернём деньги.</p>`,

  'shop.category-list.header.title': 'Меню',
  'shop.product-list.header.title': '{{item.name}}',
  'shop.cart.header.title': 'Корзина',
  'brands-list.header.title': 'Выберите кухню',
  'shop-payment.header.title': 'Оплата',
  'acquiring-add-card.header.title': 'Новая карта',
  'order.commentAreaPlaceholder.comment': 'Что нам учесть?',
  'shop.order.notifications.deliveryTimeOrAddressInvalid': 'Выберите, где и когда получить заказ',
  'order.noDelivery.text':
    'Сейчас мы не можем привезти заказ сюда. Выберите другой адрес или время, или заберите заказ сами.',
  'order.takeAwayNotWork.text': 'Кафе сейчас закрыто. Выберите другое время или другое кафе.',
  'order.result.delivery.text': 'Спасибо! Уже готовим и скоро привезём.',
  'order.result.takeaway.text': 'Спасибо! Уже готовим, приходите за заказом.',
  'order.result.preorder.text': 'Спасибо! Приготовим к вашему приходу.',
  'order.result.booking.text': 'Спасибо! Столик будет ждать вас.',
  'modal.shop.address.requiredFields': 'Укажите город, улицу и дом',
  'modal.deliveryAddressMapAdd.requiredFieldsError': 'Укажите на карте дом, к которому подъехать',

  'organization-sale-point-list.header.title': 'Наши кафе',
  'organization-sale-point-info.header.title': 'О кафе',
  'sale-point-list.header.title': 'Выберите кафе',

  'order-code.top-message': 'Покажите код на кассе до оплаты',
  'order-code.card-payment-message': 'Касса спишет деньги с вашей карты',
  'order-code.bottom-message': 'Код действует сутки, даже без связи',
  'order-code-type-select.card-payment-message': 'Как будете платить?',
  'order-code-type-select.button.code-common': 'Наличными',
  'order-code-type-select.button.code-card-payment': 'Картой из приложения',
  'order-code-type-select.code-physical-card-payment': 'Картой на кассе',

  'profile.header.title': 'Профиль',
  'my-purchases.header.title': 'Мои покупки',
  'profile.order-history.all-orders': 'Все покупки',
  'profile.order-history.mobile-app': 'Из приложения',
  'group.title': 'Чем чаще видимся, тем больше бонусов',
  'group.description': 'Статус растёт вместе с суммой покупок и остаётся с вами навсегда.',
  'shtamps.list-of-places.button': 'Где собирать',
  'present-bonus.header.title': 'Подарить бонусы',
  'present-bonus.header.text': 'Угостите друга кофе: бонусы придут ему сразу.',
  'present-bonus.deny-purchase.text': 'Дарить бонусы можно после первой покупки',
  'present-bonus.referral-status-text.not-found': 'Этого гостя мы ещё не знаем. Пригласите его!',
  'present-bonus.referral-status-text.not-install-app': 'Друг уже приглашён, но ещё не поставил приложение',
  'invite-friend.header.title': 'Пригласить друга',
  'invite-friend.code-note-message.text':
    'Друг получит 100 бонусов за знакомство, а вы — 100 после его первого заказа.',
  'invite-friend.amount-referrs.title': 'Уже пришли по вашему коду',

  'cross.header.title': 'Друзья «Фенека»',
  'rating.header.title': 'Мои отзывы',
  'rating-write-message.shop-type': 'кафе',
  'feedback.salepoint.type.name': 'Кафе',
  'sign-up.header.title': 'Заказать столик',
  'social.header.title': 'Мы в сети',
  'social-earn-bonus-list.header.title': 'Бонусы за дружбу',
  'social-earn-bonus-item.header.title': 'Бонусы за дружбу',
  'socialEarnBonusList.footer.title': 'Нажми на значок, и мы расскажем, что делать.',
};
