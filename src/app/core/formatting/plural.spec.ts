import { plural } from './plural';

it.each([
  [1, '1 бонус'],
  [3, '3 бонуса'],
  [11, '11 бонусов'],
  [21, '21 бонус'],
  [1540, '1\u00a0540 бонусов'],
  [1.5, '1,5 бонуса'],
])('%d reads "%s"', (count, text) => expect(plural(count, 'бонус', 'бонуса', 'бонусов')).toBe(text));
