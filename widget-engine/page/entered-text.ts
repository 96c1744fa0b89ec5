import type { WidgetDataItem } from '../model/widget-props.ts';
import { dataId } from '../names.ts';

/** What the guest has entered in an element, as text: lists with commas, and nothing for what is empty, zero or off. */
export function textOf(elementId: string, data: WidgetDataItem[]): string {
  const value = data.find(({ id }) => id === dataId(elementId))?.value;
  return Array.isArray(value) ? value.join(',') : String(value || '');
}
