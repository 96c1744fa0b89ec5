/*
 * Drives the manager with the calls a host would make and judges the outcome by the drawn
 * elements, the requests in sent and the events in names. startEngine takes the widgets' settings
 * by hash, and a hash that isn't among them stands for an unknown widget. Calls such as show and
 * embed merely start the work, so settle has to let time pass before the results are read. Its
 * figures are measured against delays in the tests and in the manager: whoever changes one has to
 * check the other.
 */
import type { WidgetProps } from '../model/widget-props.ts';
import { button, element, startEngine } from '../testing/engine.ts';

const widget = { elementsProps: [button('bye', { type: 'cancel' })] };

describe('WidgetsManagerService', () => {
  afterEach(() => vi.useRealTimers());

  it('shows a pop-up once, and again a while after it was closed', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const { manager, settle, names, tap } = startEngine({ one: widget });
    // The calls follow each other without waiting, since the second must find the first still in
    // awaited: open enters its options there before it first waits. The unknown hash passes
    // canShowWidget and then fails for want of settings, which open turns into false.
    const shown = [manager.show('one'), manager.show('one'), manager.show('unknown')];
    await settle();
    expect(await Promise.all(shown)).toEqual([true, false, false]);
    void manager.show('one');
    await settle();
    expect(names()).toEqual(['show']);

    tap('bye');
    await settle(1500);
    manager.show('one');
    // Brings the time since the tap to 1500 + 1000 = 2500 ms, past the pause of 2000. The attempt
    // at 1500 is refused and must leave nothing in names.
    await settle(1000);
    expect(names()).toEqual(['show', 'button_cancel', 'close']);
    manager.show('one');
    await settle();
    expect(names().at(-1)).toBe('show');
  });

  it('registers a showing that has no number, and goes on without one', async () => {
    const { manager, settle, events, sent, replies, root } = startEngine({ one: widget, two: widget });
    manager.show('one');
    await settle();
    expect(sent[0]?.body).toEqual({ widgetHash: 'one', widgetShowId: null, sessionKey: 'session' });
    expect(events).toEqual([['ecom_popup_show', { widget_meta: { widget_show_id: 'show-1' } }]]);

    vi.spyOn(console, 'warn').mockReturnValue();
    // An empty reply counts as a failed registration. The second widget is drawn all the same, but
    // its show event waits for a number, so events keeps one entry while root holds two widgets.
    replies['register'] = () => ({});
    manager.show('two');
    manager.show('unknown', 'show-9');
    await settle();
    expect(root.querySelectorAll('.d2lkz2v0-widget')).toHaveLength(2);
    expect(events).toHaveLength(1);
    expect(console.warn).toHaveBeenCalledWith('Widget properties are undefined');
  });

  it.each([
    { how: 'is refused at first', reply: () => ({}) },
    {
      how: 'takes long',
      reply: () => new Promise<object>((resolve) => setTimeout(resolve, 7000, { widgetShowId: 'late' })),
    },
  ])('takes over the number of its showing when that $how', async ({ reply }) => {
    const { manager, settle, events, sent, replies, tap, root } = startEngine({
      one: {
        elementsProps: [
          button('page', { type: 'page' }),
          button('next', { type: 'next', widgetHash: 'two' }),
        ],
      },
      other: widget,
    });
    const usual = replies['register']!;
    // Puts the usual reply back before answering, so that just the first request for a number is
    // refused or late.
    replies['register'] = () => {
      replies['register'] = usual;
      return reply();
    };
    void manager.show('one');
    // In the slow case the number comes at 7000 ms, so a pop-up on screen at 6000 shows that
    // drawing doesn't wait for it. The next tap happens before that number is there, and must
    // still be reported under it by 8000.
    await settle(6000);
    expect(root.querySelectorAll('.d2lkz2v0-widget')).toHaveLength(1);
    tap('page');
    await settle(2000);
    const showId = events[0]?.[1].widget_meta.widget_show_id;
    expect(showId).toBeTruthy();
    // Another showing in between makes the filter below meaningful: events must keep to their own
    // showing, not to the one opened last.
    void manager.show('other');
    await settle();
    tap('next');
    await settle();
    const ofFirst = events.filter(([, { widget_meta }]) => widget_meta.widget_show_id === showId);
    expect(ofFirst.map(([name]) => name.replace('ecom_popup_', ''))).toEqual([
      'show',
      'button_click',
      'button_click',
      'close',
    ]);
    expect(sent.at(-1)?.body).toMatchObject({ widgetHash: 'two', widgetShowId: showId });
  });

  it.each([
    { how: 'is refused', reply: () => ({}) },
    { how: 'never comes', reply: () => new Promise<object>(() => {}) },
  ])('shows a pop-up that follows another also when the number of either $how', async ({ reply }) => {
    const {
      manager,
      settle,
      sent,
      replies,
      tap,
      element: box,
    } = startEngine({
      one: { elementsProps: [button('next', { type: 'next', widgetHash: 'two' })] },
      two: widget,
    });
    replies['register'] = reply;
    vi.spyOn(console, 'warn').mockReturnValue();
    void manager.show('one');
    await settle(6000);
    tap('next');
    await settle(6000);
    expect(box('bye')).not.toBeNull();
    expect(sent.at(-1)?.body).toEqual({ widgetHash: 'two', widgetShowId: null, sessionKey: 'session' });
  });

  it('holds one widget in each place of the page, and closes it without its number', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const { manager, settle, names } = startEngine({ one: widget });
    const place = document.getElementById('place')!;
    manager.embed('one', 'place');
    manager.embed('one', 'lost');
    await settle();
    // Nobody has typed anything in the first widget, so open closes it at once and puts the new
    // one in its place. That accounts for the first "close" in names.
    manager.embed('one', 'place');
    await settle();
    expect(place.children).toHaveLength(1);
    expect(console.warn).toHaveBeenCalledWith('Container "lost" is undefined');

    manager.close('one', null);
    await settle();
    expect(place.children).toHaveLength(0);
    expect(names()).toEqual(['show', 'close', 'show', 'close']);
  });

  it('keeps the answers of two widgets apart whose elements have the same numbers', async () => {
    const stars = element({ id: 1, elementType: 'star-rating', name: 'customNumber', starsCount: 5 });
    const { manager, settle } = startEngine({
      one: { elementsProps: [stars] },
      two: { elementsProps: [stars] },
    });
    const places = [document.getElementById('place')!, document.createElement('div')];
    places[1]!.id = 'other';
    places[0]!.after(places[1]!);
    manager.embed('one', 'place');
    manager.embed('two', 'other');
    await settle();
    // Both widgets lie in one document, where equal ids or group names would let a label reach
    // into the other widget, or one answer undo the other.
    for (const place of places) place.querySelector('label')!.click();
    expect(places.map((place) => place.querySelector('input')!.checked)).toEqual([true, true]);
  });

  it('leaves a form in its place that the guest is filling in', async () => {
    const field = element({ id: 1, elementType: 'textInput' });
    const { manager, settle, enter, element: box } = startEngine({ one: { elementsProps: [field] } });
    manager.embed('one', 'place');
    await settle();
    const untouched = box(1);
    manager.embed('one', 'place');
    await settle();
    // The counter-check: an untouched form is drawn anew. Without it, the kept value below could
    // also mean that a second embed does nothing.
    expect(box(1)).not.toBe(untouched);
    enter(1, 'Долго ждали');
    manager.embed('one', 'place');
    await settle();
    expect(box(1).querySelector('input')?.value).toBe('Долго ждали');
  });

  it('closes the pop-up that lies on top, and nothing that is part of the page', async () => {
    const { manager, settle, root } = startEngine({ one: widget, two: widget });
    manager.show('one');
    manager.show('two');
    await settle();
    // Embedded last, this widget ends up last in the manager's list, and closeTopMost has to pass
    // over it by its mode.
    manager.embed('one', 'place');
    await settle();
    const left = () => [...root.querySelectorAll('.d2lkz2v0-widget')].map(({ id }) => id.split('-').pop());
    expect(manager.closeTopMost()).toBe(true);
    await settle();
    expect(left()).toEqual(['one']);
    manager.closeTopMost();
    await settle();
    expect([manager.closeTopMost(), left()]).toEqual([false, []]);
  });

  it.each([
    [true, 'ORVIK-WIDGET'],
    [false, 'INPUT'],
  ])('takes the guest from what they are writing only when it dims the page: %s', async (use, focused) => {
    const { manager, settle } = startEngine({
      one: { ...widget, overlay: { use } as WidgetProps['overlay'] },
    });
    const field = document.createElement('input');
    document.body.append(field);
    field.focus();
    manager.show('one');
    await settle();
    // When the focus lies inside a shadow tree, the document names the tree's host as its active
    // element.
    expect(document.activeElement?.tagName).toBe(focused);
  });

  it('shows nothing that was called off or replaced while its settings were on their way', async () => {
    const {
      manager,
      settle,
      root,
      element: box,
      names,
    } = startEngine({
      slow: { elementsProps: [button('slow', { type: 'cancel' })] },
      quick: { elementsProps: [button('quick', { type: 'cancel' })] },
    });
    const { fetch } = window;
    vi.stubGlobal('fetch', async (url: string, request?: RequestInit) => {
      // Holds back the settings alone, as the address for registering ends differently. They still
      // arrive within the 1000 ms below, so a missing pop-up was called off and not just late.
      if (url.endsWith('slow')) await new Promise((resolve) => setTimeout(resolve, 500));
      return fetch(url, request);
    });
    manager.embed('slow', 'place');
    manager.embed('quick', 'place');
    manager.show('slow');
    manager.close('slow');
    manager.preview('slow');
    manager.preview('quick');
    // Needed once more, because preview begins with closeAll, which also calls off the embedding
    // asked for above. What remains is one preview in root and one embedded widget, and only the
    // latter reports its "show".
    manager.embed('quick', 'place');
    await settle(1000);
    expect(box('slow')).toBeNull();
    expect(root.querySelectorAll('.d2lkz2v0-widget')).toHaveLength(1);
    expect(names()).toEqual(['show']);
  });

  it('draws a first page for its picture, as if everything could be used', async () => {
    const { manager, root, element: box, settle, names } = startEngine({});
    const elementsProps = [
      button('send', { type: 'submit' }),
      element({ id: 1, elementType: 'textInput', required: { use: true, message: '' } }),
      element({ id: 2, elementType: 'logo', logo: { url: 'logo.png' } }),
    ];
    const overlay = { use: true, color: 'red', clickable: true };
    const props = { hash: 'draft', showId: null, elementsProps, overlay } as unknown as WidgetProps;
    // The page is handed back while the widget's show is still running, hence the checks before
    // any settle.
    const page = manager.getPreviewImage(props);
    expect(page?.style.display).toBe('block');
    expect(box('send').querySelector('button')?.disabled).toBe(false);
    expect([box(2), root.querySelector('.d2lkz2v0-widget-overlay')]).toEqual([null, null]);
    await settle(1000);
    expect(root.querySelector<HTMLElement>('.d2lkz2v0-widget')?.style.zIndex).toBe('-1');
    // The picture's widget has a field of its own and isn't in the manager's list, so closeAll
    // must reach it separately.
    manager.closeAll();
    expect(page?.isConnected).toBe(false);
    expect(names()).toEqual([]);
  });

  it('keeps previews to itself', async () => {
    const { manager, settle, names, root } = startEngine({ one: widget });
    manager.preview('one');
    await settle();
    root.querySelector<HTMLElement>('.d2lkz2v0-widget__close-button')!.click();
    await settle();
    // The stylesheet's link stays in the shadow root for later widgets, so it is left out of the
    // count.
    expect(root.querySelectorAll(':not(link)')).toHaveLength(0);
    manager.preview('one');
    await settle();
    manager.closeAll();
    expect(root.querySelectorAll(':not(link)')).toHaveLength(0);
    expect(names()).toEqual([]);
  });
});
