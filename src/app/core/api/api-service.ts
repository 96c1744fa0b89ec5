/*
 * Turns each question to the platform into an endpoint and a body with the platform's field names,
 * then hands both to `ApiHelperService`. Every public method ends in `call`, which lets `send`
 * pick a GET, a cached POST or a plain POST by the endpoint's rules, and afterwards tells
 * `BalanceChanges` if the endpoint may change the balance. The count kept there comes back into
 * `buyerInfo`, which stops sharing a running request once it has risen. Some changes also make the
 * helper forget stored replies, once the platform has answered or the call has failed.
 */
import { inject, Injectable } from '@angular/core';
import { BalanceChanges } from '../buyer/balance-changes';
import { GLOBAL_WINDOW } from '../platform/global-window';
import { InitializableService } from '../platform/initializable-service';
import { PlatformService } from '../platform/platform-service';
import type {
  BonusTransaction,
  BuyerInfo,
  ConfirmationCodeSettings,
  OrderCodeReply,
  OrderCodeRequest,
  ReferralCodeInfo,
  RegisterReply,
  SavedCardsReply,
  StatusDataInfo,
} from '../records/buyer';
import type {
  CalcCartReply,
  CalcCartRequest,
  DeliveryIntervals,
  EditOrderRequest,
  PlaceOrderReply,
  PlaceOrderRequest,
} from '../records/cart';
import type { ModifierAmounts, ProductListReply, ProductRecord } from '../records/catalog';
import type { Amount, ApiReply, Id, NamedRecord } from '../records/common';
import type { GiftListReply } from '../records/gifts';
import type { HistoryReply, OrderHistoryItem, PurchaseHistoryItem, PurchaseInfo } from '../records/history';
import type { AuthRegisterRequest, VkIdAuthPayload, VkIdStateReply } from '../records/login';
import type { MainPageReply, SliderBlock } from '../records/main-page';
import type { BrandRating, PushDevice, PushMessagesReply, SignupRequest } from '../records/messages';
import type {
  BrandRatingsReply,
  ContentCategoryReply,
  ContentItemReply,
  ProductPageReply,
  RootCategoriesReply,
  SignupPageRecord,
  SocialEarnBonusItem,
  SocialEarnBonusList,
  SocialLink,
} from '../records/pages';
import type {
  AddressListReply,
  DeliveryAddress,
  NearestSalePointReply,
  SalePoint,
  SalePointListReply,
} from '../records/places';
import type { AppStartReply, AppStartRequest, MainMenuReply } from '../records/start';
import type { RegisterTableReply, TableBillReply, TableStatusReply } from '../records/tables';
import { SingleFlight } from '../requests/guards';
import { ApiHelperService } from './api-helper-service';
import { rulesOf, type Endpoint } from './endpoints';

interface CityRequest {
  city_id?: Id;
}

interface PlaceRequest extends CityRequest {
  brand_id?: Id;
}

/** The reply of an endpoint, with these fields beside the envelope. */
type Reply<Fields> = Promise<ApiReply & Fields>;

/**
 * What the platform can be asked. Every method resolves with the whole reply, and rejects with a record whose
 * `error_description` can be shown to the guest.
 *
 * `force` asks the platform although a cached reply is there.
 */
@Injectable({ providedIn: 'root' })
export class ApiService extends InitializableService {
  private readonly windowRef = inject(GLOBAL_WINDOW);
  private readonly apiHelper = inject(ApiHelperService);
  private readonly balance = inject(BalanceChanges);
  private readonly platform = inject(PlatformService);
  /**
   * `changes` is the count of `BalanceChanges` for which `flight` was opened. The pair is replaced
   * as a whole, so callers waiting on an older flight still get their answer from it.
   */
  private buyerRequest = { changes: 0, flight: new SingleFlight<BuyerInfo>() };

  constructor() {
    super([inject(ApiHelperService), inject(PlatformService)]);
  }

  // Start

  appStart(request: AppStartRequest, force = false): Promise<AppStartReply> {
    // A stored reply of this endpoint never gets too old (see `isCacheTimedOut`), so without
    // `force` the same one comes back however long ago it was stored. A caller who wants news must
    // insist.
    return this.call('app-start', request, force);
  }

  mainMenu(request: CityRequest, force = false): Promise<MainMenuReply> {
    return this.call('main-menu', request, force);
  }

  mainPage(request: CityRequest, force = false): Promise<MainPageReply> {
    return this.call('main-page', request, force);
  }

  profileCityList(): Reply<{ city_list: NamedRecord[] }> {
    return this.call('city-list');
  }

