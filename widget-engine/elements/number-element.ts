/*
 * A text field for numbers: `masked` filters what is typed, `value` reads it as a number, and
 * leaving the field rewrites it in its settled form.
 */
import { FieldElementComponent, type FieldProps } from './field-element.ts';

export interface NumberProps extends FieldProps {
  elementType: 'numInput';
  numberProps?: { min?: number; max?: number; fractional?: boolean };
}

/** Keeps to its limits as soon as the guest leaves it. */
export class NumberElementComponent extends FieldElementComponent<NumberProps> {
  protected override fill(content: HTMLElement) {
    super.fill(content);
    this.field.inputMode = 'decimal';
    this.field.addEventListener('blur', () => this.checkNumberInputProps());
  }

  protected override masked(text: string): string {
    return text.replace(/[^-\d.,]/g, '');
  }

  /** An empty field is no zero: it is still to be filled in. */
  protected override value(): number | '' {
    // "12,5" becomes 12.5. Text that is no number, such as "1-2", counts as empty, and is cleared
    // on blur.
    const number = Number(this.field.value.replace(',', '.') || NaN);
    return Number.isNaN(number) ? '' : number;
  }

  protected override problem(): string | undefined {
    return this.missing(this.value() === '');
  }

  private checkNumberInputProps() {
    const settled = this.settled(this.value());
    // Without a change nothing is reported again.
    if (this.field.value === String(settled)) return;
    this.field.value = String(settled);
    this.report(settled);
  }

  private settled(value: number | ''): number | '' {
    const { numberProps } = this.props;
    if (value === '' || !numberProps) return value;
    const { min = -Infinity, max = Infinity, fractional } = numberProps;
    // Limits come before rounding: with a maximum of 10, 25 becomes 10. `toFixed` returns text
    // like "10.000", which `Number` shortens.
    return Number(Math.max(min, Math.min(max, value)).toFixed(fractional ? 3 : 0));
  }
}
