import type { WidgetButtonAction, WidgetElementProps, WidgetHoverAction } from './widget-props.ts';

export interface Icon {
  /** Of the icon font: "orvik-heart". */
  class: string;
  position: 'left' | 'right' | 'none';
}

export interface Border {
  size: number | string;
  color: string;
}

/** How a button looks at rest, under a pointer, or pressed. */
export interface ButtonLook {
  textColor: string;
  backgroundColor: string;
  border: Border;
  /** Stands in for label and icon. */
  imageUrl?: string;
  backgroundSize?: string;
  backgroundPosition?: { horizontal: string; vertical: string };
}

type ButtonState = 'normal' | 'hover' | 'active';

interface AnyButtonProps extends WidgetElementProps {
  /** The label, which may be formatted. */
  title: string;
  fontSize: number;
  fontWeight?: string | number;
  fontFamily?: string;
  icon?: Icon;
  hoverAnimation?: { type: string; duration: number };
  states?: Record<ButtonState, ButtonLook>;
}

export interface ButtonProps extends AnyButtonProps {
  elementType: 'button';
  buttonAction: WidgetButtonAction;
  buttonActionHover?: WidgetHoverAction;
  /** "submit" sends what is known as soon as the button's page is seen. */
  buttonActionShow?: { type: string };
  /** The looks of a button without states, which share a picture. */
  colors?: Record<ButtonState, { text: string; background: string; border: string }>;
  imageUrl?: string;
  backgroundSize?: string;
  backgroundPosition?: { horizontal: string; vertical: string };
}

/** The button that makes a buyer of the guest. */
export interface TmqButtonProps extends AnyButtonProps {
  elementType: 'tmqButton';
  buyerGroup?: { id: string | number };
  registrationChannel?: { id: string | number };
  tmqButtonActionRegistered?: WidgetButtonAction;
  tmqButtonActionExists?: WidgetButtonAction;
}