  // Login

  sendRegisterConfirmationCode(phone: string, captchaToken = ''): Promise<ApiReply> {
    return this.call('send-register-confirmation-code', { phone, captcha_token: captchaToken });
  }

  getConfirmationCodeSettings(): Promise<ConfirmationCodeSettings> {
    return this.call('get-confirmation-code-settings');
  }

  authLogin(phone: string, code: string): Promise<ApiReply> {
    return this.call('auth-login', { phone, code });
  }

  authRegister(buyer: AuthRegisterRequest): Promise<RegisterReply> {
    return this.call('auth-register', registration(buyer));
  }

  vkIdState(): Promise<VkIdStateReply> {
    return this.call('vk-id-state', {});
  }

  /**
   * `device_id` is renamed to `deviceId`, so the payload can't be passed on as it is. The address
   * falls back to this page's origin with `||`, so an empty one is replaced as well as a missing
   * one.
   */
  authSocial({ code, type, state, device_id, redirectURI }: VkIdAuthPayload): Promise<ApiReply> {
    return this.call('auth-social', {
      code,
      type,
      state,
      deviceId: device_id,
      redirectURI: redirectURI || this.windowRef.location.origin,
    });
  }

  /** Ends the buyer's login on the platform; `AuthService` ends it on the device. */
  logout(): Promise<ApiReply> {
    return this.call('logout', {});
  }

  clearClientBuyer(): Promise<ApiReply> {
    return this.call('clear-client-buyer', {});
  }

  // Buyer

  /**
   * Those who insist on a new answer share a request that is under way, but never one from before the buyer has done
   * something that may show in it.
   */
  buyerInfo(force = false): Promise<BuyerInfo> {
    // Only a function, so that the flight below can leave it uncalled when a request is already
    // under way.
    const ask = () => this.call<BuyerInfo>('buyer-info', {}, force);
    // Without `force` a stored reply may do, and each caller gets its own call; the flight is for
    // forced requests alone.
    if (!force) return ask();
    // With the count at 0, two forced calls share one flight. A `buyerUpdate` that ends raises it
    // to 1, so the next forced call opens a new flight even if the first is still waiting, and
    // can't be handed the old name. The count rises when a changing call ends, not when it starts:
    // a question asked in between still joins the older flight.
    const { count } = this.balance;
    if (count !== this.buyerRequest.changes)
      this.buyerRequest = { changes: count, flight: new SingleFlight() };
    return this.buyerRequest.flight.run(ask);
  }

  /** Takes the whole record or parts of it. The old record is forgotten, or a later edit would start from it. */
  async buyerUpdate(buyer: Partial<BuyerInfo>): Promise<BuyerInfo & RegisterReply> {
    try {
      // The `await` matters: with a bare `return` of the promise, `finally` would run at once and
      // forget the replies before the platform has made the change, and a reading in the meantime
      // could store the old record again.
      return await this.call('buyer-update', buyer);
    } finally {
      // The caller gets its result only after this, so a reading that follows finds the old record
      // only if forgetting it failed. `forgetReplies` catches its own errors and therefore can't
      // replace the reply or the rejection of the update.
      await this.apiHelper.forgetReplies('buyer-info');
    }
  }

  statusData(request: object, force = false): Promise<ApiReply & StatusDataInfo> {
    return this.call('status-data', request, force);
  }

  transactionsList(request: object): Reply<{ list?: BonusTransaction[] }> {
    return this.call('transaction-package-list', request);
  }

  generateCode(request: OrderCodeRequest, force = false): Promise<OrderCodeReply> {
    return this.call('order-code-generate', request, force);
  }

  /**
   * Replies are stored per request, so lists for different `acquiring_id` values can lie side by
   * side; `deleteAcquiringCard` drops them together, because it forgets by endpoint.
   */
  loadAcquiringCard(
    request: { acquiring_id?: Id; only_recurrent?: boolean },
    force = false,
  ): Promise<SavedCardsReply> {
    return this.call('acquiring-client-buyer-card-list', request, force);
  }

  loadAcquiringCardRegistration(request: { acquiring_id: Id }): Reply<{ url: string; payment_id: Id }> {
    return this.call('acquiring-card-registration-url', request);
  }

  /** The stored list is forgotten: without a network it would bring the card back. */
  async deleteAcquiringCard(request: { card_id: Id }): Promise<ApiReply> {
    try {
      // Awaited for the same reason as in `buyerUpdate`: the list may go only once the deletion
      // has ended.
      return await this.call('acquiring-card-delete', request);
    } finally {
      await this.apiHelper.forgetReplies('acquiring-client-buyer-card-list');
    }
  }

