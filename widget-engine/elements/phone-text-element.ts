import { AnyPhoneElementComponent, phoneDigits, type AnyPhoneProps } from './any-phone-element.ts';
import { digitsOf } from './field-element.ts';

export interface PhoneTextProps extends AnyPhoneProps {
  elementType: 'phoneInput';
}

/** A Russian phone number: "+7 (999) 123 - 45 - 67". */
export class PhoneTextElementComponent extends AnyPhoneElementComponent<PhoneTextProps> {
  protected override masked(text: string): string {
    // Whoever writes over the code begins with the number itself.
    const digits = phoneDigits(text).replace(/^9/, '79').slice(0, 11) || '7';
    const places = (from: number, to: number) => digits.padEnd(11, '_').slice(from, to);
    return `+${places(0, 1)} (${places(1, 4)}) ${places(4, 7)} - ${places(7, 9)} - ${places(9, 11)}`;
  }

  /** Half a number is none. */
  protected override value(): string {
    return this.isComplete() ? digitsOf(this.field.value) : '';
  }

  protected isComplete(): boolean {
    return digitsOf(this.field.value).length === 11;
  }
}
