import { Pipe, PipeTransform } from '@angular/core';
import { showDate } from './dates';

/** Shows a date in the device's own time: `{{ order.date | datex: 'dd.MM.yyyy' }}`. */
@Pipe({ name: 'datex' })
export class DatexPipe implements PipeTransform {
  transform(value: Date | string | number | null | undefined, format = 'mediumDate'): string {
    return showDate(value, format);
  }
}
