import { SignupSettingsService } from './signup-settings-service';

describe('SignupSettingsService', () => {
  const settings = new SignupSettingsService();

  it.each([
    ['10:00', '22:00', '10,11,12,13,14,15,16,17,18,19,20,21'],
    ['20:00', '02:00', '20,21,22,23,00,01'],
    ['20:00', '00:00', '20,21,22,23'],
    ['10:45', '11:15', '10'],
  ])('from %s till %s one can book at %s', (from, till, hours) => {
    expect(settings.getHoursOptions(from, till)).toBe(hours);
  });

  it.each([
    ['09:00', '09:00'],
    [null, '22:00'],
  ])('from %s till %s one can book at any hour', (from, till) => {
    expect(settings.getHoursOptions(from, till).split(',')).toHaveLength(24);
  });

  it.each([
    [25, '00,25,50'],
    [60, '00'],
    [null, ''],
  ])('steps of %s minutes', (step, minutes) => {
    expect(settings.getMinutesOptions(step)).toBe(minutes);
  });

  it.each([
    ['08:00', '10', '2024-05-31T10:00'],
    ['08:10', '10', '2024-05-31T10:15'],
    ['09:50', '10', '2024-05-31T10:00'],
    ['10:50', '10', '2024-05-31T11:00'],
    ['10:20', '10', '2024-05-31T10:30'],
    ['14:20', '10', '2024-05-31T15:30'],
    ['14:50', '10', '2024-05-31T16:00'],
    ['20:40', '10', '2024-05-31T21:45'],
    ['20:50', '10', '2024-06-01T10:00'],
    ['23:30', '10', '2024-06-01T10:00'],
    ['19:00', '20', '2024-05-31T20:00'],
    ['21:10', '20', '2024-05-31T22:15'],
    ['22:50', '20', '2024-06-01T20:00'],
  ])('at %s, with a café that opens at %s, the first moment is %s', (now, from, slot) => {
    const hours = settings.getHoursOptions(`${from}:00`, from === '10' ? '22:00' : '02:00').split(',');
    expect(settings.getNearestDate(hours, ['00', '15', '30', '45'], now, '2024-05-31')).toBe(slot);
  });
});