  // Bonuses

  maxBonusForPresent(phone: string): Reply<{ max_bonus: number; purchase_exists?: boolean }> {
    return this.call('max-bonus-for-present', { phone });
  }

  /**
   * `phone` is the receiver's number, not the buyer's own. A present counts as a possible change
   * of the balance even when it is rejected, so a later `buyerInfo(true)` starts a new request.
   */
  presentBonus(phone: string, amount: number): Reply<{ bonus_write_off: number }> {
    return this.call('present-bonus', { awarded_phone: phone, bonus_amount: amount });
  }

  referralInfo(phone: string): Reply<{ is_found: boolean; is_waiting_for_install_app: boolean }> {
    return this.call('referral-info', { phone });
  }

  inviteReferralCode(force = false): Reply<Partial<ReferralCodeInfo>> {
    return this.call('referral-code-invite', undefined, force);
  }

  activatePromocode(code: string): Promise<ApiReply> {
    return this.call('activate-promocode', { code });
  }

  socialList(force = false): Reply<{ list?: SocialLink[]; is_external?: boolean }> {
    return this.call('social-list', undefined, force);
  }

  socialEarnBonusList(force = false): Promise<ApiReply & SocialEarnBonusList> {
    return this.call('social-earn-bonus-list', undefined, force);
  }

  socialEarnBonusItem(
    request: { social_id: Id | null; post_id: Id | null },
    force = false,
  ): Reply<{ social: SocialEarnBonusItem }> {
    return this.call('social-earn-bonus-item', request, force);
  }

  /**
   * The token isn't kept in this service: callers carry it over to the calls that take a `token`.
   */
  socialVkGetToken(request: { code: string }): Reply<{ token: string }> {
    return this.call('social-vkontakte-get-token', request);
  }

  socialVkPost(request: { post_id: Id; token: string }): Promise<ApiReply> {
    return this.call('social-vkontakte-post', request);
  }

  socialVkGroupJoin(request: { social_id: Id; token: string }): Promise<ApiReply> {
    return this.call('social-vkontakte-group-join', request);
  }

  socialOdPost(request: { post_id: Id; token: string }): Promise<ApiReply> {
    return this.call('social-odnoklassniki-post', request);
  }

  socialOdGroupJoin(request: { social_id: Id; token: string }): Promise<ApiReply> {
    return this.call('social-odnoklassniki-group-join', request);
  }

  socialFbPostApprove(request: { post_id: Id }): Promise<ApiReply> {
    return this.call('social-facebook-post-approve', request);
  }

  socialFbGroupJoinApprove(request: { social_id: Id }): Promise<ApiReply> {
    return this.call('social-facebook-group-join-approve', request);
  }

  // Places

  salePointList(request: PlaceRequest, force = false): Promise<SalePointListReply> {
    // The request is used twice when the endpoint is cached: to look for a stored reply, and after
    // the answer to store the new one. The copy keeps both the same if the caller changes its own
    // object in between.
    return this.call('sale-point-list', { ...request }, force);
  }

  selfSalePointList(request: PlaceRequest = {}, force = false): Promise<SalePointListReply> {
    return this.call('self-sale-point-list', { ...request }, force);
  }

  salePointInfo(salePointId: Id, force = false): Promise<ApiReply & SalePoint> {
    return this.call('sale-point-info', { sale_point_id: salePointId }, force);
  }

  getNearestSalePoint(request: { address_id: Id; brand_id?: Id }): Promise<NearestSalePointReply> {
    return this.call('get-nearest-sale-point', request);
  }

  iikoCityList(name: string): Reply<{ list: NamedRecord[] }> {
    return this.call('iiko-city-list', { name });
  }

  iikoStreetList(cityId: Id, name: string): Reply<{ list: { name: string }[] }> {
    return this.call('iiko-street-list', { city_id: cityId, name });
  }

  shippingAddressList(): Promise<AddressListReply> {
    return this.call('shop-shipping-address-list');
  }

  shippingAddressAdd(
    address: Omit<DeliveryAddress, 'id'> & { address_for_geocode?: string },
  ): Promise<ApiReply & Record<string, unknown>> {
    return this.call('shop-shipping-address-add', address);
  }

  /** Gives the addresses that remain. */
  shippingAddressDelete(request: { id: Id }): Promise<AddressListReply> {
    return this.call('shop-shipping-address-delete', request);
  }

  // Catalogue

