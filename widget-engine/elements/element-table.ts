/*
 * Finds the class that draws an element from its type and subtype. Two tables serve this: one has
 * a row for each type, the other holds the combinations of type and subtype that need a class of
 * their own. The second is asked first, and the first is what remains when it has no answer.
 * Whoever calls componentOf gets a class to construct, or undefined, and must be ready for both.
 */
import type { WidgetElementType } from '../model/element-kinds.ts';
import type { WidgetElementProps } from '../model/widget-props.ts';
import { ArbitraryTextElementComponent } from './arbitrary-text-element.ts';
import { ButtonElementComponent } from './button-element.ts';
import { CancelElementComponent } from './cancel-element.ts';
import { CheckboxElementComponent } from './checkbox-element.ts';
import { CheckboxGroupElementComponent } from './checkbox-group-element.ts';
import { DatepickerElementComponent } from './datepicker-element.ts';
import { FileElementComponent } from './file-element.ts';
import { HiddenInputElementComponent } from './hidden-input-element.ts';
import { HTMLInputElementComponent } from './html-element.ts';
import { ImgMultiselectElementComponent } from './img-multiselect-element.ts';
import { LinkElementComponent } from './link-element.ts';
import { LogoElementComponent } from './logo-element.ts';
import { MultiselectElementComponent } from './multiselect-element.ts';
import { NumberElementComponent } from './number-element.ts';
import { PhoneElementComponent } from './phone-element.ts';
import { PhoneTextElementComponent } from './phone-text-element.ts';
import { ProgressbarElementComponent } from './progressbar-element.ts';
import { RadioBtnElementComponent } from './radio-element.ts';
import { RectangleElementComponent } from './rectangle-element.ts';
import { SocialsPostElementComponent } from './socials-post-element.ts';
import { StarRatingElementComponent } from './star-rating-element.ts';
import { TextAreaElementComponent } from './text-area-element.ts';
import { TextElementComponent } from './text-element.ts';
import { TimepickerElementComponent } from './timepicker-element.ts';
import { TimerElementComponent } from './timer-element.ts';
import { TmqButtonElementComponent } from './tmq-button-element.ts';
import { VideoElementComponent } from './video-element.ts';
import type { ElementPage, WidgetElementComponent } from './widget-element-component.ts';

/**
 * The tables use never for the props because a parameter of type never accepts classes with quite
 * different props side by side. In return nothing can be constructed straight from a table; the
 * cast in componentOf makes that possible.
 */
type ElementClass<Props> = new (props: Props, index: number, page: ElementPage) => WidgetElementComponent;

/** Every kind of element that a widget can hold. Nothing: the kind exists in its variants only. */
const elements: Record<WidgetElementType, ElementClass<never> | undefined> = {
  arbitraryText: ArbitraryTextElementComponent,
  button: ButtonElementComponent,
  checkbox: CheckboxElementComponent,
  close: CancelElementComponent,
  datepicker: DatepickerElementComponent,
  emailInput: TextElementComponent,
  fileInput: FileElementComponent,
  'hidden-input': HiddenInputElementComponent,
  'html-input': HTMLInputElementComponent,
  imgMultiselect: ImgMultiselectElementComponent,
  link: LinkElementComponent,
  logo: LogoElementComponent,
  multiselect: MultiselectElementComponent,
  numInput: NumberElementComponent,
  phoneInput: PhoneTextElementComponent,
  progressbar: ProgressbarElementComponent,
  radioBtn: RadioBtnElementComponent,
  rectangle: RectangleElementComponent,
  socials: undefined,
  'star-rating': StarRatingElementComponent,
  textArea: TextAreaElementComponent,
  textInput: TextElementComponent,
  timepicker: TimepickerElementComponent,
  timer: TimerElementComponent,
  tmqButton: TmqButtonElementComponent,
  video: VideoElementComponent,
};

/**
 * The keys are type and subtype with a colon between them. They are plain strings, so the compiler
 * doesn't notice a misspelt one: that variant would silently fall back to the class of its type.
 * In the table of types, by contrast, a lacking or unknown key is a type error.
 */
const variants: Partial<Record<string, ElementClass<never>>> = {
  'checkbox:checkboxGroup': CheckboxGroupElementComponent,
  'phoneInput:homeland': PhoneElementComponent,
  'phoneInput:international': PhoneElementComponent,
  'socials:facebookPost': SocialsPostElementComponent,
  'socials:vimeoPost': SocialsPostElementComponent,
  'socials:youtubePost': SocialsPostElementComponent,
};

/** Each class is only given settings of its own kind: the table sees to that, the types can't. */
export function componentOf({ elementType, elementSubtype }: WidgetElementProps) {
  // Without a subtype the key ends in "undefined": "phoneInput:undefined" isn't listed, so the
  // plain phoneInput class is taken, whereas "phoneInput:homeland" gives PhoneElementComponent.
  const variant = variants[`${elementType}:${elementSubtype}`];
  // Undefined comes out for "socials" with a subtype that isn't listed, since that type has no
  // class of its own.
  return (variant ?? elements[elementType]) as ElementClass<WidgetElementProps> | undefined;
}
