import { noAnimation } from '../animations/animate.ts';
import { ecom, type WidgetEventPayload } from '../bridge.ts';
import { WidgetCustomElement } from '../manager/widget-custom-element.ts';
import { WidgetsApiService } from '../manager/widgets-api-service.ts';
import { WidgetsManagerService } from '../manager/widgets-manager-service.ts';
import { WidgetsTrackService } from '../manager/widgets-track-service.ts';
import type { WidgetElementType } from '../model/element-kinds.ts';
import type { WidgetProps } from '../model/widget-props.ts';

// A second definition under one tag name throws, so a repeated load of this module must skip it.
if (!customElements.get('orvik-widget')) customElements.define('orvik-widget', WidgetCustomElement);

/** What a widget service answers for a hash. */
export type Settings = Partial<Omit<WidgetProps, 'elementsProps'>> & { elementsProps: object[] };

/**
 * The engine with a host that writes down what it hears, and a widget service that knows the given widgets and numbers
 * its showings. Time stands still until a test lets it run.
 */
export function startEngine(widgets: Record<string, Settings>, onEvent = () => {}) {
  vi.useFakeTimers({ now: 10_000 });
  document.body.replaceChildren(Object.assign(document.createElement('div'), { id: 'place' }));
  vi.stubGlobal(
    'ResizeObserver',
    class {
      observe() {}
      disconnect() {}
    },
  );
  const events: [name: string, payload: WidgetEventPayload][] = [];
  const sent: { url: string; body: Record<string, unknown> }[] = [];
  const replies: Record<string, () => object> = {
    // Counts the registrations recorded so far, the current one included: the first is answered
    // `show-1`, the second `show-2`.
    register: () => ({ widgetShowId: `show-${sent.filter(({ url }) => url.endsWith('register')).length}` }),
    ...Object.fromEntries(Object.entries(widgets).map(([hash, settings]) => [hash, () => ({ settings })])),
  };
  vi.stubGlobal('fetch', async (url: string, request?: RequestInit) => {
    if (request?.body) sent.push({ url, body: JSON.parse(String(request.body)) as Record<string, unknown> });
    // The last part of the path picks the reply, and the lookup happens only when the body is
    // read. A test can therefore change `replies` after the start. An unknown name answers `{}`.
    return { json: async () => replies[url.split('/').pop() ?? '']?.() ?? {} };
  });
  Object.assign(ecom(), {
    widgetUrl: 'https://widgets.example',
    leadsUrl: 'https://buyers.example/api/',
    processEvent: (name: string, payload: WidgetEventPayload) => {
      // Recorded before `onEvent` runs, so an event counts as heard even when `onEvent` throws.
      events.push([name, payload]);
      onEvent();
    },
    getSessionKey: () => 'session',
  });
  const host = new WidgetCustomElement();
  document.body.append(host);
  // jsdom does not fetch the stylesheet here, so its `load` event is fired by hand.
  host.elementsContainer.querySelector('link')?.dispatchEvent(new Event('load'));
  const manager = new WidgetsManagerService(new WidgetsApiService(), new WidgetsTrackService(), host);

  const root = host.elementsContainer;
  const element = (id: string | number) =>
    document.querySelector<HTMLElement>(`#d2lkz2v0-${id}`) ??
    root.querySelector<HTMLElement>(`#d2lkz2v0-${id}`)!;
  return {
    manager,
    root,
    events,
    sent,
    replies,
    element,
    names: () => events.map(([name]) => name.replace('ecom_popup_', '')),
    /** Replies arrive, animations end. */
    settle: (time = 0) => vi.advanceTimersByTimeAsync(time),
    tap: (id: string | number) => element(id).querySelector<HTMLElement>('button, div')!.click(),
    enter(id: string | number, text: string) {
      const field = element(id).querySelector<HTMLInputElement>('input, textarea')!;
      field.value = text;
      // Setting `value` from script fires no event, so the engine would not notice the text
      // without this.
      field.dispatchEvent(new Event('input'));
      return field;
    },
  };
}

/**
 * Shared by the whole spec file and not reset, so generated ids stay distinct between its tests.
 */
let count = 0;

/** An element with all that every element has. */
export const element = (props: { elementType: WidgetElementType; [field: string]: unknown }) => ({
  id: `element${++count}`,
  pageId: 'first',
  size: { width: 100, height: 40 },
  position: { left: 0, top: 0 },
  corners: { topLeft: 0, topRight: 0, bottomRight: 0, bottomLeft: 0 },
  animation: noAnimation,
  required: { use: false, message: '' },
  ...props,
});

const look = { text: 'black', background: 'white', border: 'red' };

export const button = (id: string, buttonAction: object, props: object = {}) =>
  element({
    id,
    elementType: 'button',
    title: id,
    label: `label of ${id}`,
    colors: { normal: look, hover: look, active: look },
    buttonAction,
    ...props,
  });
