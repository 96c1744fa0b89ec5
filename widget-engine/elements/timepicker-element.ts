/*
 * Takes a clock time through a mask of four digits, "__:__". The seconds are cut off for display
 * and put back as ":00" in the value, which stays empty until all four digits are there.
 */
import { digitsOf, FieldElementComponent, incorrect, type FieldProps } from './field-element.ts';

export interface TimepickerProps extends FieldProps {
  elementType: 'timepicker';
  defaultValue?: string;
}

const empty = '__:__';

/** Which digit may stand in each place, given those before it. */
const fits = [/^[0-2]/, /^([01]\d|2[0-3])/, /^..[0-5]/, /^..[0-5]\d/];

export class TimepickerElementComponent extends FieldElementComponent<TimepickerProps> {
  protected override fill(content: HTMLElement) {
    super.fill(content);
    this.field.inputMode = 'numeric';
    this.field.addEventListener('click', () => this.setCaretToEnd());
  }

  protected override firstValue(): string {
    const { defaultValue } = this.props;
    return defaultValue && defaultValue !== empty ? defaultValue : '';
  }

  /** Without the seconds. */
  protected override initialText(): string {
    // "09:30:00" becomes "09:30"; without a default the join gives an empty string, and the bare
    // mask is shown.
    return this.firstValue().split(':').slice(0, 2).join(':') || empty;
  }

  protected override masked(text: string): string {
    const digits = digitsOf(text).slice(0, 4);
    const last = digits.length - 1;
    // Only the last digit is tested, and dropped if it doesn't fit its place: "25" fails the
    // second pattern and is shown as "2_:__". Without digits there is nothing to test.
    const fitting = last < 0 || fits[last]?.test(digits) ? digits : digits.slice(0, last);
    const places = fitting.padEnd(4, '_');
    return `${places.slice(0, 2)}:${places.slice(2)}`;
  }

  protected override value(): string {
    return this.isComplete ? `${this.field.value}:00` : '';
  }

  protected override problem(): string | undefined {
    if (this.isComplete) return undefined;
    // An untouched mask counts as missing, a half-filled one such as "12:3_" as incorrect.
    return this.field.value === empty ? this.missing(true) : incorrect;
  }

  private get isComplete(): boolean {
    return /^\d\d:\d\d$/.test(this.field.value);
  }
}
