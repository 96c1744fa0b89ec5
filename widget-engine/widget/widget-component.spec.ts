/*
 * Drives the engine from `show` to `close` and judges it from outside, by the events the host
 * hears, the requests sent and the elements left in the DOM. Many tests start with `open`, which
 * shows widget `one`, lets a second pass and empties the event list, so their expectations begin
 * after the showing. Those that care about the showing itself, or step in before it is complete,
 * call `startEngine` directly. Time moves only through `settle`: taps without one between them
 * happen at the same instant.
 */
import { noAnimation } from '../animations/animate.ts';
import { button, element, startEngine } from '../testing/engine.ts';

const email = {
  id: 7,
  elementType: 'emailInput',
  name: 'email',
  required: { use: true, message: 'Нужна почта' },
} as const;
/**
 * `empty` is listed but gets no elements in these tests, and must be treated like `lost` or
 * `nowhere`, which are not listed at all.
 */
const pages = [{ id: 'first' }, { id: 'second' }, { id: 'empty' }];

/**
 * Opens `one` with the given elements on top of the shared pages. `two` serves as a follow-up
 * widget, and `empty` has no elements but shares the extra settings, such as the overlay.
 */
async function open(elementsProps: object[], more: object = {}) {
  const engine = startEngine({
    one: { pages, elementsProps, ...more },
    two: { elementsProps: [button('again', { type: 'cancel' })] },
    empty: { elementsProps: [], ...more },
  });
  // The last argument names the game and its page, which is how `gamificationPage` reaches
  // `second` although its action names no page.
  engine.manager.show('one', 'show-7', { gamification_id: 'game', id: 'second' });
  await engine.settle(1000);
  // Emptied in place, because `names` reads this very array.
  engine.events.length = 0;
  return engine;
}

