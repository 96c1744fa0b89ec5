import type { CountryInfo } from '../../src/app/core/records/buyer.ts';
import { storedPicture } from '../pictures/store.ts';

export function countries(origin: string): CountryInfo[] {
  return [
    { code: 'RU', name: 'Россия', phone_code: '7', mask: '+7 (***) ***-**-**' },
    { code: 'BY', name: 'Беларусь', phone_code: '375', mask: '+375 (**) ***-**-**' },
    { code: 'KZ', name: 'Казахстан', phone_code: '7', mask: '+7 (***) ***-**-**' },
  ].map((country) => ({
    ...country,
    image_url: storedPicture(origin, `flags/${country.code.toLowerCase()}`),
  }));
}