  /** The whole catalogue, with pictures for this screen. */
  productList(request: object, force = false): Promise<ProductListReply> {
    // The size is read anew with every call and becomes part of the request, hence of what a
    // stored reply is found by: a catalogue stored for 390 × 844 isn't found at 844 × 390.
    const { width, height } = this.platform;
    const screen = { device_screen_width: width, device_screen_height: height };
    // Spread last, the screen wins over fields of the same names in `request`.
    return this.call('product-list-no-auth-hierarchical', { ...request, ...screen }, force);
  }

  shopRootCategoryListPage(request: object, force = false): Promise<RootCategoriesReply> {
    return this.call('shop-root-category-list-page', request, force);
  }

  shopProductListPage(request: object, force = false): Promise<ProductPageReply> {
    return this.call('shop-product-list-page', request, force);
  }

  shopProductSearchListPage(request: object, force = false): Promise<ProductPageReply> {
    return this.call('shop-product-search-list-page', request, force);
  }

  relatedProductsRecommendation(request: {
    products_ids: Id[];
  }): Reply<{ data: { title: string; block: SliderBlock } }> {
    return this.call('related-products-recommendation', request);
  }

  giftList(request: { product_showcase_id?: Id | null }): Promise<GiftListReply> {
    return this.call('gift-list', request);
  }

  // Orders

  shopCalcCart(request: CalcCartRequest): Promise<CalcCartReply> {
    return this.call('shop-calc-cart', request);
  }

  /**
   * A rejection is no proof that there is no order, since the platform may have placed it and only
   * the reply got lost. `isUnsent` in the record is true when no answer came and the device was
   * offline as the request began.
   */
  shopPlaceOrder(request: PlaceOrderRequest): Promise<PlaceOrderReply> {
    return this.call('shop-place-order', request);
  }

  shopEditOrder(request: EditOrderRequest): Promise<PlaceOrderReply> {
    return this.call('shop-edit-order', request);
  }

  acquiringStatus(request: { payment_id: Id }): Reply<{ status: number }> {
    return this.call('acquiring-payment-status', request);
  }

  deliveryInterval(request: object): Reply<{ intervals: DeliveryIntervals }> {
    return this.call('delivery-intervals', request);
  }

  copyOrder(request: { order_id: Id }): Reply<{ cart: CopiedLine[]; skippedProducts: unknown[] }> {
    return this.call('copy-order', request);
  }

  orderList(request: { offset?: number }): Promise<HistoryReply<OrderHistoryItem>> {
    return this.call('order-list', request);
  }

  purchaseList(request: { offset?: number; limit?: number }): Promise<HistoryReply<PurchaseHistoryItem>> {
    return this.call('purchase-list', request);
  }

  purchaseInfo(request: { purchase_id: Id }, force = false): Promise<ApiReply & PurchaseInfo> {
    return this.call('purchase-info', request, force);
  }

  // At the table

  registerDesk(request: { code_qr: string }): Promise<RegisterTableReply> {
    return this.call('register-table', request);
  }

  statusDesk(request: { code_qr: string }): Promise<TableStatusReply> {
    return this.call('get-table-status', request);
  }

  closeDesk(request: { code_qr: string }): Promise<ApiReply> {
    return this.call('close-table', request);
  }

  prepaymentBill(request: { order_id: Id }): Promise<TableBillReply> {
    return this.call('get-order', request);
  }

  callWaiter(request: { type: number }): Promise<ApiReply> {
    return this.call('call-waiter', request);
  }

  // Content, messages, feedback

  contentCategory(id: Id, cityId?: Id | null, force = false): Promise<ContentCategoryReply> {
    return this.call('content-category', { id, city_id: cityId }, force);
  }

  contentList(request: { category_id: Id; city_id?: Id | null }): Promise<ContentCategoryReply> {
    return this.call('content-list', request);
  }

  contentItem(id: Id): Promise<ContentItemReply> {
    return this.call('content-item', { id });
  }

  recipesList(): Promise<ApiReply & Record<string, unknown>> {
    return this.call('recipes-list', {});
  }

  /** What a guest may book, and when. */
  signupPage(force = false): Promise<ApiReply & SignupPageRecord> {
    return this.call('signup-page', undefined, force);
  }

  addPushDevice({ id, platform, version, browserName, browserVersion }: PushDevice): Promise<ApiReply> {
    return this.call('add-push-device', {
      id,
      platform,
      version,
      browser_name: browserName,
      browser_version: browserVersion,
    });
  }

  pushNotificationList(): Promise<PushMessagesReply> {
    return this.call('push-notification-list', {});
  }

