import type { ShopSettings } from '../../src/app/core/records/shop-settings.ts';
import type { Scenario } from '../api/scenarios.ts';

export function shopSettings(scenarios: ReadonlySet<Scenario>): ShopSettings {
  return {
    is_delivery_enabled: true,
    is_take_away_enabled: true,
    is_multi_cities_enabled: scenarios.has('several-cities'),
    cities: { '1': 'Москва', '2': 'Казань' },
  };
}
