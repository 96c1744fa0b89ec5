/*
 * Runs whole widgets through the engine's test bench and checks what their pages draw and which
 * events come out. The tests describe elements as plain settings and open them with one helper,
 * which also lets the page get ready; some then enter text, tap buttons or move the pointer. Time
 * is faked, so countdowns and fades go on only when a test settles or sets the clock.
 */
import { button, element, startEngine } from '../testing/engine.ts';

const text = (id: string, textContent: string, props: object = {}) =>
  element({ id, elementType: 'arbitraryText', textContent, ...props });

/**
 * The 1000 ms are as long as a page holds back the first values of its inputs, so a test begins
 * with a page that has reported them. Whatever is in the second argument lies beside the elements
 * in the widget's settings, such as pages or logoEnabled.
 */
async function open(elementsProps: object[], more: object = {}, hash = 'one') {
  const engine = startEngine({ [hash]: { elementsProps, ...more } });
  engine.manager.show(hash, 'show-1');
  await engine.settle(1000);
  return engine;
}

describe('a page', () => {
  afterEach(() => vi.useRealTimers());

  it('is as large as what is seen on it', async () => {
    const at = (left: number, top: number, width: number, height: number) => ({
      position: { left, top },
      size: { width, height },
    });
    const { element: box, root } = await open(
      [
        text('a', 'a', at(100, 50, 200, 100)),
        text('b', 'b', at(250, 200, 150, 50)),
        element({ id: 'far', elementType: 'hidden-input', ...at(900, 900, 100, 100) }),
        element({ id: 'logo', elementType: 'logo', logo: { url: 'logo.png' }, ...at(0, 0, 900, 10) }),
        text('c', 'c', at(100, 50, 10, 10)),
      ],
      { logoEnabled: false },
    );
    const content = box('a').parentElement!;
    expect([content.style.left, content.style.top]).toEqual(['-100px', '-50px']);
    // The texts reach from left 100 to 400 and from top 50 to 250, hence 300 by 200. The hidden
    // input at 900 has no size that counts, and the logo is switched off.
    expect([content.parentElement!.style.width, content.parentElement!.style.height]).toEqual([
      '300px',
      '200px',
    ]);
    expect(root.querySelector('#d2lkz2v0-logo')).toBeNull();
    // What isn't drawn keeps its place in the pile.
    expect(box('c').style.zIndex).toBe('10004');
  });

  it('leaves out what it cannot draw', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const { element: box, names } = await open([
      element({ id: 1, elementType: 'radioBtn' }),
      text('a', 'Текст'),
    ]);
    // The radio button lacks its settings and is dropped with a warning, while the text beside it
    // is still drawn and the widget still shows.
    expect([box(1), box('a').textContent]).toEqual([null, 'Текст']);
    expect(names()).toEqual(['show']);
  });

  it('shows what was entered on the one before', async () => {
    const second = { pageId: 'second' };
    const {
      enter,
      tap,
      settle,
      element: box,
      events,
    } = await open(
      [
        element({ id: 12, elementType: 'textInput', name: 'firstName' }),
        button('go', { type: 'page', pageId: 'second' }),
        text('hello', '{{ 12 }}, {{7}}{{12}}', second),
        element({ id: 3, elementType: 'textInput', name: 'login', sourceElementId: ' 12 ', ...second }),
        element({ id: 4, elementType: 'textInput', defaultValue: 'own', sourceElementId: 12, ...second }),
        button('send', { type: 'submit' }, second),
      ],
      { pages: [{ id: 'first' }, { id: 'second' }] },
    );
    // In a replacement string $& would stand for the matched placeholder. It has to arrive
    // literally, which it does because the text is filled in by a function.
    enter(12, 'Анна $&');
    tap('go');
    await settle();
    // There is no element 7, so {{7}} turns into nothing.
    expect(box('hello').textContent).toBe('Анна $&, Анна $&');
    // The source id ' 12 ' is trimmed before the lookup. Element 4 begins with a value of its own,
    // and a text input takes over another's only while it is empty.
    expect([3, 4].map((id) => box(id).querySelector('input')!.value)).toEqual(['Анна $&', 'own']);
    tap('send');
    const sent = events.at(-1)?.[1].widget_data?.map(({ value }) => value);
    expect(sent?.slice(0, 3)).toEqual(['Анна $&', 'Анна $&', 'own']);
  });

  it('explains an element while the pointer is on it', async () => {
    const tooltip = { useAsTooltip: true, elementId: 'target', position: 'right' };
    const { element: box, settle } = await open([
      text('target', '?', { position: { left: 100, top: 40 }, size: { width: 200, height: 20 } }),
      text('tip', 'Вот так', { tooltip, zIndex: 3 }),
    ]);
    const { style } = box('tip');
    // Left is 100 + 200 + 10 and the z-index 110000 + 3. The display is still empty because
    // showing a page passes over its tooltips.
    expect([style.left, style.top, style.zIndex, style.display]).toEqual(['310px', '40px', '110003', '']);
    box('target').dispatchEvent(new Event('mouseenter'));
    expect(box('tip').style.display).toBe('block');
    box('target').dispatchEvent(new Event('mouseleave'));
    // The fade out takes 200 ms, and only after it is the tooltip hidden.
    await settle(200);
    expect(box('tip').style.display).toBe('none');
  });

  it('counts down, and closes when the time is up', async () => {
    const {
      element: box,
      settle,
      names,
      events,
    } = await open([
      element({
        id: 5,
        elementType: 'timer',
        label: 'Акция',
        timestamp: { type: 'inTime', value: 10_000 + 86_400_000 + 2 * 3_600_000 + 62_000 },
        actionOnEnd: { type: 'cancel', needTrack: true },
      }),
    ]);
    // Of the 62 seconds beyond a day and two hours, opening the widget has used up one.
    expect(box(5).textContent).toBe('1день2часа1минута1секунда');
    // The clock jumps to two seconds before the end: after one more second nothing may have
    // happened, after two further ones the time is up.
    vi.setSystemTime(10_000 + 86_400_000 + 2 * 3_600_000 + 60_000);
    await settle(1000);
    expect(names()).toEqual(['show']);
    await settle(2000);
    expect(names()).toEqual(['show', 'timer_end', 'close']);
    expect(events[1]?.[1].widget_data).toEqual([{ type: 'timer', id: 'orvik_5', value: 'Акция' }]);
  });

  // Each value means 00:05 on the local clock, whatever zone the tests run in, and that is read as
  // a length of five minutes. One second goes by while opening, which leaves 4:59.
  it.each([
    ['names a zone', new Date(2024, 2, 5, 0, 5).toISOString()],
    ['is no date', '00:05'],
    ['names none', '2024-03-05T00:05:00'],
    ['is a moment', new Date(2024, 2, 5, 0, 5).getTime()],
  ])('counts down five minutes when the time %s, and of two timers the last one runs', async (_, value) => {
    const timer = (id: number) =>
      element({ id, elementType: 'timer', timestamp: { type: 'forAWhile', value }, actionOnEnd: {} });
    const { element: box } = await open([timer(5), timer(6)]);
    expect([5, 6].map((id) => box(id).textContent)).toEqual([
      '0дней0часов0минут0секунд',
      '0дней0часов4минуты59секунд',
    ]);
  });

  it('runs nothing that the service sends', async () => {
    const attack = '<img src="x" onerror="alert(1)"><script>alert(1)</script><b>Текст</b>';
    const { element: box } = await open([
      element({ id: 1, elementType: 'html-input', defaultHtml: `<style>p { color: red }</style>${attack}` }),
      element({ id: 2, elementType: 'socials', elementSubtype: 'youtubePost', postHtml: attack }),
      element({ id: 3, elementType: 'link', link: { value: 'javascript:alert(1)', label: attack } }),
      button('b', { type: 'cancel' }, { title: attack }),
      text('t', attack),
      element({ id: 4, elementType: 'socials', postHtml: attack }),
    ]);
    vi.useRealTimers();
    await vi.dynamicImportSettled();
    // The markup lies in a shadow root, which a query from the element itself wouldn't enter.
    const markup = box(1).firstElementChild!.shadowRoot!;
    expect(markup.querySelector('style')?.textContent).toContain('color: red');
    for (const place of [markup, box(2), box(3), box('b'), box('t')]) {
      // The text has to survive, or a place that was simply left empty would pass too.
      expect(place.textContent).toContain('Текст');
      expect(place.querySelectorAll('script, [onerror], [href^=javascript]')).toHaveLength(0);
    }
    // The text element is not in this list: formatting is expected to be kept only in the other
    // four.
    for (const place of [markup, box(2), box(3), box('b')]) expect(place.querySelector('b')).not.toBeNull();
    // Without a subtype the same post isn't drawn at all.
    expect(box(4)).toBeNull();
  });
});
