/*
 * Builds a text field and keeps its content in form while the guest writes. Each input event runs
 * through masked, write and report, in this order, and leaving the field validates it. Subclasses
 * change single steps: the text shown at first, the mask, the value reported or the check. The
 * first value is reported by the base class once the field is built.
 */
import type { Icon } from '../model/button-props.ts';
import type { Sides, WidgetDataItem } from '../model/widget-props.ts';
import { make, named, px } from '../names.ts';
import { InputElementComponent, type InputProps } from './input-element.ts';
import { makeIcon, setLook, type TextLook } from './look.ts';

export interface FieldProps extends InputProps, TextLook {
  border?: InputProps['border'];
  placeholder?: string;
  placeholderColor?: string;
  paddingsProps?: Sides;
  icon?: Icon;
}

export const incorrect = 'Некорректное значение';

/** A field to write in, with an icon where there is one. */
export abstract class FieldElementComponent<
  Props extends FieldProps = FieldProps,
> extends InputElementComponent<Props> {
  /**
   * A subclass may put in another field, such as a textarea, but before fill runs, which sets up
   * and appends the one it finds.
   */
  protected field: HTMLInputElement | HTMLTextAreaElement = make('input', 'widget-element__input');

  override getElementInput() {
    return this.field;
  }

  /** What the guest has written. */
  get text(): string {
    return this.field.value;
  }

  /** What is reported of the text in the field. */
  protected value(): unknown {
    return this.field.value;
  }

  protected meta(): WidgetDataItem['meta'] {
    return undefined;
  }

  /** Brings what the guest has written into the form of the field. */
  protected masked(text: string): string {
    return text;
  }

  protected firstValue(): unknown {
    return this.props.defaultValue ?? '';
  }

  protected initialText(): string {
    // What the field shows, while firstValue is what gets reported. They can differ: a date picker
    // reports "31-12-2024" and shows "2024-12-31".
    return String(this.props.defaultValue ?? '');
  }

  protected problem(): string | undefined {
    return this.missing(!this.field.value);
  }

  protected override fill(content: HTMLElement) {
    const { name = '', placeholder = '', paddingsProps, icon, label } = this.props;
    // The 2 on each side holds only where no paddings are given at all; a single side that is
    // lacking isn't filled in.
    const { top, right, bottom, left } = paddingsProps ?? { top: 2, right: 2, bottom: 2, left: 2 };
    this.field.id = this.inputId;
    this.field.name = name;
    this.field.placeholder = placeholder;
    this.field.ariaLabel = label || placeholder || null;
    this.field.value = this.initialText();
    this.field.style.padding = [top, right, bottom, left].map(px).join(' ');
    const wrapper = make('div', 'input__wrapper');
    const glyph = makeIcon(icon, 'input__icon', `input__icon_${icon?.position}`);
    if (glyph) this.field.classList.add(named(`input__${icon?.position}`));
    wrapper.append(...(glyph ? [glyph] : []), this.field);
    content.append(wrapper);
    this.field.addEventListener('input', (event) => this.onInput(event));
    this.field.addEventListener('blur', () => this.validateInput());
  }

  protected override setElementStyles() {
    super.setElementStyles();
    setLook(this.element, this.props);
    this.element.style.setProperty('--placeholder-color', this.props.placeholderColor ?? 'inherit');
  }

  protected onInput(_event?: Event) {
    // The masked text must be in the field before the report, because value reads it from there.
    this.write(this.masked(this.field.value));
    this.report(this.value(), this.meta());
  }

  /** The caret then stands behind the last digit, where the next one belongs. */
  protected write(text: string) {
    // Text that the mask leaves as it is keeps the caret in place; otherwise each key typed in the
    // middle would send it to the end.
    if (text === this.field.value) return;
    this.field.value = text;
    this.setCaretToEnd();
  }

  protected setCaretToEnd() {
    // In "+7 (912) ___" the match is "+7 (912", so the caret goes to 7. Without a digit it goes to
    // the first "_", or else to the end.
    const end = /^.*\d/.exec(this.field.value)?.[0].length ?? this.field.value.search(/_|$/);
    this.field.setSelectionRange(end, end);
  }
}

export const digitsOf = (text: unknown) => String(text ?? '').replace(/\D/g, '');
