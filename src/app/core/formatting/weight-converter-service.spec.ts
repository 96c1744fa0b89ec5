import { WeightConverterService } from './weight-converter-service';

it('converts weights by their short names', () => {
  const weights = new WeightConverterService();
  const consoleError = vi.spyOn(console, 'error').mockImplementation(() => {});
  expect(weights.toKilogram('г', 250)).toBe(0.25);
  expect(weights.convert('ton', 'gram', 2)).toBe(2_000_000);
  expect(weights.toKilogram('шт', 1)).toBeNaN();
  expect(consoleError).toHaveBeenCalledWith('Invalid unit shortname: шт');
});
