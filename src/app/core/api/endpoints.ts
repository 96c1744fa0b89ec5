interface EndpointRules {
  verb?: 'GET';
  /**
   * Replies are kept on the device and serve later calls while they are young enough. Those for this buyer go with a
   * logout: the next guest on this phone must not see them.
   */
  cached?: 'for this buyer' | 'for everybody';
  /** The newest reply stays, and is shown at the next start, when it is too old for everything else. */
  keptForStart?: true;
  /**
   * A reply without any of these, or with an empty list there, tells the app nothing and isn't kept. Where they are not
   * named, any field will do.
   */
  tells?: string[];
  /** The fields that are lists, whatever the platform writes there. Dots lead into records, and into lists of records. */
  lists?: string[];
  /** Adds something: sent twice it would be there twice, so it isn't repeated when nobody knows how it went. */
  once?: true;
  /** The buyer may have more bonuses afterwards, or fewer. */
  changesBalance?: true;
  /** Asked by the clock, not by a tap: nobody waits for the reply, and how long it takes is no news. */
  byItself?: true;
  timeoutSeconds?: number;
}

/** Everything the platform answers. An endpoint without rules is a POST that always goes to the server. */
export const endpoints = {
  'acquiring-card-delete': {},
  'acquiring-card-registration-url': {},
  'acquiring-client-buyer-card-list': { cached: 'for this buyer', lists: ['data'] },
  'acquiring-payment-status': {},
  'activate-promocode': { once: true, changesBalance: true },
  'add-push-device': {},
  'app-start': {
    cached: 'for everybody',
    keptForStart: true,
    tells: ['app_settings'],
    lists: [
      'shop_settings.sale_points',
      'shop_settings.brands',
      'shop_settings.showcases',
      'shop_settings.delivery_payment_groups',
    ],
  },
  'auth-login': {},
  'auth-register': { once: true },
  'auth-social': {},
  'buyer-info': { cached: 'for this buyer', tells: ['phone'] },
  'buyer-update': { changesBalance: true },
  'call-waiter': { once: true },
  'city-list': { verb: 'GET', lists: ['city_list'] },
  'clear-client-buyer': {},
  'close-table': {},
  'content-category': { cached: 'for everybody', tells: ['category', 'list'], lists: ['list'] },
  'content-item': { lists: ['item.images'] },
  'content-list': { lists: ['list'] },
  'copy-order': { lists: ['cart', 'skippedProducts'] },
  'cross-url': {},
  'delivery-intervals': {},
  'get-brand-rating-list': { cached: 'for this buyer', tells: ['rating_list'], lists: ['rating_list'] },
  'get-confirmation-code-settings': { verb: 'GET' },
  'get-nearest-sale-point': {},
  'get-order': { lists: ['items', 'order.items'] },
  'get-state': {},
  'get-table-status': { byItself: true },
  'gift-list': { lists: ['list'] },
  'iiko-city-list': { lists: ['list'] },
  'iiko-street-list': { lists: ['list'] },
  logout: {},
  'main-menu': {
    cached: 'for everybody',
    keptForStart: true,
    tells: ['side_menu', 'bottom_menu'],
    lists: ['side_menu', 'bottom_menu'],
  },
  'main-page': {
    cached: 'for this buyer',
    keptForStart: true,
    tells: ['blocks', 'card'],
    lists: [
      'blocks',
      'blocks.slider_content',
      'blocks.cashbox_products',
      'blocks.counter_value',
      'blocks.block_content',
      'countries',
      'client_group_transition_leftover.client_group_transitions_list',
      'client_group_transition_leftover.transition_up',
    ],
  },
  'max-bonus-for-present': {},
  'order-code-generate': { cached: 'for this buyer', tells: ['order_code', 'list'], lists: ['list'] },
  'order-list': { lists: ['list', 'list.items_as_objects'] },
  'present-bonus': { once: true, changesBalance: true },
  'product-list-no-auth-hierarchical': { cached: 'for everybody' },
  'purchase-info': { cached: 'for this buyer', tells: ['purchase', 'order'], lists: ['purchase.items'] },
  'purchase-list': { lists: ['list', 'list.items', 'list.items_as_objects'] },
  'push-notification-list': { lists: ['list'] },
  'push-notifications-read': {},
  'recipes-list': { lists: ['list'] },
  'referral-code-invite': { cached: 'for this buyer' },
  'referral-info': { cached: 'for this buyer' },
  'register-table': {},
  'related-products-recommendation': { lists: ['data.block.slider_content'] },
  'sale-point-info': { cached: 'for everybody' },
  'sale-point-list': {
    cached: 'for everybody',
    tells: ['sale_point_list'],
    lists: ['sale_point_list', 'sale_point_list.mobile_app_content_items'],
  },
  'self-sale-point-list': { cached: 'for everybody', tells: ['sale_point_list'], lists: ['sale_point_list'] },
  'send-brand-rating-with-image': { once: true },
  'send-feedback-to-store': { verb: 'GET' },
  'send-register-confirmation-code': {},
  'set-state': {},
  'shop-calc-cart': {
    lists: ['errorMessages', 'warningMessages', 'blocks', 'blocks.slider_content', 'blocks.cashbox_products'],
  },
  'shop-edit-order': { once: true, changesBalance: true, timeoutSeconds: 60 },
  'shop-place-order': { once: true, changesBalance: true, timeoutSeconds: 60 },
  'shop-product-list-page': {
    cached: 'for everybody',
    tells: ['category_list', 'product_list'],
    lists: ['category_list', 'product_list'],
  },
  'shop-product-search-list-page': {
    cached: 'for everybody',
    tells: ['category_list', 'product_list'],
    lists: ['category_list', 'product_list'],
  },
  'shop-root-category-list-page': {
    cached: 'for everybody',
    tells: ['category_list'],
    lists: ['category_list'],
  },
  'shop-shipping-address-add': { once: true },
  'shop-shipping-address-delete': { lists: ['list'] },
  'shop-shipping-address-list': { lists: ['list'] },
  'sign-up': { once: true },
  'signup-page': { cached: 'for everybody', lists: ['service_list'] },
  'social-earn-bonus-item': { cached: 'for this buyer' },
  'social-earn-bonus-list': { cached: 'for this buyer', lists: ['groups', 'posts'] },
  'social-facebook-group-join-approve': { once: true, changesBalance: true },
  'social-facebook-post-approve': { once: true, changesBalance: true },
  'social-list': { cached: 'for everybody', tells: ['list'], lists: ['list'] },
  'social-odnoklassniki-group-join': { once: true, changesBalance: true },
  'social-odnoklassniki-post': { once: true, changesBalance: true },
  'social-vkontakte-get-token': {},
  'social-vkontakte-group-join': { once: true, changesBalance: true },
  'social-vkontakte-post': { once: true, changesBalance: true },
  'status-data': { cached: 'for this buyer' },
  'transaction-package-list': { lists: ['list'] },
  'unread-messages': {},
  'upload-image': { once: true, timeoutSeconds: 120 },
  'vk-id-state': {},
} satisfies Record<string, EndpointRules>;

export type Endpoint = keyof typeof endpoints;

export function rulesOf(endpoint: Endpoint): EndpointRules {
  return endpoints[endpoint];
}

export const isAskedByItself = (endpoint: string): boolean =>
  endpoint in endpoints && !!rulesOf(endpoint as Endpoint).byItself;
