/*
 * Answers the home page: blocks and brand details for everybody, and for a logged-in buyer also
 * their level, spending and bonus balance. `device.loggedIn` alone decides between the two
 * replies. The figures are worked out anew from the buyer's orders and wallet on every call, and
 * nothing is written back.
 */
import type { MainPageReply } from '../../src/app/core/records/main-page.ts';
import { countries } from '../cafe/countries.ts';
import { mainPageBlocks, surveyBlock } from '../cafe/main-page.ts';
import { rubles } from '../counting/money.ts';
import { storedPicture } from '../pictures/store.ts';
import { levelOf, spentIn } from '../guests/buyers.ts';
import { ladderFor } from '../guests/levels.ts';
import { coffeeSubscription, stampCards } from '../guests/stamps.ts';
import { bonusesIn } from '../guests/wallet.ts';
import type { Call, Handlers, Payload } from './call.ts';

function mainPage({ brand, device, origin, now, scenarios }: Call): Payload<MainPageReply> {
  const buyer = device.loggedIn;
  // With the survey switched on its block comes first in both replies, ahead of the ordinary ones.
  const first = scenarios.has('survey') ? [surveyBlock(brand)] : [];
  const everybody = {
    brand_name: brand.name,
    // The card on which it stands has the brand's strong colour.
    logo_raw: storedPicture(origin, `logos/${brand.id}-on-accent`),
    country_code: 'RU',
    countries: countries(origin),
  };
  // Without a login the fields about the buyer are missing altogether, not empty, so there is no
  // `card` or `phone` to read.
  if (!buyer) return { ...everybody, blocks: [...first, ...mainPageBlocks(origin, brand)] };
  const { info, wallet } = buyer;
  // Stamp cards come from the buyer's orders. The coffee subscription follows them for one brand
  // and doesn't depend on what was ordered.
  const stamps = [...stampCards(buyer.orders), ...(brand.id === 'brulavo' ? [coffeeSubscription] : [])];
  // The name steers three fields that must agree: without one `name` is empty, `profile_filled` is
  // false and the invitation to fill in the profile is sent. The ladder and the paid amount both
  // use spentIn with the same `now`, so they speak of the same sum.
  return {
    ...everybody,
    blocks: [...first, ...mainPageBlocks(origin, brand, stamps)],
    phone: info.phone,
    name: info.name ?? '',
    group: levelOf(buyer, now).name,
    has_unread_messages: buyer.messages.some(({ read }) => !read),
    profile_filled: !!info.name,
    fill_profile_message: info.name ? '' : 'Расскажите о себе, и мы поздравим вас с днём рождения',
    is_agreed_receive_electronic_receipt: info.is_agreed_receive_electronic_receipt ?? false,
    client_group_transition_leftover: ladderFor(spentIn(buyer.orders, now)),
    payment_amount: rubles(spentIn(buyer.orders, now)),
    card: {
      balance_total: bonusesIn(wallet),
      // The title bar of the catalogue reads it under this name.
      balanceTotal: bonusesIn(wallet),
      balance_accumulated: wallet.accumulated,
      balance_action: wallet.action,
      balance_present: wallet.present,
    },
  };
}

export const mainPageEndpoints = { 'main-page': mainPage } satisfies Handlers;
