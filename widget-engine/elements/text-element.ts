/*
 * Handles single-line text and e-mail fields in one component, with elementType deciding the
 * native input type and the check.
 */
import { FieldElementComponent, incorrect, type FieldProps } from './field-element.ts';

export interface TextProps extends FieldProps {
  elementType: 'textInput' | 'emailInput';
}

/** One line of text, or an e-mail address. */
export class TextElementComponent extends FieldElementComponent<TextProps> {
  protected override fill(content: HTMLElement) {
    super.fill(content);
    this.field.setAttribute('type', this.isEmail ? 'email' : 'text');
  }

  protected override problem(): string | undefined {
    const text = this.field.value;
    return this.isEmail && text && !/^.+@.+\..+$/.test(text) ? incorrect : this.missing(!text);
  }

  private get isEmail(): boolean {
    return this.props.elementType === 'emailInput';
  }
}
