import type { SavedCard, SavedCardsReply } from '../records/buyer';

/** The kinds of bank cards, by their lower-case names. Each has a picture in `public/cards`. */
const kinds: Record<string, string> = { visa: 'Visa', mastercard: 'Mastercard', mir: 'Мир', jcb: 'JCB' };

/** As people call it: "Мир" for "MIR". */
export function cardKindName(type: string): string {
  return kinds[type.toLowerCase()] ?? type;
}

/** Nothing for a kind that has no picture. */
export function cardPicture(type: string): { address: string; name: string } | undefined {
  const name = kinds[type.toLowerCase()];
  return name ? { address: `cards/${type.toLowerCase()}.svg`, name } : undefined;
}

/** "2200 7012 3456 4242": three groups of four, then the rest. */
export function groupedCardNumber(cardNumber: string): string {
  return cardNumber.replace(/^(.{1,4})(.{1,4})?(.{1,4})?(.*)$/, '$1 $2 $3 $4').trim();
}

/** The bank doesn't tell the kind of every card. */
export function cardsIn({ data }: SavedCardsReply): SavedCard[] {
  return (data ?? []).map((card) => ({
    ...card,
    card_type: String(card.card_type ?? ''),
    card_number: String(card.card_number ?? ''),
  }));
}
