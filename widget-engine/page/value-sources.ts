import type { ArbitraryTextProps } from '../elements/arbitrary-text-element.ts';
import type { WidgetElementType } from '../model/element-kinds.ts';
import type { WidgetDataItem, WidgetElementProps } from '../model/widget-props.ts';
import { dataId } from '../names.ts';
import { textOf } from './entered-text.ts';

const isEmpty = (value: unknown) => value == null || (value as { length?: number }).length === 0;

const whenEmpty = (own: unknown, source: unknown) => isEmpty(own) && !isEmpty(source);

/** When an element takes over what was entered in another one: what the guest has written in it stays. */
const takesOver: Partial<Record<WidgetElementType, (own: unknown, source: unknown) => boolean>> = {
  emailInput: whenEmpty,
  textInput: whenEmpty,
  phoneInput: whenEmpty,
  textArea: whenEmpty,
  datepicker: whenEmpty,
  multiselect: whenEmpty,
  timepicker: whenEmpty,
  'star-rating': (own, source) => !own && !!source,
  numInput: (own, source) => own !== source,
  'hidden-input': () => true,
};

/** With what an element begins when its page is shown again. Nothing when it stays as it is. */
export function newDefaultValue(
  props: WidgetElementProps,
  data: WidgetDataItem[],
): { value: unknown } | undefined {
  if (props.elementType === 'arbitraryText') {
    return { value: getUpdatedArbitraryTextContent(props as ArbitraryTextProps, data) };
  }
  const itemOf = (id: unknown) => data.find((item) => item.id === dataId(String(id).trim()));
  const source = props.sourceElementId != null ? itemOf(props.sourceElementId) : undefined;
  const own = itemOf(props.id);
  if (!source || !own || !takesOver[props.elementType]?.(own.value, source.value)) return undefined;
  // Phones without a country take the number alone.
  return {
    value: props.elementType === 'phoneInput' ? (source.meta ?? { phone: source.value }) : source.value,
  };
}

/** {{7}} stands for what the guest has entered in element 7. */
export function getUpdatedArbitraryTextContent({ textContent }: ArbitraryTextProps, data: WidgetDataItem[]) {
  return String(textContent ?? '').replace(/{{\s*(\d+)\s*}}/g, (_, elementId: string) =>
    textOf(elementId, data),
  );
}
