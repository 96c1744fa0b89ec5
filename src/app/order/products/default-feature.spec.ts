import type { ProductFeature } from '../../core/records/catalog';
import { defaultFeature } from './default-feature';

const size = (feature_id: string, is_default = false): ProductFeature => ({
  feature_id,
  is_default,
  price_diff: 9,
});

describe('the default variant', () => {
  it.each([
    ['none', undefined, ''],
    ['an empty record', {}, ''],
    ['one that is marked', { a: size('a'), b: size('b', true) }, 'b'],
    ['numbered ones without a mark', { 7: size('7'), 3: size('3') }, '3'],
  ])('of %s', (_name, features, id) => expect(defaultFeature({ features }).feature_id).toBe(id));
});
