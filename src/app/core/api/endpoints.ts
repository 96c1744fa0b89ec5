interface EndpointRules {
  verb?: 'GET';
  /**
   * Replies are kept on the device and serve later calls while they are young enough. Those for this buyer go with a
   * logout: the next guest on this phone must not see them.
   */
  cached?: 'for this buyer' | 'for everybody';
  /** The newest reply stays, and is shown at the next start, when it is too old for everything else. */
  keptForStart?: true;
  /** The request only describes the device: after an update of the app the reply to the former one serves as well. */
  servesAnyRequest?: true;
  /** A reply without any of these tells the app nothing, and isn't kept. */
  tells?: string[];
  /** Adds something: sent twice it would be there twice, so it isn't repeated when nobody knows how it went. */
  once?: true;
  /** The buyer may have more bonuses afterwards, or fewer. */
  changesBalance?: true;
  timeoutSeconds?: number;
}

/** Everything the platform answers. An endpoint without rules is a POST that always goes to the server. */
export const endpoints = {
  'acquiring-card-delete': {},
  'acquiring-card-registration-url': {},
  'acquiring-client-buyer-card-list': { cached: 'for this buyer', tells: ['data'] },
  'acquiring-payment-status': {},
  'activate-promocode': { once: true, changesBalance: true },
  'add-push-device': {},
  'app-start': {
    cached: 'for everybody',
    keptForStart: true,
    servesAnyRequest: true,
    tells: ['app_settings'],
  },
  'auth-login': {},
  'auth-register': { once: true },
  'auth-social': {},
  'buyer-info': { cached: 'for this buyer', tells: ['phone'] },
  'buyer-update': {},
  'call-waiter': { once: true },
  'city-list': { verb: 'GET' },
  'clear-client-buyer': {},
  'close-table': {},
  'content-category': { cached: 'for everybody', tells: ['category', 'list'] },
  'content-item': {},
  'content-list': {},
  'copy-order': {},
  'cross-url': {},
  'delivery-intervals': {},
  'get-brand-rating-list': { cached: 'for this buyer', tells: ['rating_list'] },
  'get-confirmation-code-settings': { verb: 'GET' },
  'get-nearest-sale-point': {},
  'get-order': {},
  'get-state': {},
  'get-table-status': {},
  'gift-list': {},
  'iiko-city-list': {},
  'iiko-street-list': {},
  logout: {},
  'main-menu': { cached: 'for everybody', keptForStart: true, tells: ['side_menu', 'bottom_menu'] },
  'main-page': { cached: 'for this buyer', keptForStart: true, tells: ['blocks', 'card'] },
  'max-bonus-for-present': {},
  'order-code-generate': { cached: 'for this buyer', tells: ['order_code', 'list'] },
  'order-list': {},
  'present-bonus': { once: true, changesBalance: true },
  'product-list-no-auth-hierarchical': { cached: 'for everybody' },
  'purchase-info': { cached: 'for this buyer', tells: ['purchase', 'order'] },
  'purchase-list': {},
  'push-notification-list': {},
  'push-notifications-read': {},
  'recipes-list': {},
  'referral-code-invite': { cached: 'for this buyer' },
  'referral-info': { cached: 'for this buyer' },
  'register-table': {},
  'related-products-recommendation': {},
  'sale-point-info': { cached: 'for everybody' },
  'sale-point-list': { cached: 'for everybody', tells: ['sale_point_list'] },
  'self-sale-point-list': { cached: 'for everybody', tells: ['sale_point_list'] },
  'send-brand-rating-with-image': { once: true },
  'send-feedback-to-store': { verb: 'GET' },
  'send-register-confirmation-code': {},
  'set-state': {},
  'shop-calc-cart': {},
  'shop-edit-order': { once: true, changesBalance: true, timeoutSeconds: 60 },
  'shop-place-order': { once: true, changesBalance: true, timeoutSeconds: 60 },
  'shop-product-list-page': { cached: 'for everybody', tells: ['category_list', 'product_list'] },
  'shop-product-search-list-page': { cached: 'for everybody', tells: ['category_list', 'product_list'] },
  'shop-root-category-list-page': { cached: 'for everybody', tells: ['category_list'] },
  'shop-shipping-address-add': { once: true },
  'shop-shipping-address-delete': {},
  'shop-shipping-address-list': {},
  'sign-up': { once: true },
  'signup-page': { cached: 'for everybody' },
  'social-earn-bonus-item': { cached: 'for this buyer' },
  'social-earn-bonus-list': { cached: 'for this buyer' },
  'social-facebook-group-join-approve': { once: true, changesBalance: true },
  'social-facebook-post-approve': { once: true, changesBalance: true },
  'social-list': { cached: 'for everybody', tells: ['list'] },
  'social-odnoklassniki-group-join': { once: true, changesBalance: true },
  'social-odnoklassniki-post': { once: true, changesBalance: true },
  'social-vkontakte-get-token': {},
  'social-vkontakte-group-join': { once: true, changesBalance: true },
  'social-vkontakte-post': { once: true, changesBalance: true },
  'status-data': { cached: 'for this buyer' },
  'transaction-package-list': {},
  'unread-messages': {},
  'upload-image': { once: true, timeoutSeconds: 120 },
  'vk-id-state': {},
} satisfies Record<string, EndpointRules>;

export type Endpoint = keyof typeof endpoints;

export function rulesOf(endpoint: Endpoint): EndpointRules {
  return endpoints[endpoint];
}
