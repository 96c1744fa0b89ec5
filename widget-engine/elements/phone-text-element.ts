import { digitsOf, FieldElementComponent, incorrect, type FieldProps } from './field-element.ts';

export interface PhoneTextProps extends FieldProps {
  elementType: 'phoneInput';
  defaultValue?: { phone?: string };
}

/** A Russian phone number: "+7 (999) 123 - 45 - 67". */
export class PhoneTextElementComponent extends FieldElementComponent<PhoneTextProps> {
  protected override fill(content: HTMLElement) {
    super.fill(content);
    this.field.setAttribute('type', 'tel');
    this.field.addEventListener('click', () => this.setCaretToEnd());
  }

  protected override initialText(): string {
    return this.masked(this.firstValue());
  }

  protected override firstValue(): string {
    return this.props.defaultValue?.phone ?? '';
  }

  protected override masked(text: string): string {
    const digits = digitsOf(text).slice(0, 11) || '7';
    const place = (from: number, to: number) => digits.padEnd(11, '_').slice(from, to);
    return `+${place(0, 1)} (${place(1, 4)}) ${place(4, 7)} - ${place(7, 9)} - ${place(9, 11)}`;
  }

  /** Half a number is none. */
  protected override value(): string {
    const digits = digitsOf(this.field.value);
    return digits.length === 11 ? digits : '';
  }

  protected override problem(): string | undefined {
    const isUntouched = this.field.value === this.masked('');
    return isUntouched ? this.missing(true) : this.value() ? undefined : incorrect;
  }

  protected override setElementStyles() {
    super.setElementStyles();
    this.showWhetherFilled();
  }

  protected override write(text: string) {
    super.write(text);
    this.showWhetherFilled();
  }

  private showWhetherFilled() {
    const { placeholderColor, textColor } = this.props;
    const isUntouched = this.field.value === this.masked('');
    this.element.style.color = (isUntouched && placeholderColor) || (textColor ?? '');
  }
}
