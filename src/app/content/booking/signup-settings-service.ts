import { Injectable } from '@angular/core';
import { formatDate } from '@angular/common';

const twoDigits = (value: number) => String(value).padStart(2, '0');
const hourOf = (time: string) => parseInt(time, 10);
const allHours = 24;

/** Turns the brand's rules for bookings into the hours, the minutes and the first moment that can be booked. */
@Injectable({ providedIn: 'root' })
export class SignupSettingsService {
  /** "10,11,12". A café may be open past midnight; without hours of its own it takes bookings at any. */
  getHoursOptions(from: string | null, till: string | null): string {
    const start = from && till ? hourOf(from) : 0;
    const end = from && till ? hourOf(till) : 0;
    const count = (end - start + allHours) % allHours || allHours;
    return this.getHoursRange(count, start).join(',');
  }

  getHoursRange(count: number, start: number): string[] {
    return Array.from({ length: count }, (_, index) => twoDigits((start + index) % allHours));
  }

  /** "00,15,30,45"; empty when every minute will do. */
  getMinutesOptions(step: number | null): string {
    if (!step || step < 0) return '';
    return Array.from({ length: Math.ceil(60 / step) }, (_, index) => twoDigits(index * step)).join(',');
  }

  /**
   * The first moment on or after a day that can be booked, as "2024-05-31T15:30". While the café is open it wants to
   * know at least an hour ahead.
   */
  getNearestDate(hours: string[], minutes: string[], now: string, day: string): string {
    const [hour = 0, minute = 0] = now.split(':').map(Number);
    const [firstHour = '00'] = hours;
    const [firstMinute = '00'] = minutes;
    const anyMinute = hour < Number(firstHour) ? firstMinute : twoDigits(minute);
    const nextMinute = minutes.length ? minutes.find((option) => Number(option) >= minute) : anyMinute;
    const isOpening = hour <= Number(firstHour);
    if (isOpening && nextMinute) return `${day}T${firstHour}:${nextMinute}`;

    const nextHour = hours.find((option) => Number(option) > (nextMinute || isOpening ? hour : hour + 1));
    return nextHour
      ? `${day}T${nextHour}:${nextMinute ?? firstMinute}`
      : `${this.getNextDay(day)}T${firstHour}:${firstMinute}`;
  }

  getNextDay(day: string): string {
    const [year = 0, month = 1, date = 1] = day.split('-').map(Number);
    return formatDate(new Date(year, month - 1, date + 1), 'yyyy-MM-dd', 'en-US');
  }
}
