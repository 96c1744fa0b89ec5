import type { WidgetDataItem } from '../model/widget-props.ts';
import { textOf } from '../page/entered-text.ts';

/** Puts what the guest has entered into an address: {{7}} stands for element 7, and {{ 7 }} for nothing. */
export function makeButtonLinkFromSources(template: string, data: WidgetDataItem[]): string {
  return template.replace(/{{( *)(\d+)( *)}}/g, (_, before: string, elementId: string, after: string) =>
    before || after ? '' : encodeURIComponent(textOf(elementId, data)),
  );
}
