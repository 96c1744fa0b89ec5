/*
 * Turns a guest's orders into stamp cards, one block for each promotion, with a counter for each
 * café where a matching dish was bought. Nothing is stored: the stamps are counted anew from the
 * orders at each call, and whatever orders the caller passes are counted, ready or not. The coffee
 * subscription has the same shape but fixed numbers.
 */
import type { StampsBlock } from '../../src/app/core/records/main-page.ts';
import { venues } from '../cafe/places.ts';
import type { Order } from './orders.ts';

interface Promotion {
  title: string;
  name: string;
  rules: string;
  /**
   * Ids of dishes, compared with the dishes in the cart lines.
   */
  dishes: string[];
  /** The last of so many is a present. */
  presentIs: number;
  drawing: string;
}

const promotions: Promotion[] = [
  {
    title: 'Угощаем за верность',
    name: 'Кофе',
    rules: 'За каждый капучино и латте — штампик. Собрали пять, и шестая чашка за наш счёт.',
    dishes: ['cappuccino', 'latte'],
    presentIs: 6,
    drawing: 'coffee-cup',
  },
  {
    title: 'Четвёртая пицца в подарок',
    name: 'Пицца',
    rules: 'Три любые пиццы, и четвёртую печём в подарок: «Маргариту» или «Пепперони».',
    dishes: ['margherita', 'pepperoni', 'four-cheeses', 'truffle-pizza'],
    presentIs: 4,
    drawing: 'pizza',
  },
];

/** Where cups of coffee are sold ahead. The app knows them by this title. */
export const coffeeSubscription: StampsBlock = {
  id: 30,
  type: 'shtamps',
  title: 'Кофейный абонемент',
  element_code: 'main-stamps',
  counter: { max_value: 11 },
  counter_value: [{ value: 4, sale_point_name: venues[0]?.name }],
  shtamps_options: {
    iconSize: 'medium',
    logo: 'coffee-cup',
    surprise_logo: 'surprise1',
    promotion_title: 'Чашки',
    promotion_description: 'Десять чашек по цене восьми. Показывайте код на кассе, и мы вычтем одну.',
  },
};

/** Every café stamps a card of its own. */
export function stampCards(orders: Order[]): StampsBlock[] {
  // The place in the list gives the block its id, 20 and 21, so a new promotion belongs at the
  // end.
  return promotions.map(({ title, name, rules, dishes, presentIs, drawing }, index) => {
    const cafes = new Map<string, number>();
    for (const { cart, venue } of orders) {
      const lines = cart.lines.filter(({ dish }) => dishes.includes(dish.id));
      // Orders without a venue share one counter under an empty name.
      const cafe = venue?.name ?? '';
      // Starts from what earlier orders left: two cappuccinos, then a latte in the same café, make
      // 3.
      const count = lines.reduce((sum, line) => sum + line.count, cafes.get(cafe) ?? 0);
      // A café without a matching dish gets no counter at all.
      if (count) cafes.set(cafe, count);
    }
    // A full card starts again from zero: with a present at 6, eight cups show 2, and six show 0.
    return {
      id: 20 + index,
      type: 'shtamps',
      title,
      element_code: 'main-stamps',
      counter: { max_value: presentIs },
      counter_value: [...cafes].map(([cafe, count]) => ({
        value: count % presentIs,
        sale_point_name: cafe,
      })),
      shtamps_options: {
        iconSize: 'medium',
        logo: drawing,
        surprise_logo: 'surprise1',
        promotion_title: name,
        promotion_description: rules,
      },
    };
  });
}
