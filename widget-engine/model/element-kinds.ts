/** All kinds of element, as the widget service names them. */
export const AVAILABLE_ELEMENTS = [
  'logo',
  'textInput',
  'emailInput',
  'numInput',
  'button',
  'rectangle',
  'arbitraryText',
  'close',
  'multiselect',
  'datepicker',
  'timepicker',
  'star-rating',
  'timer',
  'phoneInput',
  'checkbox',
  'radioBtn',
  'hidden-input',
  'textArea',
  'link',
  'video',
  'html-input',
  'fileInput',
  'progressbar',
  'imgMultiselect',
  'tmqButton',
  'socials',
] as const;

export type WidgetElementType = (typeof AVAILABLE_ELEMENTS)[number];

/** They take no room on their page, and appear with it without an animation of their own. */
export const NO_SIZE_ELEMENTS: readonly WidgetElementType[] = ['hidden-input', 'html-input'];
