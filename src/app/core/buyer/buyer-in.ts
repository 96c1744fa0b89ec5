import type { BuyerInfo } from '../records/buyer';

/** Whoever saves the profile sends all of it: an empty one would take away what the platform knows. */
export function buyerIn(reply: BuyerInfo): BuyerInfo {
  // A buyer may have no phone.
  if (!reply.id && !reply.phone) throw new Error('The reply tells of nobody');
  return reply;
}
