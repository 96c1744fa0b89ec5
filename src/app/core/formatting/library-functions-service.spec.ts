import { TestBed } from '@angular/core/testing';
import { AlertService } from '../dialogs/alert-service';
import { defaultTexts } from '../texts/default-texts';
import { VariablesStateService } from '../texts/variables-state-service';
import { LibraryFunctionsService } from './library-functions-service';

describe('LibraryFunctionsService', () => {
  const alert = vi.fn();
  let library: LibraryFunctionsService;

  beforeEach(() => {
    vi.resetAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: AlertService, useValue: { alert } },
        { provide: VariablesStateService, useValue: { getVariable: (key: string) => defaultTexts[key] } },
      ],
    });
    library = TestBed.inject(LibraryFunctionsService);
  });

  it.each([
    [{ unit_type: 'weight', quantity: 0.5, price: 500 }, '0.50 x 500 ₽'],
    [{ unit_type: 'piece', quantity: '1', price: 150 }, '150 ₽'],
    [{ unit_type: 'piece', quantity: '2', price: 150 }, '2 x 150 ₽'],
    [{ quantity: 1, price: '90' }, '1.00 x 90 ₽'],
    [{ unit_type: 'portion', quantity: 3, amount: '70' }, '70.00 ₽'],
    [{ unit_type: 'piece', quantity: 3, amount: '70' }, '70.00 ₽'],
    [{}, ''],
  ])('tells the price of %o', (line, text) => {
    expect(library.getCorrectWeightOrPiece({ name: '', ...line }).replace('\u00a0', ' ')).toBe(text);
  });

  it.each([
    [50, 200, 25, 100],
    [300, 300, 100, 100],
    [80, 100, 80, 100],
    [400, 100, 100, 25],
  ])('fits a picture of %i × %i', (width, height, fittedWidth, fittedHeight) => {
    expect(library.getCorrectgabarites(width, height)).toEqual({ width: fittedWidth, height: fittedHeight });
  });

  it('cuts texts and sums', () => {
    expect(library.cutText('x'.repeat(25), 20)).toBe('x'.repeat(17) + '...');
    expect(library.cutText('x'.repeat(20), 20)).toBe('x'.repeat(20));
    expect(library.cutText(null, 20)).toBe('');
    expect(['12345678901', '150', ''].map((text) => library.cutInputValue(text, 10))).toEqual([
      '1234567890',
      150,
      '',
    ]);
  });

  it('tells times and days in the device’s own time', () => {
    const period = { start_period: '2024-01-31 09:05:00', end_period: '2024-01-31T23:30:00' };
    expect(library.getIntervalString(period)).toBe('c 09:05 до 23:30');
    expect(library.convertBirthDate('1990-05-01')).toBe('1990-05-01');
    expect(library.equallyTime('2024-01-31 09:05:01', new Date(2024, 0, 31, 9, 5, 59))).toBe(true);
    expect(library.equallyTime('2024-01-31 09:05:59', '2024-01-31 09:06:00')).toBe(false);
  });

  it.each([
    [true, 'Кухня закрыта', 'Кухня закрыта'],
    [true, '', defaultTexts['helper.deliveryNotWorking']],
    [false, 'Кухня закрыта', defaultTexts['helper.takeAwayNotWorking']],
  ])('says that the kitchen is closed (delivery: %s)', async (isDelivery, deliveryText, message) => {
    await library.alertIfSalePointNotInPeriod(deliveryText, null, isDelivery);
    expect(alert).toHaveBeenCalledWith('', message);
  });
});
