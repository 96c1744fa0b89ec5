import type { MainPageReply } from '../../src/app/core/records/main-page.ts';
import { mainPageBlocks } from '../cafe/main-page.ts';
import { countries } from '../cafe/countries.ts';
import { storedPicture } from '../pictures/store.ts';
import { totalOf } from './buyers.ts';
import type { Call, Handler } from './call.ts';

function mainPage({ device, origin }: Call): Omit<MainPageReply, 'success'> {
  const buyer = device.loggedIn;
  const everybody = {
    brand_name: 'Фенек',
    logo_raw: storedPicture(origin, 'logo'),
    country_code: 'RU',
    countries: countries(origin),
    blocks: mainPageBlocks(origin),
  };
  if (!buyer) return everybody;
  return {
    ...everybody,
    phone: buyer.info.phone,
    name: buyer.info.name ?? '',
    group: 'Друг',
    profile_filled: !!buyer.info.name,
    fill_profile_message: buyer.info.name ? '' : 'Расскажите о себе — подарим 50 бонусов',
    card: {
      balance_total: totalOf(buyer.balance),
      balance_accumulated: buyer.balance.accumulated,
      balance_action: buyer.balance.action,
      balance_present: buyer.balance.present,
    },
  };
}

export const mainPageEndpoints: Record<string, Handler> = { 'main-page': mainPage };
