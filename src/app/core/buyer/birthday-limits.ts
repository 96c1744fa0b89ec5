import { formatDate } from '@angular/common';

const yearsOfAnAdult = 18;

/** Between which days a buyer may be born: they are of age. */
export function buyerBirthdays(today: Date) {
  return { min: '1940-01-01', max: dayBefore(today, yearsOfAnAdult) };
}

export function childBirthdays(today: Date) {
  return { min: '1981-01-01', max: dayBefore(today, 0) };
}

/** In a year without a 29 February it is the 28th. */
function dayBefore(today: Date, years: number): string {
  const day = new Date(today.getFullYear() - years, today.getMonth(), today.getDate());
  if (day.getMonth() !== today.getMonth()) day.setDate(0);
  return formatDate(day, 'yyyy-MM-dd', 'en-US');
}
