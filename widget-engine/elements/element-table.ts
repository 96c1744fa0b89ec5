import type { WidgetElementType } from '../model/element-kinds.ts';
import type { WidgetElementProps } from '../model/widget-props.ts';
import { ArbitraryTextElementComponent } from './arbitrary-text-element.ts';
import { ButtonElementComponent } from './button-element.ts';
import { CancelElementComponent } from './cancel-element.ts';
import { LinkElementComponent } from './link-element.ts';
import { LogoElementComponent } from './logo-element.ts';
import { NumberElementComponent } from './number-element.ts';
import { PhoneTextElementComponent } from './phone-text-element.ts';
import { RectangleElementComponent } from './rectangle-element.ts';
import { TextAreaElementComponent } from './text-area-element.ts';
import { TextElementComponent } from './text-element.ts';
import { TmqButtonElementComponent } from './tmq-button-element.ts';
import type { ElementPage, WidgetElementComponent } from './widget-element-component.ts';

type ElementClass = new (props: never, index: number, page: ElementPage) => WidgetElementComponent;

/** Every kind of element that a widget can hold; a variant of a kind stands behind a colon. */
const elements: Partial<Record<WidgetElementType | `${WidgetElementType}:${string}`, ElementClass>> = {
  arbitraryText: ArbitraryTextElementComponent,
  button: ButtonElementComponent,
  close: CancelElementComponent,
  emailInput: TextElementComponent,
  link: LinkElementComponent,
  logo: LogoElementComponent,
  numInput: NumberElementComponent,
  phoneInput: PhoneTextElementComponent,
  rectangle: RectangleElementComponent,
  textArea: TextAreaElementComponent,
  textInput: TextElementComponent,
  tmqButton: TmqButtonElementComponent,
};

export function componentOf({ elementType, elementSubtype }: WidgetElementProps) {
  const component = elements[`${elementType}:${elementSubtype}`] ?? elements[elementType];
  if (!component) console.warn(`Element of type "${elementType}" is not implemented`);
  return component as
    | (new (...options: ConstructorParameters<typeof WidgetElementComponent>) => WidgetElementComponent)
    | undefined;
}
