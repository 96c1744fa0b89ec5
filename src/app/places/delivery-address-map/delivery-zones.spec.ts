import type { SalePoint, ZonePoint } from '../../core/records/places';
import { areasOf } from './delivery-zones';
import { premiseParts } from './premise-parts';

const ring = (latitude: number): ZonePoint[] => [
  { latitude, longitude: 37.5 },
  { latitude, longitude: 37.6 },
  { latitude: latitude + 0.1, longitude: 37.6 },
];
const café = (name: string, delivery_zone: SalePoint['delivery_zone'], more = {}): SalePoint => ({
  id: name,
  name,
  delivery_zone,
  ...more,
});
const text = (zone: ZonePoint[]) => JSON.stringify(JSON.stringify(zone));

describe('areasOf', () => {
  it('draws each zone, but lets be seen only the first of equal ones', () => {
    const withHole = [...ring(55), { latitude: 55.5 }, { latitude: 0, longitude: 37 }];
    const salePoints = [
      café('А', text(ring(55))),
      café('Б', text(ring(56))),
      café('В', [withHole, ring(57)]),
    ];
    const areas = areasOf(salePoints, false);
    expect(areas.map(({ opacity }) => opacity)).toEqual([0.5, 0.5, 0]);
    expect(areas[2]).toEqual({
      rings: [ring(55), ring(57)],
      color: '#00b900',
      opacity: 0,
      balloon: { heading: 'Зона доставки В', text: 'Зона доставки В' },
    });
  });

  it('draws the named zones of a café instead where the brand has them', () => {
    const delivery_zones = [
      { name: 'Близко', coordinates: ring(55) },
      { name: 'Далеко', coordinates: ring(56) },
    ];
    const salePoints = [
      café('Б', text(ring(57)), { delivery_zones: null }),
      café('А', text(ring(55)), { delivery_zones }),
    ];
    const areas = areasOf(salePoints, true);
    expect(areas.map(({ balloon, rings }) => [balloon, rings])).toEqual([
      [{ text: 'Близко' }, [ring(55)]],
      [{ text: 'Далеко' }, [ring(56)]],
    ]);
    expect(areas[0]?.color).toMatch(/^#[\da-f]{6}$/);
  });

  it('keeps the zones before one that can’t be read', () => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    const salePoints = [café('А', text(ring(55))), café('Б', '"[{'), café('В', text(ring(56)))];
    expect(areasOf(salePoints, false)).toHaveLength(1);
  });
});

it.each([
  ['12', '12', '', ''],
  ['12к3', '12', '3', ''],
  ['12с1', '12', '', '1'],
  ['12к3с1', '12', '3', '1'],
  ['12к3А', '12', '3А', ''],
  ['12Ак0', '12А', '', ''],
  ['к2', 'к2', '2', ''],
  ['', '', '', ''],
])('the house "%s" is %s, block "%s", structure "%s"', (premise, house, bld, str) => {
  expect(premiseParts(premise)).toEqual({ house, bld, str });
});
