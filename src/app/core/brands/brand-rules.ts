import type { BrandName } from '../deployment/organizations';

/** What single brands do differently. Each field says what it does, so that no logic asks for a brand's name. */
export interface BrandRules {
  /** The guest chooses a day, or an interval of one that begins two days ahead, and never a time. */
  ordersForDays: boolean;
  /** No order type is chosen from a list: it follows from the showcase of the button that was pressed. */
  showcaseDecidesOrderType: boolean;
  /** The platform names the delivery intervals of each day; elsewhere the shop's settings do. */
  platformNamesIntervals: boolean;
  /** Who wants to see an empty cart is shown the way into the catalogue. */
  emptyCartOffersCatalogue: boolean;
  /** Tables take their last orders an hour before the venue closes; elsewhere they are served until then. */
  tablesTakeLastOrders: boolean;
  /** The first page of the catalogue is never taken from the cache. */
  catalogueIsAlwaysFresh: boolean;
  /** A category without a picture shows its name in the picture's place. */
  showsCategoryNameAsPicture: boolean;
  /** Where the button for the buyer's code on the balance card leads. */
  buyerCodeOpens: 'OrderCodePage' | 'OrderCodeTypePage' | 'profile';
  /** The comment of a pre-order is the number of the table, and can't be left out. */
  preordersNameTable: boolean;
  /** Buyers are invited to receive their receipts electronically. */
  invitesToReceipts: boolean;
  /** Orders go to auditoriums: an address is a country and an auditorium, and guests see no house. */
  deliversToAuditoriums: boolean;
  /** Among its sale points the guest can search. */
  searchesSalePoints: boolean;
  /** Buyers pay cups of coffee ahead: they stand among the stamp cards, and are counted down. */
  sellsSubscriptions: boolean;
  /** Marked words in its articles lead to bonuses; elsewhere they lead to the café, by taxi or to a table. */
  articlesOfferBonuses: boolean;
  /** Articles of its menu that lead to further articles. */
  articleMenu: 'courses' | 'professions' | null;
  /** Where the articles of a grid have their titles; "none" for pictures that bear them already. */
  titlesInGrid: 'on picture' | 'below picture' | 'none';
  /** Stands over the form for reviews, whose buttons are words then. */
  nameOnFeedback: string;
  /** Over the field for the bonuses that the guest spends; elsewhere the platform words it. */
  bonusSpendingTitle: string;
  /** From a cart that has been ordered the guest goes on to this category; elsewhere to the whole catalogue. */
  emptyCartLeadsToCategory: string;
  /** What can be had for the bonuses of promotions, which the balance card of the brand counts apart. */
  depositCategory: string;
  /** What the history of the buyer's bonuses is called; elsewhere the platform's texts say. */
  titleOfBonuses: string | null;
}

const common: BrandRules = {
  ordersForDays: false,
  showcaseDecidesOrderType: false,
  platformNamesIntervals: false,
  emptyCartOffersCatalogue: true,
  tablesTakeLastOrders: false,
  catalogueIsAlwaysFresh: false,
  showsCategoryNameAsPicture: false,
  buyerCodeOpens: 'OrderCodePage',
  preordersNameTable: false,
  invitesToReceipts: false,
  deliversToAuditoriums: false,
  searchesSalePoints: true,
  sellsSubscriptions: false,
  articlesOfferBonuses: false,
  articleMenu: null,
  titlesInGrid: 'on picture',
  nameOnFeedback: '',
  bonusSpendingTitle: '',
  emptyCartLeadsToCategory: '',
  depositCategory: '',
  titleOfBonuses: null,
};

/** A row holds only what differs; a brand without one keeps to the common rules. */
const rows: Partial<Record<BrandName, Partial<BrandRules>>> = {
  ardvenko: { deliversToAuditoriums: true },
  brendo: { platformNamesIntervals: true },
  brulavo: {
    sellsSubscriptions: true,
    bonusSpendingTitle: 'Списать брулики',
    titleOfBonuses: 'Баланс бруликов',
  },
  dostrelov: { invitesToReceipts: true },
  galvoria: {
    buyerCodeOpens: 'profile',
    articleMenu: 'courses',
    titlesInGrid: 'none',
    nameOnFeedback: 'Galvoria',
    emptyCartLeadsToCategory: 'df6eaff2-8c83-fc61-611c-da2f22597f87',
    depositCategory: 'df6eaff2-8c83-fc61-611c-da2f22597f87',
  },
  hazmira: { ordersForDays: true, showcaseDecidesOrderType: true, emptyCartOffersCatalogue: false },
  pelta: { buyerCodeOpens: 'OrderCodeTypePage', tablesTakeLastOrders: true, preordersNameTable: true },
  rasmovin: { titlesInGrid: 'none' },
  varnel: { catalogueIsAlwaysFresh: true, showsCategoryNameAsPicture: true, articlesOfferBonuses: true },
  vey6: { searchesSalePoints: false, articleMenu: 'professions', titlesInGrid: 'below picture' },
};

export function rulesOf(brand: BrandName | undefined): Readonly<BrandRules> {
  return { ...common, ...(brand && rows[brand]) };
}
