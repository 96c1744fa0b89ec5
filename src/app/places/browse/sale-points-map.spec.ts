/*
 * Renders the map of cafés over a faked MapService and checks which marks are drawn and where the
 * map is moved. The cafés go in first and the search follows once the map stands, as when a guest
 * types.
 */
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import type { SalePoint } from '../../core/records/places';
import type { MapMark } from '../map/map-records';
import { MapService } from '../map/map-service';
import { SalePointsMap } from './sale-points-map';

/**
 * Only the number of items matters to the marks, so the cast spares a full record.
 */
const page = [{ id: 1 }] as SalePoint['mobile_app_content_items'];
/**
 * The first two share a place and give one mark; the third has nothing to tell and the fourth no
 * coordinates. That leaves 55.1 and 55.5.
 */
const cafes: SalePoint[] = [
  { id: 1, name: 'Пруд', latitude: 55.1, longitude: 37, mobile_app_content_items: page },
  { id: 2, name: 'Пруд, второй зал', latitude: 55.1, longitude: 37, mobile_app_content_items: page },
  { id: 3, name: 'Без страницы', latitude: 55.3, longitude: 37, mobile_app_content_items: [] },
  { id: 4, name: 'Без места', mobile_app_content_items: page },
  { id: 5, name: 'Парк', latitude: 55.5, longitude: 37, mobile_app_content_items: page },
];

describe('cafés on a map', () => {
  const showMarks = vi.fn<(marks: MapMark[]) => void>();
  const moveTo = vi.fn();

  beforeEach(() => {
    vi.clearAllMocks();
    vi.stubGlobal(
      'ResizeObserver',
      class {
        observe() {}
        disconnect() {}
      },
    );
    const map = { showMarks, moveTo, showAreas() {}, whenResting() {}, remove() {} };
    TestBed.configureTestingModule({
      providers: [provideAppStores(), { provide: MapService, useValue: { draw: async () => map } }],
    });
  });

  // Marks and moves are told by latitude. An empty search matches all five cafés, so there is no
  // single place to move to; a search without a match brings all marks back.
  it.each([
    { search: '', marks: [55.1, 55.5], middle: [] },
    { search: 'пАРк', marks: [55.5], middle: [55.5] },
    { search: 'нет такого', marks: [55.1, 55.5], middle: [] },
  ])(
    'have one mark for each place that tells of itself; found: "$search"',
    async ({ search, marks, middle }) => {
      const fixture = TestBed.createComponent(SalePointsMap);
      fixture.componentRef.setInput('salePoints', cafes);
      await fixture.whenStable();
      fixture.componentRef.setInput('search', search);
      await fixture.whenStable();
      // Marks may be drawn more than once, so only the last drawing counts.
      expect(showMarks.mock.lastCall?.[0].map(({ latitude }) => latitude)).toEqual(marks);
      expect(moveTo.mock.calls.map(([{ latitude }]) => latitude)).toEqual(middle);
    },
  );
});