describe('WidgetComponent', () => {
  // The Vitest configuration takes back stubbed globals but not fake timers, so these are undone
  // here.
  afterEach(() => vi.useRealTimers());

  it('sends what was entered once it is right, and closes', async () => {
    const {
      element: box,
      enter,
      tap,
      settle,
      events,
      root,
    } = await open([
      element(email),
      element({ id: 8, elementType: 'textArea', name: 'customText', defaultValue: 'Привет' }),
      button('info', { type: 'page', pageId: 'nowhere' }),
      button('send', { type: 'submit' }),
    ]);
    // The field is still empty at the first tap and holds an incomplete address at the second.
    // `submit` validates before it reports the click, so the host hears nothing of either.
    tap('send');
    enter(7, 'a@b');
    tap('send');
    expect(events).toEqual([]);
    expect(box(7).textContent).toContain('Некорректное значение');

    enter(7, 'a@b.c');
    // `page` needs no valid form, and a missing target leaves the guest where they are. The click
    // is reported all the same and remembered: it turns up again in the later submit.
    tap('info');
    tap('send');
    await settle();
    // The text area was not touched, yet its default value is sent too. In the submit, field
    // values come first and then the clicks in the order of the taps.
    const data = [
      { type: 'email', id: 'orvik_7', value: 'a@b.c' },
      { type: 'customText', id: 'orvik_8', value: 'Привет' },
    ];
    const clickOn = (id: string) => ({ type: 'button', id: `orvik_${id}`, value: `label of ${id}` });
    const widget_meta = { widget_show_id: 'show-7' };
    expect(events).toEqual([
      ['ecom_popup_button_click', { widget_meta, widget_data: [clickOn('info')] }],
      ['ecom_popup_button_click', { widget_meta, widget_data: [clickOn('send')] }],
      ['ecom_popup_submit', { widget_meta, widget_data: [...data, clickOn('info'), clickOn('send')] }],
      ['ecom_popup_close', { widget_meta }],
    ]);
    expect(root.querySelector('.d2lkz2v0-widget')).toBeNull();
  });

  // `heard` holds what follows the showing, and an undefined `page` means that the widget has
  // gone. A missing or empty target still reports the click but turns no page. `randomPage`
  // without pages returns before it reports anything, and with a single page its choice is
  // certain.
  it.each([
    {
      action: { type: 'submitAndPage', pageId: 'second' },
      heard: ['button_click', 'submit'],
      page: 'second',
    },
    { action: { type: 'gamificationPage' }, heard: ['button_click', 'submit'], page: 'second' },
    { action: { type: 'page', pageId: 'second' }, heard: ['button_click'], page: 'second' },
    { action: { type: 'page', pageId: 'lost' }, heard: ['button_click'], page: 'first' },
    { action: { type: 'page', pageId: 'empty' }, heard: ['button_click'], page: 'first' },
    { action: { type: 'randomPage', pages: ['second'] }, heard: ['button_click'], page: 'second' },
    { action: { type: 'randomPage', pages: [] }, heard: [], page: 'first' },
    { action: { type: 'cancel' }, heard: ['button_cancel', 'close'], page: undefined },
  ])('$action leads to the page $page', async ({ action, heard, page }) => {
    const {
      tap,
      settle,
      names,
      element: box,
    } = await open([
      button('go', action),
      element({ id: 'there', elementType: 'arbitraryText', textContent: 'Там', pageId: 'second' }),
    ]);
    tap('go');
    await settle();
    expect(names()).toEqual(heard);
    // After closing, the element may no longer be found. The optional chain then yields
    // `undefined`, which counts as not seen, so `cancel` gives false twice.
    const isSeen = (id: string) =>
      box(id)?.closest<HTMLElement>('[class$=wrapper]')?.style.display === 'block';
    expect([isSeen('go'), isSeen('there')]).toEqual([page === 'first', page === 'second']);
  });

  it('has the host open addresses with what was entered, and none that runs code', async () => {
    const opened: (string | null)[] = [];
    const { enter, tap, settle, names } = await open([
      element({ id: 12, elementType: 'textInput', name: 'customText' }),
      button('go', { type: 'link', link: 'https://cafe.example/{{12}}/{{ 12 }}?{{x}}' }),
      button('attack', { type: 'link', link: 'javascript:alert({{12}})' }),
      button('menu', { type: 'link', link: '#/menu' }),
    ]);
    const host = (event: Event) => {
      // For a listener on the document, `event.target` would name the host of a shadow tree. The
      // first entry of the path is the link that was really clicked.
      const [target] = event.composedPath() as Element[];
      if (target?.matches('a.outside-link[target=_blank]')) opened.push(target.getAttribute('href'));
      // Keeps jsdom from trying to follow the link.
      event.preventDefault();
    };
    document.addEventListener('click', host, { capture: true });
    enter(12, 'a b');
    tap('go');
    tap('attack');
    await settle();
    expect(names()).not.toContain('close');
    // The pop-up would lie over that page.
    tap('menu');
    await settle();
    expect(names().at(-1)).toBe('close');
    // `{{12}}` becomes the encoded `a%20b`, `{{ 12 }}` with its spaces becomes nothing, and
    // `{{x}}` stays because it holds no number. The `javascript:` link has left no entry.
    expect(opened).toEqual(['https://cafe.example/a%20b/?{{x}}', '#/menu']);
    // The document is shared by the tests of this file, so the listener would go on collecting
    // clicks. It is found again only with the same `capture` value.
    document.removeEventListener('click', host, { capture: true });
  });

  it('closes once, however often it is asked, and lets its follow-up name the showing before', async () => {
    const { tap, settle, names, sent } = await open([
      button('next', { type: 'next', widgetHash: 'two' }),
      element({ id: 'x', elementType: 'close', icon: '02-cancel', iconColor: 'red', iconSize: 9 }),
    ]);
    // Both taps fall into one instant. The cross still reports its cancel, but the closing already
    // under way keeps its follow-up: one `close` is heard, and `two` comes next.
    tap('next');
    tap('x');
    await settle();
    expect(names()).toEqual(['button_click', 'button_cancel', 'close']);
    await settle(1000);
    // The one request with a body registers the follow-up. It carries `show-7`, the showing that
    // led to it, and goes out although the cross was tapped as well.
    expect(sent).toEqual([
      {
        url: 'https://widgets.example/register',
        body: { widgetHash: 'two', widgetShowId: 'show-7', sessionKey: '' },
      },
    ]);
    expect(names().at(-1)).toBe('show');
  });

  it('a button waits for its own page only', async () => {
    const {
      element: box,
      tap,
      settle,
    } = await open([
      element(email),
      button('skip', { type: 'page', pageId: 'second' }),
      button('send', { type: 'submit' }, { pageId: 'second' }),
    ]);
    const isDisabled = () => box('send').querySelector('button')!.disabled;
    // The empty required email on the first page holds back `send` on the second. After `skip`,
    // which does not validate, the second page is current and has no required field of its own.
    expect(isDisabled()).toBe(true);
    tap('skip');
    await settle();
    expect(isDisabled()).toBe(false);
  });

  it('leaves at once, also while some of it is still to come', async () => {
    // With a delay of 5000 ms, `late` has not begun to appear when `bye` is tapped after 100 ms.
    const animation = { ...noAnimation, appearance: 'fade', appearanceDelay: 5000, disappearance: 'fade' };
    const elementsProps = [
      button('bye', { type: 'cancel' }),
      button('late', { type: 'cancel' }, { animation }),
    ];
    const engine = startEngine({ one: { animationMode: 'widgetElements', elementsProps } });
    const settled = vi.fn();
    void engine.manager.show('one', 'show-1').then(settled);
    await engine.settle(100);
    engine.tap('bye');
    expect(engine.element('late').style.display).toBe('none');
    await engine.settle(10);
    expect(engine.root.querySelector('.d2lkz2v0-widget')).toBeNull();
    // The promise of `show` resolves with `true` even though one element never got to appear.
    expect(settled).toHaveBeenCalledWith(true);
    // Runs well past the delay of 5000 ms: the cancelled appearance must bring nothing back and
    // add no event. `show` stands after `button_cancel` because the showing had not been reported
    // yet when the tap came.
    await engine.settle(10_000);
    expect(engine.names()).toEqual(['button_cancel', 'show', 'close']);
  });

  it('sends once, however quickly the button is tapped', async () => {
    const animation = { ...noAnimation, appearance: 'fade', appearanceDuration: 250 };
    const engine = startEngine({ one: { animation, elementsProps: [button('send', { type: 'submit' })] } });
    engine.manager.show('one', 'show-1');
    await engine.settle(100);
    engine.tap('send');
    // Checked on the property and not by a second tap, since a `click()` from script gets through
    // to an inert element. It has to be set as soon as the tap is handled, in the middle of the
    // 250 ms appearance.
    expect(engine.element('send').closest<HTMLElement>('[class$=wrapper]')?.inert).toBe(true);
    await engine.settle(1000);
    expect(engine.names()).toEqual(['button_click', 'submit', 'show', 'close']);
  });

  it('closes when it is asked to while it turns a page', async () => {
    const animation = { ...noAnimation, disappearance: 'fade', disappearanceDuration: 200 };
    const { manager, tap, settle, names, root } = await open(
      [
        button('go', { type: 'page', pageId: 'second' }),
        button('bye', { type: 'cancel' }, { pageId: 'second' }),
      ],
      { animation },
    );
    tap('go');
    // Half of the 200 ms in which the first page disappears, so the request to close meets an
    // unfinished page turn. It must neither get lost nor let the second page come up afterwards.
    await settle(100);
    manager.close('one', 'show-7');
    await settle(1000);
    expect(names()).toEqual(['button_click', 'close']);
    expect(root.querySelector('.d2lkz2v0-widget')).toBeNull();
  });

  it('does not leave for a timer of a page that leaves itself', async () => {
    const animation = { ...noAnimation, disappearance: 'fade', disappearanceDuration: 1500 };
    // The clock starts at 10 000 and `open` moves it to 11 000. The first page then takes 1500 ms
    // to disappear, until 12 500, so the timer's end at 12 000 falls into the middle of that. Its
    // cancel must not close the widget, and despite `needTrack` nothing is reported.
    const timer = { type: 'inTime', value: 10_000 + 2000 };
    const {
      tap,
      settle,
      names,
      element: box,
    } = await open(
      [
        button('go', { type: 'page', pageId: 'second' }),
        element({ elementType: 'timer', timestamp: timer, actionOnEnd: { type: 'cancel', needTrack: true } }),
        button('there', { type: 'cancel' }, { pageId: 'second' }),
      ],
      { animation },
    );
    tap('go');
    await settle(3000);
    expect(names()).toEqual(['button_click']);
    expect(box('there').style.display).toBe('block');
  });

  it('counts a timer as what was used last once its time is up, also when nothing follows', async () => {
    // The star leads to a missing page, so tapping it reports something without ending the widget.
    const starActions = [{ star: 1, actionType: 'page', pageId: 'lost' }];
    const {
      element: box,
      settle,
      events,
    } = await open([
      element({ id: 5, elementType: 'timer', label: 'Акция', timestamp: { type: 'inTime', value: 12_000 } }),
      element({ id: 6, elementType: 'star-rating', starsCount: 1, starActions }),
    ]);
    // Takes the clock from 11 000 to 13 000, past the timer's end at 12 000. The timer has no
    // `actionOnEnd`, but the first event heard must still carry its label.
    await settle(2000);
    box(6).querySelector('input')!.click();
    expect(events[0]?.[1].widget_data).toEqual([{ type: 'timer', id: 'orvik_5', value: 'Акция' }]);
  });

  it('goes on without what the service has left out, and never locks the guest out', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const overlay = { use: true, color: 'black', clickable: false };
    const {
      element: box,
      tap,
      settle,
      root,
      manager,
      names,
    } = await open(
      [
        element({ id: 'text', elementType: 'arbitraryText', textContent: null }),
        element({
          id: 'size',
          elementType: 'arbitraryText',
          textContent: 5,
          fontFamily: null,
          size: { width: '50', height: null },
        }),
        element({ id: 'timer', elementType: 'timer', timestamp: null, pageId: 'second' }),
        element({ id: 'video', elementType: 'video', video: { link: null }, pageId: 'second' }),
        button('go', { type: 'page', pageId: 'second' }),
        element({
          id: 'bye',
          elementType: 'close',
          cancelAction: { type: 'page', next: 'lost' },
          pageId: 'second',
        }),
      ],
      { overlay, margins: { top: null }, animation: { appearance: '' } },
    );
    // A number serves as text, and a width given as the string `50` is read as pixels. The missing
    // height, margin and font do not keep the page from being shown.
    expect([box('size').textContent, box('size').style.width]).toEqual(['5', '50px']);
    expect(box('size').closest<HTMLElement>('[class$=wrapper]')?.style.display).toBe('block');
    tap('go');
    await settle(10);
    // The cross should lead to `lost`. As `hasPage` denies that page, `runCancelAction` falls
    // through to closing, and the guest gets out.
    tap('bye');
    await settle(10);
    // The stylesheet link stays in the container for the next widget, so it is left out of the
    // count.
    expect(root.querySelectorAll(':not(link)')).toHaveLength(0);

    // A widget without elements would put up nothing but its overlay, which does not react to
    // taps. It must not come up at all, so the last event is still the `close` of the widget
    // before.
    manager.show('empty', 'show-8');
    await settle(1000);
    expect(root.querySelectorAll(':not(link)')).toHaveLength(0);
    expect(names().at(-1)).toBe('close');
  });

  // Each case is the one element of its widget and gives the guest nothing to look at. Together
  // with an overlay that ignores taps, showing it would block the page for no reason.
  it.each<[what: string, props: Parameters<typeof element>[0]]>([
    ['a hidden value', { elementType: 'hidden-input', hiddenInput: 'autumn' }],
    [
      'an explanation of nothing',
      { elementType: 'arbitraryText', textContent: '?', tooltip: { useAsTooltip: true } },
    ],
    ['a video of nobody', { elementType: 'video', video: { link: 'https://videos.example/7' } }],
    ['a hidden text', { elementType: 'arbitraryText', textContent: '?', hidden: true }],
    ['a text without words', { elementType: 'arbitraryText', textContent: ' ' }],
    ['a text without room', { elementType: 'arbitraryText', textContent: '?', size: null }],
    [
      'a counter of visits',
      { elementType: 'html-input', defaultHtml: '<style>p {}</style><script>1</script>' },
    ],
  ])('does not come with nothing to see but %s', async (_, props) => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const overlay = { use: true, color: 'black', clickable: false };
    const { manager, settle, names, root } = startEngine({
      one: { overlay, elementsProps: [element(props)] },
    });
    // The promise is kept and awaited after `settle`, since nothing would move the clock while the
    // test was waiting here.
    const isShown = manager.show('one', 'show-1');
    await settle();
    expect([await isShown, names()]).toEqual([false, []]);
    expect(root.querySelectorAll(':not(link)')).toHaveLength(0);
  });

  const text = element({ id: 'text', elementType: 'arbitraryText', textContent: 'Привет' });
  // Gives `second` some content, without which a button leading there would not count as a way
  // out.
  const there = element({ elementType: 'arbitraryText', textContent: 'Там', pageId: 'second' });
  const cross = { elementType: 'close', icon: '02-cancel' } as const;
  // The answer names `bye`, so a hidden button with that id counts as reachable: it comes with the
  // answer.
  const radio = { size: 16, availableBtns: [{ label: 'Да', value: 'yes', elementId: 'bye' }] };
  const rating = { elementType: 'star-rating', starsCount: 1 } as const;
  const timer = { elementType: 'timer', timestamp: { type: 'inTime', value: 99_000 } } as const;

  // The first column tells whether `hasWayOut` finds nothing, in which case a tap beside the
  // pop-up has to close it. A link has an empty list of targets and does not count, as it opens
  // elsewhere. Page actions count if a target exists, so `randomPage` with just `lost` fails.
  // `submit` and `cancel` have no targets to check and count by themselves. Stars and timers
  // without an action lead nowhere.
  it.each<[closes: boolean, what: string, elements: object[]]>([
    [true, 'nothing but a text', [text]],
    [true, 'a button to another site', [text, button('b', { type: 'link', link: 'https://cafe.example' })]],
    [true, 'a button to a missing page', [text, button('b', { type: 'page', pageId: 'lost' })]],
    [true, 'a button to an empty page', [text, button('b', { type: 'submitAndPage', pageId: 'empty' })]],
    [true, 'a button to any of no pages', [text, button('b', { type: 'randomPage', pages: ['lost'] })]],
    [true, 'a button of no game', [text, button('b', { type: 'gamificationPage' })]],
    [true, 'a hidden cross', [text, element({ ...cross, hidden: true })]],
    [true, 'stars', [text, element(rating)]],
    [true, 'a timer', [text, element(timer)]],
    [false, 'a cross', [text, element(cross)]],
    [false, 'a lead button', [text, element({ elementType: 'tmqButton', title: 'Вступить' })]],
    [false, 'a button that closes', [text, button('b', { type: 'cancel' })]],
    [false, 'a button to another page', [text, there, button('b', { type: 'page', pageId: 'second' })]],
    [
      false,
      'a button that comes with an answer',
      [element({ elementType: 'radioBtn', radio }), button('bye', { type: 'submit' }, { hidden: true })],
    ],
    [false, 'stars that lead on', [element({ ...rating, starActions: [{ star: 1, actionType: 'submit' }] })]],
    [false, 'a timer that closes it', [text, element({ ...timer, actionOnEnd: { type: 'cancel' } })]],
  ])('a tap beside it closes it (%s) when there is %s', async (closes, _, elementsProps) => {
    // The overlay is set not to react to taps, so a `close` in the cases marked true comes from
    // the missing way out and not from this setting.
    const overlay = { use: true, color: 'black', clickable: false };
    const { manager, settle, root, names } = startEngine({ one: { pages, overlay, elementsProps } });
    manager.show('one', 'show-1');
    await settle(10);
    root.querySelector<HTMLElement>('.d2lkz2v0-widget-overlay')!.click();
    await settle(10);
    expect(names()).toEqual(closes ? ['show', 'close'] : ['show']);
  });

  it('shows an element at once whose animation has no name', async () => {
    const animation = { ...noAnimation, appearance: '', appearanceDuration: 500, disappearance: '' };
    const { element: box } = await open([button('send', { type: 'submit' }, { animation })], {
      animationMode: 'widgetElements',
    });
    expect(box('send').style.display).toBe('block');
  });

  it('does not wait for what the guest cannot see', async () => {
    // Of the two answers only `home` brings a field with it, the required `address`.
    const availableBtns = [
      { label: 'Доставка', value: 'home', elementId: 'address' },
      { label: 'Самовывоз', value: 'take' },
    ];
    const required = { use: true, message: 'Куда?' };
    const { element: box } = await open([
      element({ id: 'how', elementType: 'radioBtn', radio: { availableBtns, size: 16 } }),
      element({ id: 'address', elementType: 'textInput', required }),
      // Comes with the pointer only.
      element({ elementType: 'textInput', required, tooltip: { useAsTooltip: true, elementId: 'how' } }),
      element({ elementType: 'multiselect', required, select: { options: [] } }),
      button('send', { type: 'submit' }),
    ]);
    const isDisabled = () => box('send').querySelector('button')!.disabled;
    // The address is on show and empty, which alone must hold the button back. The tooltip field
    // and the list without options are required and empty too, but the guest cannot fill them in.
    expect(isDisabled()).toBe(true);
    // Picks `take`, which puts the address away. If the tooltip field or the empty list counted,
    // the button would stay disabled here.
    box('how').querySelectorAll('input')[1]!.click();
    expect(isDisabled()).toBe(false);
    box('how').querySelectorAll('input')[0]!.click();
    expect(isDisabled()).toBe(true);
  });

  it('survives a host that fails', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    // The engine's host records an event before it calls this, so the names are complete although
    // each call throws. The widget must still get through its submit and leave.
    const engine = startEngine({ one: { elementsProps: [button('send', { type: 'submit' })] } }, () => {
      throw new Error('Host');
    });
    engine.manager.show('one', 'show-1');
    await engine.settle();
    engine.tap('send');
    await engine.settle();
    expect(engine.names()).toEqual(['show', 'button_click', 'submit', 'close']);
    expect(engine.root.querySelector('.d2lkz2v0-widget')).toBeNull();
  });

  it('keeps what a quick guest has entered before the page was ready', async () => {
    const engine = startEngine({
      one: {
        elementsProps: [
          element({ ...email, defaultValue: '' }),
          element({ id: 8, elementType: 'hidden-input', name: 'customText', hiddenInput: 'autumn' }),
          button('send', { type: 'submit' }),
        ],
      },
    });
    engine.manager.show('one', 'show-1');
    await engine.settle(100);
    engine.enter(7, 'quick@guest.example');
    engine.tap('send');
    // Read without settling: the submit is reported during the tap, while `close` has not been
    // heard yet and so cannot be the last event. The value of the hidden field goes along between
    // the email and the click.
    const sent = engine.events.at(-1)?.[1].widget_data?.map(({ value }) => value);
    expect(sent).toEqual(['quick@guest.example', 'autumn', 'label of send']);
  });

  it('keeps what a guest has sent who closes it while it registers them', async () => {
    const { manager, enter, tap, settle, names, replies } = await open([
      element(email),
      element({
        id: 'join',
        elementType: 'tmqButton',
        title: 'Вступить',
        tmqButtonActionRegistered: { type: 'submitAndPage', pageId: 'second' },
      }),
    ]);
    // Without this entry the service would answer `{}`, which counts as a failure and runs no
    // action.
    replies['widget-lead-unauthorized'] = () => ({ success: true });
    enter(7, 'a@b.c');
    tap('join');
    // The request is still under way at this point. The widget closes first, and the answer then
    // runs `submitAndPage` on it, which is why the click and the submit are heard after `close`.
    manager.closeAll();
    await settle();
    expect(names()).toEqual(['close', 'button_click', 'submit']);
  });

  it('makes a buyer of the guest, once, and goes on as the platform answers', async () => {
    // jsdom has no working `alert`, and the count of its calls is checked below.
    const alert = vi.spyOn(window, 'alert').mockReturnValue();
    const states = Object.fromEntries(
      ['normal', 'hover', 'active'].map((state) => [
        state,
        { textColor: 'red', backgroundColor: 'blue', border: { size: '2px', color: 'red' } },
      ]),
    );
    const {
      enter,
      tap,
      settle,
      names,
      sent,
      replies,
      element: box,
    } = await open(
      [
        element({ id: 1, elementType: 'textInput', name: 'firstName' }),
        element({ id: 2, elementType: 'phoneInput', name: 'phone' }),
        element({ id: 4, elementType: 'datepicker', name: 'birthDate', defaultValue: '05-03-1990' }),
        // Of another way through the widget, on which the guest has not been.
        element({ id: 3, elementType: 'phoneInput', name: 'phone', pageId: 'second' }),
        element({
          id: 'join',
          elementType: 'tmqButton',
          title: 'Вступить',
          states,
          buyerGroup: { id: 5 },
          registrationChannel: { id: 6 },
          tmqButtonActionRegistered: { type: 'page', pageId: 'second' },
          tmqButtonActionExists: { type: 'cancel' },
        }),
      ],
      { tmqOrganizationId: 'cafe' },
    );
    enter(1, ' Анна ');
    enter(2, '89991234567');
    tap('join');
    // The request has gone out but its answer waits for `settle`, so the button shows its waiting
    // text.
    expect(box('join').textContent).toBe('Подождите...');
    // Typing and tapping again while the button waits must not lead to a second request.
    enter(1, 'Анна');
    tap('join');
    await settle();
    // The name arrives trimmed, and the date 05-03-1990 is turned into 1990-03-05. The empty phone
    // field of the second page does not replace the number entered on the first.
    expect(sent).toEqual([
      {
        url: 'https://buyers.example/api/widget-lead-unauthorized',
        body: {
          phone: '89991234567',
          name: 'Анна',
          birth_date: '1990-03-05',
          buyer_group_id: 5,
          sale_point_id: 6,
          organization_id: 'cafe',
        },
      },
    ]);
    // The reply was `{}`, without `success`, so the guest is told once and the button gets its
    // title back for another try.
    expect(alert).toHaveBeenCalledTimes(1);
    expect(box('join').textContent).toBe('Вступить');

    // Now the service knows the guest already, so `tmqButtonActionExists` runs and cancels. With
    // `tmqButtonActionRegistered` the widget would have turned to `second` instead.
    replies['widget-lead-unauthorized'] = () => ({ success: true, already_registered: true });
    tap('join');
    await settle();
    expect(names()).toEqual(['button_cancel', 'close']);
  });
});
