/*
 * Checks in one table which sections a shop gets, first by its common settings, then by the rules
 * of its sale points.
 */
import type { DeliveryPaymentGroup } from '../core/records/shop-settings';
import { offeredSections } from './offered-sections';

/**
 * Individual rules are off, so the '200' key brings the cards and the delivery flag the addresses.
 */
const shop = {
  payment_types: { '200': 'Картой' },
  is_delivery_enabled: true,
  is_individual_delivery_payment: false,
  delivery_payment_groups: [] as DeliveryPaymentGroup[],
};
/**
 * Still has the flag and card type of `shop`: a takeaway-only row without addresses proves that
 * the groups override them.
 */
const own = (group: Partial<DeliveryPaymentGroup>) => ({
  ...shop,
  is_individual_delivery_payment: true,
  delivery_payment_groups: [{ sale_point_ids: [1], ...group }],
});
const byCard = { card_online: true };

it.each([
  ['that takes cards and delivers', shop, 'info addresses cards history'],
  ['that does neither', { ...shop, payment_types: {}, is_delivery_enabled: false }, 'info history'],
  [
    'whose sale points deliver for cash',
    own({ delivery: true, condition: { delivery: { cash: true } } }),
    'info addresses history',
  ],
  [
    'whose sale points take cards for what they don’t do',
    own({ takeaway: true, condition: { delivery: byCard } }),
    'info history',
  ],
  [
    'whose sale points take cards at the door',
    own({ takeaway: true, condition: { takeaway: byCard } }),
    'info cards history',
  ],
])('the profile of a shop %s has the sections it needs', (_, settings, sections) => {
  // Joined, so the order counts too.
  expect(offeredSections(settings).join(' ')).toBe(sections);
});
