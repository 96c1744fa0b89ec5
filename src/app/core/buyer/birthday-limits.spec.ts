import { buyerBirthdays, childBirthdays } from './birthday-limits';

it.each([
  ['2026-06-18T23:30', '2008-06-18'],
  ['2024-02-29T12:00', '2006-02-28'],
  ['2024-03-01T00:10', '2006-03-01'],
])('on %s a buyer is born on %s at the latest', (today, latest) => {
  expect(buyerBirthdays(new Date(today))).toEqual({ min: '1940-01-01', max: latest });
});

it('lets a child be born today', () => {
  expect(childBirthdays(new Date('2024-02-29T12:00')).max).toBe('2024-02-29');
});
