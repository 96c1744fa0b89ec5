/*
 * Checks the way from coordinates to what the guest sees: the distance in metres, its wording, the
 * order of the sale points and the middle of a map. The functions are called directly; only the
 * pipe needs TestBed, because it injects its texts.
 */
import { TestBed } from '@angular/core/testing';
import { getDistanceInMeter } from '../../core/geolocation/distance';
import type { SalePoint } from '../../core/records/places';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { DistanceTextPipe } from './distance-text-pipe';
import { getCenterBySalePointList, reorderByDistance } from './sale-point-distance';

describe('distances', () => {
  // One degree along the equator is 111 226 m, and 120 degrees are 120 times that. Deviations
  // below 100 m pass.
  it.each([
    [0, 0, 0],
    [0, 1, 111_226],
    [0, 120, 13_347_150],
  ])('between (0, 0) and (%i, %i)', (latitude, longitude, metres) => {
    const distance = getDistanceInMeter({ latitude: 0, longitude: 0 }, { latitude, longitude });
    expect(Math.abs(distance - metres)).toBeLessThan(100);
  });

  // Below 300 the metres are rounded but stay metres, so 299.6 gives "300 м" and 300 gives "0.3
  // км". Up to 5000 one decimal is kept: 1250 is 12.5 hundreds, rounded to 13, hence 1.3. From
  // there on whole kilometres are shown.
  it.each([
    [undefined, ''],
    [0, ''],
    [299.4, '299 м'],
    [299.6, '300 м'],
    [300, '0.3 км'],
    [1250, '1.3 км'],
    [2000, '2 км'],
    [4949, '4.9 км'],
    [4951, '5 км'],
    [7500, '8 км'],
  ])('of %s metres in words', (metres, text) => {
    TestBed.configureTestingModule({
      providers: [
        DistanceTextPipe,
        {
          provide: VariablesStateService,
          useValue: { getVariable: (key: string) => (key === 'global.metersShort' ? 'м' : 'км') },
        },
      ],
    });
    expect(TestBed.inject(DistanceTextPipe).transform(metres)).toBe(text);
  });
});

describe('sale points', () => {
  const at = (id: number, latitude?: string | number, longitude?: string | number): SalePoint => ({
    id,
    name: '',
    latitude,
    longitude,
  });

  it('stand in the order of their distance; those without one keep theirs', () => {
    const here = { latitude: 55.75, longitude: 37.62 };
    const list = [at(1), at(2, 55.8, 37.62), at(3, 55.75, 37.62), at(4, 0, 37.62), at(5, '55.76', '37.62')];
    const ids = (salePoints: SalePoint[]) => salePoints.map(({ id }) => id);

    expect(ids(reorderByDistance(list, null))).toEqual([1, 2, 3, 4, 5]);
    const sorted = reorderByDistance(list, here);
    // 5 lies 0.01 degrees away, about 1.1 km, and 2 lies 0.05, about 5.6 km. A latitude of 0
    // counts as unknown, so 4 gets no distance.
    expect(ids(sorted)).toEqual([5, 2, 1, 3, 4]);
    expect(sorted.map(({ distance }) => distance === undefined)).toEqual([false, false, true, false, true]);
    // Distances from the earlier position are replaced: 2 is now 0.1 degrees away, 5 is 0.14 and 3
    // is 0.15.
    expect(ids(reorderByDistance(sorted, { latitude: 55.9, longitude: 37.62 }))).toEqual([2, 5, 3, 1, 4]);
  });

  it('have a middle, if they tell where they are', () => {
    const withText = (address_coord?: string): SalePoint => ({ id: 1, name: '', address_coord });
    // No text, three parts, one part, and an empty longitude, which must not be read as 0.
    const useless = [withText(), withText('(1,2,3)'), withText('37.62'), withText('(,55)')];
    expect(getCenterBySalePointList(useless)).toBeUndefined();
    expect(
      getCenterBySalePointList([...useless, withText('(37.62,55.75)'), withText('(37.64, 55.85)')]),
    ).toEqual({ latitude: expect.closeTo(55.8), longitude: expect.closeTo(37.63) });
  });
});
