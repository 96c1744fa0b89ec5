/*
 * Drives the inputs of a widget through a started test engine, from what a guest types, taps or
 * pastes to what is shown and reported. `open` sets up one page with the input under test as id 7
 * and a submit button. The tests read three things off it: whether that button is disabled, the
 * text of the alert, and the first value in the 'ecom_popup_submit' event. Typed fields come
 * first, then choices, stars and files.
 */
import { button, element, startEngine } from '../testing/engine.ts';
import type { WidgetElementType } from '../model/element-kinds.ts';

const required = { use: true, message: 'Заполните' };

/** A widget with one input, and a button that waits until the input is fine. */
async function open(
  elementType: WidgetElementType,
  props: object = {},
  others: object[] = [],
  custom: object[] = [],
) {
  // `props` is spread last, so a test can overwrite the defaults before it.
  const input = element({ id: 7, elementType, name: 'customText', ...props });
  // The input stands first on its page, because `submitted` reads the first entry of
  // `widget_data`.
  const engine = startEngine({
    one: { elementsProps: [input, ...others, button('send', { type: 'submit' })] },
  });
  // The cast promises no more than an `id`; further keys, such as `dynamicOptions`, go along with
  // it.
  engine.manager.show('one', 'show-1', undefined, custom as { id: number }[]);
  await engine.settle(1000);
  // Spread into an array, so that tests can destructure, `map` and `find`. The query runs anew
  // with every call, so elements drawn since then are found too.
  const find = <Kind extends HTMLElement>(selector: string) => [
    ...engine.element(7).querySelectorAll<Kind>(selector),
  ];
  return {
    ...engine,
    find,
    // Validity is read from outside: the send button is disabled as long as the input has
    // something against its value.
    isValid: () => !engine.element('send').querySelector('button')!.disabled,
    error: () => engine.element(7).querySelector('[role=alert]')!.textContent,
    /** What the marketing service is told of the input. */
    async submitted() {
      // The search takes the first submit event, so this tells the truth once per engine. A test
      // that submits twice opens a second engine.
      engine.tap('send');
      await engine.settle();
      const submit = engine.events.find(([name]) => name === 'ecom_popup_submit');
      // Gives undefined where nothing was submitted, so that the comparison fails with a readable
      // difference instead of a thrown error.
      return submit?.[1].widget_data?.[0]?.value;
    },
  };
}

