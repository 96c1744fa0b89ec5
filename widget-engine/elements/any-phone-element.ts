import { digitsOf, FieldElementComponent, incorrect, type FieldProps } from './field-element.ts';

export interface AnyPhoneProps extends FieldProps {
  defaultValue?: { phone?: string };
  /** Of the code, as long as the field holds nothing else. */
  maskColor?: string;
}

/** Within Russia a number begins with 8: whoever types that too, behind the code that stands there, gets rid of it. */
export const phoneDigits = (text: string) => digitsOf(text).replace(/^789/, '79');

/** A phone number, whose form stands in the field before the guest writes. */
export abstract class AnyPhoneElementComponent<
  Props extends AnyPhoneProps,
> extends FieldElementComponent<Props> {
  protected abstract isComplete(): boolean;

  /** Half a number is none. */
  override get text(): string {
    return this.isComplete() ? this.field.value : '';
  }

  protected override fill(content: HTMLElement) {
    this.field.setAttribute('type', 'tel');
    super.fill(content);
    this.field.addEventListener('click', () => this.setCaretToEnd());
  }

  /** A whole number that is put in at once, code and all, doesn't go behind the code that stands there. */
  protected override onInput(event?: Event) {
    const { data } = (event ?? {}) as InputEvent;
    if (data && digitsOf(data).length > 10) this.field.value = data;
    super.onInput();
  }

  protected override initialText(): string {
    return this.masked(this.firstValue());
  }

  protected override firstValue(): string {
    return this.props.defaultValue?.phone ?? '';
  }

  protected override problem(): string | undefined {
    if (this.isUntouched()) return this.missing(true);
    return this.isComplete() ? undefined : incorrect;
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
    const { maskColor, placeholderColor, textColor = '' } = this.props;
    this.element.style.color = (this.isUntouched() && (maskColor ?? placeholderColor)) || textColor;
  }

  private isUntouched(): boolean {
    return this.field.value === this.masked('');
  }
}
