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

  protected override value(): number {
    return Number(this.field.value.replace(',', '.')) || 0;
  }

  private checkNumberInputProps() {
    const { min = -Infinity, max = Infinity, fractional } = this.props.numberProps ?? {};
    const within = Math.max(min, Math.min(max, this.value()));
    const rounded = this.props.numberProps ? Number(within.toFixed(fractional ? 3 : 0)) : within;
    if (this.field.value === String(rounded)) return;
    this.field.value = String(rounded);
    this.report(rounded);
  }
}
