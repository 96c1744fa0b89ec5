import { make } from '../names.ts';
import { FieldElementComponent, type FieldProps } from './field-element.ts';

export interface TextAreaProps extends FieldProps {
  elementType: 'textArea';
  /** Here the colour of the text has another name than elsewhere. */
  color?: string;
}

export class TextAreaElementComponent extends FieldElementComponent<TextAreaProps> {
  protected override field = make('textarea', 'widget-element__input', 'text-area');

  protected override setElementStyles() {
    super.setElementStyles();
    this.element.style.color = this.props.color ?? '';
  }
}
