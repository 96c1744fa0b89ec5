/*
 * Says which ways of ordering and paying are open at which café. Groups name their venues by id,
 * and a lookup reduces the group of a venue to three yes-or-no flags, but only in the scenario
 * where cafés differ.
 */
import type { SalePoint } from '../../src/app/core/records/places.ts';
import type { DeliveryPaymentGroup } from '../../src/app/core/records/shop-settings.ts';
import type { Scenario } from '../api/scenarios.ts';
import type { Venue } from './places.ts';

const allPayments = { cash: true, card_online: true, card_offline: true };

/** For cafés that differ in how they take orders. */
export const paymentGroups: (DeliveryPaymentGroup & { sale_point_ids: number[] })[] = [
  {
    sale_point_ids: [5, 9, 11],
    delivery: true,
    takeaway: true,
    preorder: true,
    in_institution: true,
    condition: {
      delivery: allPayments,
      takeaway: allPayments,
      preorder: { card_online: true },
      in_institution: allPayments,
    },
  },
  {
    sale_point_ids: [7, 13],
    takeaway: true,
    in_institution: true,
    condition: { takeaway: { cash: true, card_online: true }, in_institution: allPayments },
  },
];

/** The ways in which a venue takes orders: its group's, where cafés differ in that. */
export function orderTypesOf(
  { id }: Venue,
  scenarios: ReadonlySet<Scenario>,
): SalePoint['order_types_payment'] {
  if (!scenarios.has('payment-groups')) return { delivery: true, takeaway: true, preorder: true };
  // The first group that lists the venue wins. Venue 7 gets takeaway only, since its group leaves
  // out `delivery` and `preorder`; a venue in no group gets false for all three.
  const group = paymentGroups.find(({ sale_point_ids }) => sale_point_ids.includes(id));
  return { delivery: !!group?.delivery, takeaway: !!group?.takeaway, preorder: !!group?.preorder };
}