describe('fields', () => {
  // Runs after a failed test too, so no fake timers leak into the next one.
  afterEach(() => vi.useRealTimers());

  // What is shown and what is reported may differ. '1a2,5' loses its letter and shows '12,5', but
  // goes out as the number 12.5. A date goes out with the day first, a time with its seconds, and
  // a phone number as bare digits.
  it.each<[WidgetElementType, object, typed: string, shown: string, reported: unknown]>([
    ['textInput', {}, 'Анна', 'Анна', 'Анна'],
    ['numInput', {}, '1a2,5', '12,5', 12.5],
    ['phoneInput', {}, '+7 (999) 12345678', '+7 (999) 123 - 45 - 67', '79991234567'],
    ['phoneInput', {}, '+7 (899) 912345-67', '+7 (999) 123 - 45 - 67', '79991234567'],
    ['phoneInput', {}, '9991234567', '+7 (999) 123 - 45 - 67', '79991234567'],
    ['phoneInput', { elementSubtype: 'homeland' }, '+7 999 123-45-678', '+79991234567', '79991234567'],
    ['phoneInput', { elementSubtype: 'homeland' }, '8 999 123-45-67', '+79991234567', '79991234567'],
    ['phoneInput', { elementSubtype: 'homeland' }, '9991234567', '+79991234567', '79991234567'],
    [
      'phoneInput',
      { elementSubtype: 'international' },
      '+998 (90) 123-45-67',
      '+998901234567',
      '998901234567',
    ],
    ['datepicker', {}, '2024-03-07', '2024-03-07', '07-03-2024'],
    ['datepicker', {}, '3001-12-31', '3000-01-01', '01-01-3000'],
    ['timepicker', {}, '12:305', '12:30', '12:30:00'],
    ['textArea', {}, 'Вкусно', 'Вкусно', 'Вкусно'],
  ])('%s %o turns %s into %s', async (kind, props, typed, shown, reported) => {
    // `required` makes the empty input invalid at first, so the check below proves that the typed
    // text is what opens the button.
    const { enter, isValid, submitted } = await open(kind, { ...props, required });
    expect(isValid()).toBe(false);
    expect(enter(7, typed).value).toBe(shown);
    expect(await submitted()).toBe(reported);
  });

  // Nothing here is required, so the empty input is fine and the complaint can only come from the
  // half-finished value. In the timepicker, '25' is no hour, so the 2 alone stays; in '126' no
  // minutes begin with 6, so '12' stays.
  it.each<[WidgetElementType, object, typed: string, shown: string]>([
    ['phoneInput', {}, '+7 (99', '+7 (99_) ___ - __ - __'],
    ['phoneInput', { elementSubtype: 'homeland' }, '+7999', '+7999'],
    ['timepicker', {}, '25', '2_:__'],
    ['timepicker', {}, '126', '12:__'],
    ['emailInput', {}, 'a.b@c', 'a.b@c'],
  ])('%s %o has something against %s', async (kind, props, typed, shown) => {
    const { enter, isValid, error } = await open(kind, props);
    expect(isValid()).toBe(true);
    expect(enter(7, typed).value).toBe(shown);
    expect([isValid(), error()]).toEqual([false, 'Некорректное значение']);
  });

  // Leaving an untouched field must not invent a value. With `min: 1`, an empty number field that
  // was put through the limits would become 1, and a required field would then pass as filled in.
  it.each<[WidgetElementType, object]>([
    ['numInput', {}],
    ['numInput', { numberProps: { min: 1, max: 10 } }],
    ['timepicker', {}],
    ['timepicker', { defaultValue: '__:__' }],
  ])('%s %o stays empty when the guest only passes by', async (kind, props) => {
    const passBy = async (isRequired: boolean) => {
      // Spreading `false` adds no key, so the optional variant has no `required` at all.
      const engine = await open(kind, { ...props, ...(isRequired && { required }) });
      engine.find('input')[0]!.dispatchEvent(new Event('blur'));
      return engine;
    };
    expect((await passBy(true)).isValid()).toBe(false);
    expect(await (await passBy(false)).submitted()).toBe('');
  });

  it.each<WidgetElementType>(['textInput', 'phoneInput', 'datepicker', 'timepicker', 'textArea'])(
    '%s gets a red border when the guest leaves it empty, and says why once it was touched',
    async (kind) => {
      // Opens the input and leaves it at once, without any typing.
      const leave = async (isRequired: boolean) => {
        const engine = await open(kind, isRequired ? { required } : {});
        engine.find('input, textarea')[0]!.dispatchEvent(new Event('blur'));
        return engine;
      };
      expect((await leave(false)).element(7).style.outline).toBe('');
      const { element: at, enter } = await leave(true);
      const saysWhy = () => at(7).classList.contains('d2lkz2v0-widget-element_invalid');
      // The blur alone brings the outline; the class that goes with the message is still absent.
      expect([at(7).style.outline, saysWhy()]).toEqual(['1px solid rgb(255, 0, 0)', false]);
      // Entering nothing changes no value, yet it counts as touching the field.
      enter(7, '');
      expect(saysWhy()).toBe(true);
    },
  );

  it.each([
    [{}, '+7 (999) 123 - 45 - 67', '79991234567'],
    [{ elementSubtype: 'international', mask: { value: 'KZ' } }, '+79991234567', '79991234567'],
  ])('a number that is pasted behind the code replaces it: %o', async (props, shown, reported) => {
    // The field already holds its country code at this point, so the pasted number repeats the +7.
    // Both must melt into one number, not add up to a longer one.
    const { find, submitted } = await open('phoneInput', props);
    const [field] = find<HTMLInputElement>('input');
    const data = '+7 999 123-45-67';
    // Setting `value` from a script fires no event, so the input event of a paste is sent by hand,
    // with the pasted text in `data`.
    field!.value += data;
    field!.dispatchEvent(new InputEvent('input', { data, inputType: 'insertFromPaste' }));
    expect(field!.value).toBe(shown);
    expect(await submitted()).toBe(reported);
  });

  it('a number keeps to its limits once the guest has left it', async () => {
    const { enter, submitted } = await open('numInput', {
      numberProps: { min: null, max: 10, fractional: true },
    });
    // 25 is over the maximum of 10, and stays in the field until the blur settles it.
    const field = enter(7, '25');
    field.dispatchEvent(new Event('blur'));
    expect(field.value).toBe('10');
    enter(7, '-2.34567').dispatchEvent(new Event('blur'));
    expect(await submitted()).toBe(-2.346);
  });
});

