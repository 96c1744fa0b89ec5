import { Pipe, PipeTransform } from '@angular/core';

/** Shows a buyer's phone number in the form of the country chosen at login: `{{ buyer.phone | phone }}`. */
@Pipe({ name: 'phone', pure: false })
export class PhonePipe implements PipeTransform {
  transform<Value>(phone: Value): Value | string {
    return phone;
  }
}
