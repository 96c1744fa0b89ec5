/*
 * Checks the texts of a product's tile: prices, amounts in the cart and totals. Each case
 * overrides a few fields of a free product and compares only the texts it names.
 */
import type { ShopProduct } from '../../core/records/catalog';
import { tileTexts } from './tile-texts';

const words = { sign: '₽', kilogram: 'кг' };
const texts = (product: Partial<ShopProduct>, count = 0, sum = 0) => {
  const all = tileTexts({ id: '7', name: 'Чай', price: 0, ...product }, { count, sum }, words);
  // The texts hold no-break spaces. They become plain ones here, so that expectations can be typed
  // as they are read.
  return Object.fromEntries(
    Object.entries(all).map(([name, text]) => [name, text.replaceAll('\u00a0', ' ')]),
  );
};

describe('tile texts', () => {
  // 50 for each 100 g, three portions at least: the smallest purchase costs 3 * 50 = 150 and
  // weighs 300 g, shown as 0.3 kg.
  const grams = {
    price: 50,
    price_unit: 'г',
    price_factor: 100,
    quantity_min: 3,
    quantity_increment: 1,
    unit: 'кг',
  };

  it.each<[string, Partial<ShopProduct>, string, string]>([
    ['by the piece', { price: 99.9, unit: 'шт' }, '99.9 ₽', ''],
    ['for nothing', { price: 0 }, '0 ₽', ''],
    ['in grams', grams, '150 ₽/0.3 кг', '50 ₽/0.1 кг'],
    [
      'in kilograms, by a factor that isn’t told',
      { price: 400, price_unit: 'кг', quantity_min: 0.5, quantity_increment: 0.1 },
      '200 ₽/0.5 кг',
      '400 ₽/1 кг',
    ],
    [
      'in litres, two at least',
      { price: 80, price_unit: 'л', price_factor: 1, quantity_min: 2, quantity_increment: 1 },
      '160 ₽/1 л',
      '80 ₽/1 л',
    ],
    ['in grams of any amount', { price: 5, price_unit: 'г', price_factor: 10 }, '5 ₽/0.01 кг', '5 ₽/0.01 кг'],
  ])('price what is sold %s', (_how, product, price, unitPrice) => {
    expect(texts(product)).toMatchObject({ price, unitPrice });
  });

  // Seven portions of 0.1 kg would give 0.7000000000000001 in plain floating point.
  it.each<[string, Partial<ShopProduct>, number, string]>([
    ['pieces', { unit: 'шт' }, 2, '2'],
    ['nothing but a number', {}, 2, '2'],
    ['a unit', { unit: 'кг' }, 2.5, '2.5 кг'],
    ['grams in portions', grams, 3, '0.3 кг'],
    ['grams, which binary fractions miss', grams, 7, '0.7 кг'],
  ])('count %s', (_what, product, count, amount) => {
    expect(texts(product, count)).toMatchObject({ amount });
  });

  // The old total is 3 * 99.9, and both old prices come without a blank.
  it('never show more than the hundredths of a sum', () => {
    const { total, oldTotal, oldPrice } = texts({ price: 89.9, old_price: 99.9 }, 3, 89.9 * 3);
    expect([total, oldTotal, oldPrice]).toEqual(['269.7 ₽', '299.7₽', '99.9₽']);
  });
});
