import type { OrderType } from '../records/order-type';
import type { ChildInfo } from '../buyer/profile-common-service';
import type { KitGroup, KitPart, ModifierAmounts, ModifiersValue, ShopProduct } from '../records/catalog';
import type { StatusDataInfo } from '../records/buyer';
import type { PlacedOrder } from '../records/cart';
import type { Amount, Id } from '../records/common';
import type { Present } from '../records/gifts';
import type { PurchaseHistoryItem } from '../records/history';
import type { VkIdAuthPayload } from '../records/login';
import type { GroupTransitionLeftover } from '../records/main-page';
import type { SalePoint } from '../records/places';
import type { ShtampsModalGroup } from '../records/stamps';
import type { TableBillReply } from '../records/tables';

/**
 * Every sheet of the app: what it is opened with and what it closes with.
 *
 * `core` knows the ids only; the shell supplies the screens and their size classes (`shell/sheet-screens.ts`),
 * so nothing below the shell ever imports a screen. Each id can be open once.
 */
export interface SheetTable {
  /** Whether the bank has taken the card. */
  AcquiringCardAddModal: Sheet<{ acquiringId: Id }, boolean>;
  /** True: there is a card to pay with, a saved one or another. For a code also the one that was registered for it. */
  AcquiringCardListModal: Sheet<
    { selectMode?: boolean; fromOrderPage?: boolean; onlyRecurrent?: boolean },
    boolean | Id
  >;
  AddChildrenModalComponent: Sheet<NoInputs, ChildInfo>;
  AgreementPage: Sheet<NoInputs, never>;
  /** A question (1), the bill in cash (2), the bill by card (3). */
  CallWaiter: Sheet<NoInputs, 1 | 2 | 3>;
  CitiesListPage: Sheet<{ isFirstChoice?: boolean }, never>;
  ContentShowModal: Sheet<
    { itemId: string | number; closeAll?: boolean; galvoriaDisableImg?: boolean },
    unknown
  >;
  CrossModal: Sheet<NoInputs, never>;
  CutleryModal: Sheet<NoInputs, true>;
  DefaultContentModalComponent: Sheet<{ itemId: string | number }, unknown>;
  DeliveryAddressListModal: Sheet<
    { selectMode?: boolean; changeAddress?: boolean; isFromOrder?: boolean },
    true
  >;
  /** "success": the review has been sent. */
  FeedbackAddModal: Sheet<{ orderFromPurchase?: Id }, 'success'>;
  /** Either asks for the code that was sent, or finishes a social login: then false means that it failed. */
  LoginConfirmPage: Sheet<
    { phone: string; authTimeMs: number; codeLength: number } | { vkIdAuthPayload: VkIdAuthPayload },
    boolean
  >;
  LoginPage: Sheet<{ isFromOrder?: boolean }, true>;
  MessagesListModal: Sheet<{ fromPush?: boolean }, unknown>;
  OrderCodePage: Sheet<OrderCodeInputs, unknown>;
  OrderCodeTypePage: Sheet<OrderCodeInputs, unknown>;
  /** The buyer's deliveries, or else what they have collected. */
  OrderListModal: Sheet<{ isDelivery?: boolean }, PurchaseHistoryItem>;
  OrderParamsModal: Sheet<{ isSmall?: boolean; orderType?: OrderType | null }, true>;
  OrderSalePointListModal: Sheet<NoInputs, true>;
  OrderTimeModal: Sheet<NoInputs, never>;
  PrepaymentListModalComponent: Sheet<{ order: TableBillReply }, never>;
  ProfileBonusModalComponent: Sheet<{ balanceTotal?: Amount }, never>;
  /** Both close with true when the guest was led elsewhere: to the cart, or to where the present can be had. */
  ProfilePresentItemModal: Sheet<{ present: Present }, true>;
  ProfilePresentModal: Sheet<NoInputs, true>;
  ProfileStatusModal: Sheet<
    { statusData?: GroupTransitionLeftover; statusDataInfo?: StatusDataInfo; currentGroup?: string },
    never
  >;
  PurchaseShowModal: Sheet<{ purchaseId: Id }, never>;
  RegDeskAcceptedOrder: Sheet<NoInputs, true>;
  RegDeskAddToCart: Sheet<{ productName: string }, true>;
  RegDeskClearCart: Sheet<NoInputs, boolean>;
  RegDeskClosed: Sheet<NoInputs, true>;
  RegDeskExitImpossible: Sheet<NoInputs, true>;
  RegDeskExitSubmit: Sheet<NoInputs, boolean>;
  RegDeskPreorder: Sheet<NoInputs, true>;
  RegDeskSitDown: Sheet<NoInputs, boolean>;
  RegDeskSubmitCart: Sheet<NoInputs, boolean>;
  RegDeskTimeError: Sheet<NoInputs, true>;
  /** Until when the kitchen takes orders: "21:00". */
  RegDeskTimeWarning: Sheet<{ closedTime: string }, true>;
  RegDeskUnavailableDesk: Sheet<{ warningText?: string }, true>;
  RegistrationDeskModalComponent: Sheet<NoInputs, never>;
  RegistrationPage: Sheet<{ phone: string; code: string }, true>;
  /** The card of a product that another product's card recommends. */
  RelatedProductModal: Sheet<{ product: ShopProduct }, never>;
  /** The same screen as the next one, over the short card of the sale point. */
  SalePointAllInfoModal: Sheet<{ salePointInfo: SalePoint }, never>;
  SalePointFullInfoModal: Sheet<{ salePointInfo: SalePoint }, never>;
  SalePointListModal: Sheet<{ currentSalePointId?: Id | null }, SalePoint>;
  /** A mark on a map was tapped. Closes with "isClosed" when the order has the sale point now. */
  SalePointShortInfoModal: Sheet<{ currentPoint: SalePoint }, 'isClosed'>;
  SetCountryModalComponent: Sheet<NoInputs, never>;
  ShopCustomerInfoModal: Sheet<NoInputs, true>;
  ShopOrderResultModal: Sheet<{ orderType: OrderType | null; result: PlacedOrder }, never>;
  /** True: the bank says that the guest has paid. */
  ShopPaymentModal: Sheet<{ url: string; paymentId: Id }, boolean>;
  ShopPaymentTypeModal: Sheet<NoInputs, never>;
  /** Closes with another dish, or with null for none. */
  ShopProductKitSelectModalComponent: Sheet<
    { heading: string; products: ShopProduct[]; selectedProduct?: ShopProduct; required?: boolean },
    { product: ShopProduct | null }
  >;
  ShopProductViewComboItemModal: Sheet<{ group: KitGroup; chosen?: KitPart }, KitPart>;
  ShopProductViewComboModal: Sheet<{ product: ShopProduct }, never>;
  /** For a dish of a kit it closes with what is added to that dish. */
  ShopProductViewModal: Sheet<
    {
      product: ShopProduct;
      viewType?: 'row' | 'column';
      hideProduct?: boolean;
      fromMainRecommendation?: boolean;
      fromKit?: boolean;
      chosenModifiers?: ModifiersValue | ModifierAmounts;
    },
    ModifiersValue
  >;
  ShtampsMoreModal: Sheet<{ title: string; data: ShtampsModalGroup[] }, never>;
  SignupModal: Sheet<NoInputs, never>;
  /** An empty text: none of them. */
  SignupServiceListModal: Sheet<{ signupServiceList: string[]; chosen?: string | null }, string>;
  UrlInternalModal: Sheet<{ url: string; title?: string }, never>;
  WaiterComing: Sheet<NoInputs, true>;
  /** The buyer adds a delivery address, on a map or in a form. */
  modalWindow: Sheet<NoInputs, true>;
}

type NoInputs = Record<string, never>;

interface Sheet<Inputs, CloseValue> {
  inputs: Inputs;
  closeValue: CloseValue;
}

interface OrderCodeInputs {
  commonCodeEnabled: boolean;
  cardPaymentEnabled: boolean;
  cardPaymentSelected?: boolean;
  codeTypeCommon: number;
  codeTypePayment: number;
}

export type ModalId = keyof SheetTable;
export type SheetInputs<Id extends ModalId> = SheetTable[Id]['inputs'];

/** A sheet whose user started something that leads elsewhere closes with this; its opener closes too. */
export const closeParentsToo = 'isActionAndCloseModals';

/** What an opener receives. Nothing when the guest swiped the sheet away, or when it was open already. */
export type SheetResult<Id extends ModalId> =
  SheetTable[Id]['closeValue'] | typeof closeParentsToo | undefined;

/** A pop-up stands in the middle of the screen; everything else comes up from below. */
export type SheetSize = 'auto-height' | 'small-height' | 'medium-height' | 'large-height' | 'pop-up';
