interface EndpointRules {
  verb?: 'GET';
  /** Replies are kept on the device and serve later calls while they are young enough. */
  cached?: true;
  /** The last good reply stays on the device beside the cached ones, whatever its age. */
  offlineCopy?: true;
  /** Replies that stay, and are shown at the next start, when they are too old for everything else. */
  keptForStart?: true;
  /** Replies that the next guest on this phone must not see. */
  ofBuyer?: true;
  /** Sent twice it would happen twice: never repeated after a failure of which the outcome is unknown. */
  once?: true;
  timeoutSeconds?: number;
}

/** Everything the platform answers. An endpoint without rules is a POST that always goes to the server. */
export const endpoints = {
  'acquiring-card-delete': {},
  'acquiring-card-registration-url': {},
  'acquiring-client-buyer-card-list': { cached: true, ofBuyer: true },
  'acquiring-payment-status': {},
  'activate-promocode': {},
  'add-push-device': {},
  'app-start': { cached: true, offlineCopy: true, keptForStart: true },
  'auth-login': {},
  'auth-register': {},
  'auth-social': {},
  'buyer-info': { cached: true, offlineCopy: true, ofBuyer: true },
  'buyer-update': {},
  'call-waiter': {},
  'city-list': { verb: 'GET' },
  'clear-client-buyer': {},
  'close-table': {},
  'content-category': { cached: true },
  'content-item': {},
  'content-list': {},
  'copy-order': {},
  'cross-url': {},
  'delivery-intervals': {},
  'get-brand-rating-list': { cached: true, ofBuyer: true },
  'get-confirmation-code-settings': { verb: 'GET' },
  'get-nearest-sale-point': {},
  'get-order': {},
  'get-state': {},
  'get-table-status': {},
  'gift-list': {},
  'iiko-city-list': {},
  'iiko-street-list': {},
  logout: {},
  'main-menu': { cached: true, keptForStart: true },
  'main-page': { cached: true, keptForStart: true, ofBuyer: true },
  'max-bonus-for-present': {},
  'order-code-generate': { cached: true, offlineCopy: true, ofBuyer: true },
  'order-list': {},
  'present-bonus': { once: true },
  'product-list-no-auth-hierarchical': { cached: true },
  'purchase-info': { cached: true, ofBuyer: true },
  'purchase-list': {},
  'push-notification-list': {},
  'push-notifications-read': {},
  'recipes-list': {},
  'referral-code-invite': { cached: true, ofBuyer: true },
  'referral-info': { cached: true, ofBuyer: true },
  'register-table': {},
  'related-products-recommendation': {},
  'sale-point-info': { cached: true },
  'sale-point-list': { cached: true },
  'self-sale-point-list': { cached: true },
  'send-brand-rating-with-image': {},
  'send-feedback-to-store': { verb: 'GET' },
  'send-register-confirmation-code': {},
  'set-state': {},
  'shop-calc-cart': {},
  'shop-edit-order': { once: true, timeoutSeconds: 60 },
  'shop-place-order': { once: true, timeoutSeconds: 60 },
  'shop-product-list-page': { cached: true },
  'shop-product-search-list-page': { cached: true },
  'shop-root-category-list-page': { cached: true },
  'shop-shipping-address-add': {},
  'shop-shipping-address-delete': {},
  'shop-shipping-address-list': {},
  'sign-up': {},
  'signup-page': { cached: true },
  'social-earn-bonus-item': { cached: true, ofBuyer: true },
  'social-earn-bonus-list': { cached: true, ofBuyer: true },
  'social-facebook-group-join-approve': {},
  'social-facebook-post-approve': {},
  'social-list': { cached: true },
  'social-odnoklassniki-group-join': {},
  'social-odnoklassniki-post': {},
  'social-vkontakte-get-token': {},
  'social-vkontakte-group-join': {},
  'social-vkontakte-post': {},
  'status-data': { cached: true, ofBuyer: true },
  'transaction-package-list': {},
  'unread-messages': {},
  'upload-image': {},
  'vk-id-state': {},
} satisfies Record<string, EndpointRules>;

export type Endpoint = keyof typeof endpoints;

export function rulesOf(endpoint: Endpoint): EndpointRules {
  return endpoints[endpoint];
}
