import { toKilogram } from './weights';

it('converts weights by their short names', () => {
  const consoleError = vi.spyOn(console, 'error').mockImplementation(() => {});
  expect([toKilogram('г', 250), toKilogram('кг', 3), toKilogram('т', 2)]).toEqual([0.25, 3, 2000]);
  expect(toKilogram('шт', 1)).toBeNaN();
  expect(consoleError).toHaveBeenCalledExactlyOnceWith('Invalid unit shortname: шт');
});
