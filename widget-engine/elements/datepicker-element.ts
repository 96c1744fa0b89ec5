import { FieldElementComponent, type FieldProps } from './field-element.ts';

export interface DatepickerProps extends FieldProps {
  elementType: 'datepicker';
  /** Day, month and year, as the date is also reported. */
  defaultValue?: string;
}

const maxDate = '3000-01-01';

/** Day-month-year from year-month-day, and back. */
const reversed = (date: string) => date.split('-').reverse().join('-');

export class DatepickerElementComponent extends FieldElementComponent<DatepickerProps> {
  protected override fill(content: HTMLElement) {
    this.field.setAttribute('type', 'date');
    this.field.setAttribute('max', maxDate);
    super.fill(content);
  }

  protected override initialText(): string {
    return reversed(this.props.defaultValue ?? '');
  }

  protected override masked(date: string): string {
    return Number(date.split('-')[0]) > 3000 ? maxDate : date;
  }

  protected override value(): string {
    return reversed(this.field.value);
  }

  /** A date has no caret. */
  protected override setCaretToEnd() {}
}
