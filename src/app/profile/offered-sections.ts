import { ProfileTab } from '../core/navigation/nav-service';
import type { ShopSettingsStore } from '../order/settings/shop-settings-store';

type Shop = Pick<
  ShopSettingsStore,
  'payment_types' | 'is_delivery_enabled' | 'is_individual_delivery_payment' | 'delivery_payment_groups'
>;

const orderTypes = ['delivery', 'takeaway', 'preorder', 'in_institution'] as const;

/** Nobody needs an address or a card for what the shop doesn't do. */
export function offeredSections(shop: Shop): ProfileTab[] {
  return [
    ProfileTab.INFO,
    ...(isDelivering(shop) ? [ProfileTab.ADDRESSES] : []),
    ...(isTakingCards(shop) ? [ProfileTab.CARDS] : []),
    ProfileTab.HISTORY,
  ];
}

function isDelivering(shop: Shop): boolean {
  return groupsOf(shop)?.some(({ delivery }) => delivery) ?? shop.is_delivery_enabled;
}

/** In the app, for at least one way to order. */
function isTakingCards(shop: Shop): boolean {
  const isTaking = groupsOf(shop)?.some((group) =>
    orderTypes.some((type) => group[type] && group.condition?.[type]?.card_online),
  );
  return isTaking ?? '200' in shop.payment_types;
}

/** Each sale point may have rules of its own. */
function groupsOf({ is_individual_delivery_payment, delivery_payment_groups }: Shop) {
  return is_individual_delivery_payment && delivery_payment_groups.length
    ? delivery_payment_groups
    : undefined;
}
