import type { WidgetElementType } from './element-kinds.ts';

/** One widget, as the widget service describes it and every part of the engine reads it. */
export interface WidgetProps extends WidgetPageStyleProps {
  hash: string;
  showId: string | null;
  /** A widget without pages has one, with all elements on it. */
  pages?: WidgetPageProps[];
  /** The elements of all pages, in the order in which they are drawn. */
  elementsProps: WidgetElementProps[];
  logoEnabled?: boolean;
  /** Under which organisation the loyalty platform registers new buyers. */
  tmqOrganizationId?: string;
  closeCallback?: (hash: string, showId: string | null) => void;
  nextCallback?: (next: NextWidget) => void;
}

/** Without gaps: each page has its own style, whether it was given one or not. */
export interface CompleteWidgetProps extends WidgetProps {
  pages: (WidgetPageProps & WidgetPageStyleProps)[];
}

/** Where a widget stands and how it comes and goes. A page may have each of these for itself. */
export interface WidgetPageStyleProps {
  /** Kept between the widget and the edges of the screen. */
  margins: Sides;
  position: WidgetPosition;
  overlay: { use: boolean; color: string; clickable: boolean };
  /** "widgetElements": the elements appear one by one; anything else: the page appears as a whole. */
  animationMode: string;
  animation: WidgetAnimation;
}

export interface WidgetPageProps extends Partial<WidgetPageStyleProps> {
  id: string;
  title?: string;
}

export interface Sides {
  top: number;
  right: number;
  bottom: number;
  left: number;
}

export interface WidgetPosition {
  vertical: 'top' | 'center' | 'bottom';
  horizontal: 'left' | 'center' | 'right';
}

/** Names of animations ("none" or nothing for none), with their times in milliseconds. */
export interface WidgetAnimation {
  appearance: string;
  appearanceDuration: number;
  appearanceDelay: number;
  disappearance: string;
  disappearanceDuration: number;
  disappearanceDelay: number;
}

/** The follow-up of a widget that closes. Without a page it opens with its first one. */
export interface NextWidget {
  hash: string;
  pageId?: string;
}

/** What every element has; what only one kind reads stands with that kind. Sizes are pixels of the design. */
export interface WidgetElementProps {
  /** Unique in the widget, and without "-". */
  id: string | number;
  elementType: WidgetElementType;
  elementSubtype?: string;
  pageId: string;
  /** What the value of an input stands for. */
  name?: InputElementName;
  type?: string;
  /** What is reported of a button, a closing cross or a timer. */
  label?: string;
  required?: { use: boolean; message: string };
  size: { width: number; height: number };
  position: { left: number; top: number };
  corners: { topLeft: number; topRight: number; bottomRight: number; bottomLeft: number };
  boxShadow?: { offsetX: number; offsetY: number; blurRadius: number; spreadRadius: number; color: string };
  animation: WidgetAnimation;
  visibility?: 'visible' | 'hidden';
  hidden?: boolean;
  defaultValue?: unknown;
  /** The element whose value this one takes over when its page is shown. */
  sourceElementId?: string | number;
  tooltip?: TooltipProps;
  zIndex?: number;
  elementActionHover?: WidgetHoverAction;
}

export interface TooltipProps {
  useAsTooltip: boolean;
  /** What it explains. */
  elementId: string | number;
  position: string;
  manuallyPosition?: boolean;
  manuallyPositionValues?: { top: number; left: number };
}

export type InputElementName =
  | 'email'
  | 'phone'
  | 'login'
  | 'firstName'
  | 'secondName'
  | 'lastName'
  | 'customDate'
  | 'birthDate'
  | 'childBirthDate'
  | 'bookingDate'
  | 'callBackDate'
  | 'customText'
  | 'customNumber'
  | 'customTime'
  | 'customCheckbox'
  | 'fileData'
  | 'arrayText'
  | 'allowPersonal'
  | 'allowEmail'
  | 'allowSMS'
  | 'allowCookie';

export type WidgetButtonActionType =
  'submit' | 'submitAndPage' | 'gamificationPage' | 'link' | 'next' | 'cancel' | 'page' | 'randomPage';

export interface WidgetButtonAction {
  type: WidgetButtonActionType;
  title?: string;
  /** The follow-up of "next". */
  widgetHash?: string;
  /** Where "page" and "submitAndPage" lead, and the first page of a follow-up. */
  pageId?: string;
  /** "randomPage" takes one of them. */
  pages?: string[];
  /** An address in which {{7}} stands for what the guest has entered in element 7. */
  link?: string;
  /** The widget closes so many seconds after the page has changed. */
  closeAfter?: number;
}

export interface WidgetHoverAction {
  type: 'page' | 'next';
  /** The page of "page". Without one nothing happens. */
  endpoint?: string;
  widgetHash?: string;
  pageId?: string;
}

export interface WidgetCancelAction {
  /** "next", "page", or anything else to close. */
  type: string;
  /** The follow-up's hash, or the page. */
  next?: string;
  closeAfter?: number;
}

export interface TimerEndAction {
  type: 'next' | 'cancel' | 'page';
  widgetHash?: string;
  pageId?: string;
  /** Whether the host hears that the time is up. */
  needTrack?: boolean;
}

/** What the host changes in one element of a widget that it shows. */
export interface ElementCustomProps {
  id: string | number;
  dynamicOptions?: unknown[];
  timestamp?: number;
}

/** One value that the guest has entered, or the button that was used. */
export interface WidgetDataItem {
  id: string;
  type: string | undefined;
  value: unknown;
  /** Of phones: the country, for elements that take the value over. */
  meta?: Record<string, unknown>;
}

export type WidgetModeType =
  /** A pop-up. */
  | 'basic'
  /** Part of a page of the host. */
  | 'static'
  /** A preview for the marketer: nobody hears what happens in it. */
  | 'test'
  /** The first page, drawn out of sight to take a picture of it. */
  | 'image';