  pushNotificationsRead(ids: Id[]): Promise<ApiReply> {
    return this.call('push-notifications-read', { ids });
  }

  unreadMessages(): Reply<{ num_of_messages: number }> {
    return this.call('unread-messages');
  }

  getBrandRatingList(force = false): Promise<BrandRatingsReply> {
    return this.call('get-brand-rating-list', {}, force);
  }

  async sendBrandRating({ salePointId, orderId, ...rating }: BrandRating): Promise<ApiReply> {
    // `salePointId` and `orderId` are taken out of the rest, so they go out only under their new
    // names. What the app calls an order is a purchase to this endpoint.
    const request = { sale_point_id: salePointId, purchase_id: orderId, ...rating };
    try {
      return await this.call('send-brand-rating-with-image', request);
    } finally {
      // Forgotten only after the call above has ended, rejected or not; the next
      // `getBrandRatingList` then has to ask the platform even without `force`.
      await this.apiHelper.forgetReplies('get-brand-rating-list');
    }
  }

  /** The form holds the picture as its part "image". */
  uploadImage(form: FormData): Reply<{ imageId: Id }> {
    // The form is handed on as the object it is. Copied with a spread, as some bodies here are, it
    // would become an empty record and lose the picture.
    return this.call('upload-image', form);
  }

  sendFeedbackToStore(): Promise<ApiReply> {
    return this.call('send-feedback-to-store');
  }

  signUp({ datetime, ...request }: SignupRequest): Promise<ApiReply> {
    return this.call('sign-up', { sign_up_at: datetime, ...request });
  }

  getCrossUrl(): Reply<{ url: string }> {
    return this.call('cross-url', {});
  }

  private async call<Reply extends ApiReply>(
    endpoint: Endpoint,
    body?: unknown,
    force = false,
  ): Promise<Reply> {
    // `finally` covers a reply, a refusal and a lost connection. A call that the helper leaves
    // open because the app restarts never gets there, so it counts nothing.
    try {
      // Without `await` the count would rise when the request starts. `buyerInfo` could then open
      // its new flight too early and share an answer from before the change.
      return await this.send(endpoint, body, force);
    } finally {
      // A reply that got lost may have been a yes.
      if (rulesOf(endpoint).changesBalance) this.balance.mayHaveChanged();
    }
  }

  private send<Reply extends ApiReply>(endpoint: Endpoint, body: unknown, force: boolean): Promise<Reply> {
    const { verb, cached } = rulesOf(endpoint);
    // The body and `force` stop here: a GET goes out with neither, so an endpoint that needs them
    // can't have this verb.
    if (verb === 'GET') return this.apiHelper.get(endpoint);
    // Either kind of caching, "for everybody" or "for this buyer", leads here; the helper tells
    // them apart when it stores a reply or falls back on an old one.
    if (cached) return this.apiHelper.postCached({ url: endpoint, requestData: body, force });
    // `force` has no meaning for an endpoint without caching: the platform is asked each time.
    return this.apiHelper.post(endpoint, body);
  }
}

/** A line of an earlier order that can be ordered again. */
interface CopiedLine {
  product: ProductRecord;
  feature_id: string;
  count: Amount;
  modifiers?: ModifierAmounts;
}

/**
 * Written out field by field, so what the buyer has told goes out only if it is named here. The
 * children are numbered: `firstChildName` becomes `child1_name`, `fourthChildName` becomes
 * `child4_name`. Fields that are missing in `buyer` stay in the result as undefined.
 */
function registration(buyer: AuthRegisterRequest) {
  return {
    phone: buyer.phone,
    code: buyer.code,
    name: buyer.name,
    surname: buyer.surname,
    gender: buyer.gender,
    email: buyer.email,
    birth_date: buyer.birthDate,
    referral_code: buyer.referralCode,
    is_agreed_receive_electronic_receipt: buyer.isElectronicReceipt,
    child1_birth_date: buyer.firstChildBirthDate,
    child1_name: buyer.firstChildName,
    child1_gender: buyer.firstChildGender,
    child2_birth_date: buyer.secondChildBirthDate,
    child2_name: buyer.secondChildName,
    child2_gender: buyer.secondChildGender,
    child3_birth_date: buyer.thirdChildBirthDate,
    child3_name: buyer.thirdChildName,
    child3_gender: buyer.thirdChildGender,
    child4_birth_date: buyer.fourthChildBirthDate,
    child4_name: buyer.fourthChildName,
    child4_gender: buyer.fourthChildGender,
    city_id: buyer.cityId,
  };
}