describe('choices', () => {
  afterEach(() => vi.useRealTimers());

  // The ids 12 and 2 share a digit, so a default of '2' has to match the whole id, and as text
  // against a number.
  const options = [
    { id: 12, value: 'a', label: 'Чай', url: 'tea.png' },
    { id: 2, value: 'b', label: 'Кофе', url: 'coffee.png' },
  ];

  it('a list takes one, and closes; the host may bring its own options', async () => {
    const { find, submitted, root } = await open('multiselect', {
      select: { options, defaultOption: '2' },
      required,
    });
    // The box that shows the value is the first button; the options follow in their order.
    const [box, tea] = find<HTMLButtonElement>('button');
    expect(box?.textContent).toBe('Кофе');
    box?.click();
    expect(root.querySelectorAll('.d2lkz2v0-select_open')).toHaveLength(1);
    tea?.click();
    expect(root.querySelectorAll('.d2lkz2v0-select_open')).toHaveLength(0);
    // A second tap on it changes nothing.
    tea?.click();
    // A list is reported even where just one option can be taken.
    expect(await submitted()).toEqual(['a']);

    // Options of the host are matched to the input by its id, 7, and take the place of those in
    // its props.
    const dynamicOptions = [{ id: '1', value: 'c', label: 'Сок' }];
    const other = await open('multiselect', { select: { options } }, [], [{ id: 7, dynamicOptions }]);
    expect(other.find('[role=option]').map(({ textContent }) => textContent)).toEqual(['Сок']);
  });

  it('pictures are chosen in the order of the taps, and given up', async () => {
    const select = { options, multiOptions: true, imgBlockSize: { width: 50, height: 50 } };
    const { find, isValid, submitted } = await open('imgMultiselect', { select, required });
    const [tea, coffee] = find<HTMLButtonElement>('button');
    // Two taps choose both and two more give both up, which leaves the required input empty. After
    // that coffee goes before tea, so 'b' is reported before 'a', against the order of the
    // options.
    coffee?.click();
    tea?.click();
    coffee?.click();
    tea?.click();
    expect(isValid()).toBe(false);
    coffee?.click();
    tea?.click();
    expect(await submitted()).toEqual(['b', 'a']);
  });

  it('a checkbox takes others along, also in a circle', async () => {
    // With the input itself this makes the circle 7, 8, 9 and back to 7. The click has to come to
    // an end although each box takes the next one along.
    const box = (id: number, follower: number) =>
      element({
        id,
        elementType: 'checkbox',
        checkbox: { size: 20 },
        subordinateElementsIds: [follower],
        required,
      });
    // Renamed because `box` calls the imported `element` while this statement still runs; a local
    // constant of the same name couldn't be read yet.
    const {
      element: at,
      isValid,
      submitted,
    } = await open('checkbox', { checkbox: { size: 20 }, subordinateElementsIds: ['8'] }, [
      box(8, 9),
      box(9, 7),
    ]);
    expect(isValid()).toBe(false);
    at(7).querySelector('input')!.click();
    // Box 9 belongs to box 8, not to 7, so its tick proves that the chain was followed.
    expect(at(9).querySelector('input')!.checked).toBe(true);
    expect(await submitted()).toBe(true);
  });

  it('a group wants as many ticks as it says', async () => {
    const items = ['a', 'b', 'c', 'd'].map((value) => ({ value, label: value }));
    const { find, isValid, error, submitted } = await open('checkbox', {
      elementSubtype: 'checkboxGroup',
      group: { items, checkboxSize: 20 },
      requiredCheckboxes: { from: 2, to: 3 },
      required,
    });
    const boxes = find<HTMLInputElement>('input');
    // One tick is below the minimum of two. With the second, 'a' and 'd' are reported in the order
    // of the list, though 'd' was ticked first.
    boxes[3]?.click();
    expect([isValid(), error()]).toEqual([false, 'Отметьте от 2 до 3 вариантов']);
    boxes[0]?.click();
    expect(await submitted()).toEqual(['a', 'd']);
  });

  it('a radio button shows the element that belongs to it', async () => {
    const text = (id: string) => element({ id, elementType: 'arbitraryText', textContent: id });
    const availableBtns = [
      { label: 'В зале', value: 'hall', elementId: 'table' },
      { label: 'С собой', value: 'out', elementId: 'bag' },
    ];
    const {
      find,
      element: at,
      submitted,
    } = await open('radioBtn', { radio: { availableBtns, size: 16 }, required }, [
      text('table'),
      text('bag'),
    ]);
    // The second button belongs to 'bag', so that text appears and 'table' is hidden.
    find<HTMLInputElement>('input')[1]?.click();
    expect([at('table').style.visibility, at('bag').style.visibility]).toEqual(['hidden', 'visible']);
    expect(await submitted()).toBe('out');
  });

  it('stars count, and can lead on', async () => {
    // Three stars submit by themselves: nothing here taps the send button. The default is three as
    // well, and browsers fire no change event for a radio button that is checked already, so the
    // tap itself has to count.
    const starActions = [{ star: 3, actionType: 'submit' }];
    const { find, settle, events } = await open('star-rating', {
      starsCount: 5,
      defaultValue: 3,
      starActions,
    });
    expect(find('[role=radiogroup]')[0]?.ariaLabel).toBe('Оценка');
    const stars = find<HTMLInputElement>('input');
    expect(stars.find(({ checked }) => checked)?.ariaLabel).toBe('Оценка «3»');
    // The guest agrees with what shines already.
    stars.find(({ checked }) => checked)?.click();
    await settle();
    const submit = events.find(([name]) => name === 'ecom_popup_submit');
    expect(submit?.[1].widget_data?.[0]?.value).toBe(3);
  });

  it('files go along with all that is in them, and a replaced one is forgotten', async () => {
    const file = {
      formats: ['.pdf'],
      button: { text: 'Файл' },
      hint: { text: 'Не выбран' },
      fileCnt: 'multiple',
    };
    const { find, isValid, error, events, tap, settle } = await open('fileInput', { file, required });
    // `choose` waits 50 ms with `setTimeout`, which under fake timers would pass only if someone
    // advanced them. They return before the submit.
    vi.useRealTimers();
    const [chooser] = find<HTMLInputElement>('input');
    const choose = async (...names: string[]) => {
      // Each file contains its own name, which is why the expected data is `btoa('scan.pdf')`.
      const files = names.map((name) => new File([name], name, { type: 'application/pdf' }));
      // A plain array can't be assigned to `files`, so an own property covers the built-in one.
      // `configurable` lets the next call define it again.
      Object.defineProperty(chooser, 'files', { value: files, configurable: true });
      chooser?.dispatchEvent(new Event('change'));
      await new Promise((resolve) => setTimeout(resolve, 50));
    };
    for (const refused of ['menu.txt', 'scan.PDF']) {
      await choose(refused);
      expect([isValid(), error()]).toEqual([false, 'Разрешенные форматы файлов: PDF']);
    }
    await choose('a.pdf', 'b.pdf');
    // Not awaited yet: the change event is sent before the first `await` inside `choose`, so the
    // next line sees the input while the file is still being read.
    const reading = choose('scan.pdf');
    expect(isValid()).toBe(false);
    await reading;
    expect(isValid()).toBe(true);
    vi.useFakeTimers();
    tap('send');
    await settle();
    const sent = events.find(([name]) => name === 'ecom_popup_submit')?.[1].widget_data?.slice(0, 2);
    // Two files were replaced by one, so the second place is still sent, but with an empty value.
    expect(sent).toEqual([
      { id: 'orvik_7_0', type: 'customText', value: `data:application/pdf;base64,${btoa('scan.pdf')}` },
      { id: 'orvik_7_1', type: 'customText', value: '' },
    ]);
  });
});
