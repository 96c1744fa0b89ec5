import { formatDate } from '@angular/common';

const isoForm =
  /^(\d{4})-?(\d\d)-?(\d\d)(?:[T ](\d\d)(?::?(\d\d))?(?::?(\d\d))?(?:\.(\d+))?(Z|([+-])(\d\d):?(\d\d)?)?)?$/;

/**
 * Reads a date as the platform writes it. Without a zone it means the device's own time, so "2024-01-31" is the
 * whole of that day here and never the evening before.
 */
export function readDate(value: Date | string | number): Date {
  const iso = typeof value === 'string' && isoForm.exec(value.trim());
  return iso ? dateOf(iso) : new Date(value);
}

function dateOf([, year, month, day, hour, minute, second, fraction, zone, sign, ...offset]: string[]): Date {
  const [zoneHours, zoneMinutes] = offset.map((part) => Number(`${sign ?? ''}${part ?? 0}`));
  const parts = [
    Number(year),
    Number(month) - 1,
    Number(day),
    Number(hour ?? 0) - zoneHours,
    Number(minute ?? 0) - zoneMinutes,
    Number(second ?? 0),
    Math.round(1000 * Number(`0.${fraction ?? 0}`)),
  ] as const;
  return zone ? new Date(Date.UTC(...parts)) : new Date(...parts);
}

/** `showDate(order.date, 'dd.MM.yyyy HH:mm')`. A date that can't be read gives an empty text. */
export function showDate(value: Date | string | number | null | undefined, format: string): string {
  if (value == null || value === '') return '';
  const date = readDate(value);
  return isNaN(date.getTime()) ? '' : formatDate(date, format, 'en-US');
}
