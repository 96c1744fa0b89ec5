/*
 * Drives AlertService against a fake dialog controller that draws nothing: it keeps the options it
 * was given and hands out a dismissal that the test settles itself. A test asks a question, waits
 * until the options have arrived, then runs a button's handler or just closes, and looks at what
 * the question settles with. The last cases replace the source of the controller instead, to reach
 * the browser's own dialogs.
 */
import { TestBed } from '@angular/core/testing';
import type { AlertButton, AlertOptions } from '@ionic/angular';
import { AlertController } from '@ionic/angular/alert-controller';
import { provideAppStores } from '../../../testing/app-stores';
import { Overlays } from '../sheets/overlays';
import { AlertService } from './alert-service';

describe('AlertService', () => {
  // Cleared before each test, since its being set is the sign that a dialog has been created.
  let shown: AlertOptions | undefined;
  let close: () => void;
  let alerts: AlertService;

  beforeEach(() => {
    shown = undefined;
    const create = async (options: AlertOptions) => {
      shown = options;
      // One promise stands for both stages of closing, so a single `close()` settles them
      // together. `close` exists only once a dialog has been created, which is why tests wait for
      // the dialog first.
      const dismissal = new Promise<void>((resolve) => (close = resolve));
      return { present: async () => {}, onWillDismiss: () => dismissal, onDidDismiss: () => dismissal };
    };
    TestBed.configureTestingModule({
      providers: [provideAppStores(), { provide: AlertController, useValue: { create } }],
    });
    alerts = TestBed.inject(AlertService);
  });

  /** The dialog's code comes with the first one. */
  const dialog = () => vi.waitUntil(() => shown);

  // The handler has to run before the dialog closes: it stores the answer, and the service reads
  // that answer as soon as the dismissal settles. In the other order the question could settle
  // with undefined.
  async function press(text: string) {
    const button = ((await dialog()).buttons as AlertButton[]).find((candidate) => candidate.text === text);
    button!.handler!(undefined);
    close();
  }

  // A header without a message moves to `subHeader`, while an empty header leaves both titles
  // unset and only the message remains.
  it.each([
    { given: { header: 'Выйти?', message: 'Корзина очистится' }, header: 'Выйти?', subHeader: undefined },
    { given: { header: 'Выйти?', message: '' }, header: undefined, subHeader: 'Выйти?' },
    { given: { header: '', message: 'Корзина очистится' }, header: undefined, subHeader: undefined },
  ])('places the question $given', async ({ given, header, subHeader }) => {
    // Nobody closes this dialog, so the answer stays pending and must not be awaited.
    void alerts.confirm(given);
    const shown = await dialog();
    expect(shown).toMatchObject({ message: given.message, backdropDismiss: false });
    expect([shown.header, shown.subHeader]).toEqual([header, subHeader]);
  });

  // The empty string and false are answers in their own right: they must come back as they are,
  // not turn into the undefined of a dialog that was taken away.
  it.each<{ ask: () => Promise<unknown>; pressed: string; answer: unknown }>([
    { ask: () => alerts.confirm({ header: 'Выйти?' }), pressed: 'Да', answer: true },
    {
      ask: () => alerts.confirm({ header: 'Выйти?', noText: 'Остаться' }),
      pressed: 'Остаться',
      answer: false,
    },
    {
      ask: () => alerts.askUser({ header: 'Заказ', buttons: [{ text: 'Закрыть', handlerValue: '' }] }),
      pressed: 'Закрыть',
      answer: '',
    },
    {
      ask: () => alerts.choose({ firstText: 'Галерея', secondText: 'Камера' }),
      pressed: 'Камера',
      answer: true,
    },
    {
      ask: () => alerts.choose({ firstText: 'Галерея', secondText: 'Камера' }),
      pressed: 'Отменить',
      answer: false,
    },
    { ask: () => alerts.alert('Готово'), pressed: 'OK', answer: true },
  ])('answers $answer when "$pressed" is pressed', async ({ ask, pressed, answer }) => {
    const question = ask();
    await press(pressed);
    expect(await question).toBe(answer);
  });

  // An empty text is not replaced by the default label, as a missing one is; only the "no" button
  // is left.
  it('leaves the yes button out when its text is empty', async () => {
    void alerts.confirm({ header: 'Выйти?', yesText: '' });
    expect((await dialog()).buttons).toHaveLength(1);
  });

  // Closes without running a handler, so no answer was stored. The result is undefined and not
  // false, which lets callers tell this from a "no".
  it('settles without a value when the dialog is taken away', async () => {
    const answer = alerts.confirm({ header: 'Выйти?' });
    await dialog();
    close();
    expect(await answer).toBeUndefined();
  });

  // A text is shown as it is, an object by its `error_description`, and one without a description
  // by the general text. The middle case also shows that cleaning keeps the bold markup but drops
  // the script with its content.
  it.each([
    { error: 'Нет связи', message: 'Нет связи' },
    {
      error: { success: false, error_description: 'Код <b>неверен</b><script>x()</script>' },
      message: 'Код <b>неверен</b>',
    },
    { error: { success: false }, message: 'Что-то пошло не так' },
  ])('shows the failure $error', async ({ error, message }) => {
    void alerts.error(error);
    expect(await dialog()).toMatchObject({ header: 'Ошибка', message });
  });

  // A rejection leads to the browser's dialog at once; a promise that stays pending does so only
  // when the service's waiting time of 15 seconds runs out.
  it.each([
    { how: 'can’t be fetched', dialogs: () => Promise.reject(new TypeError('offline')) },
    { how: 'never comes', dialogs: () => new Promise<never>(() => {}) },
  ])('asks in the browser’s own way where the dialog $how', async ({ dialogs }) => {
    // Must come before the question is asked, or its timeout would run on the real clock. The real
    // timers return even when an expectation fails.
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    // The question is already under way when it is passed in, so its timer exists before the clock
    // moves on by the full waiting time.
    const answer = async (question: Promise<unknown>) => {
      await vi.advanceTimersByTimeAsync(15_000);
      return question;
    };
    vi.spyOn(TestBed.inject(Overlays), 'dialogs').mockImplementation(dialogs);
    // No dialog has been fetched yet, so there is no controller to ask and nothing to take away.
    expect(await alerts.removeAllAlerts()).toBeUndefined();
    const confirm = vi.spyOn(window, 'confirm').mockReturnValue(true);
    const alert = vi.spyOn(window, 'alert').mockReturnValue();
    // Two buttons, one of them with the cancel role, lead to `window.confirm`, whose true picks
    // the "yes" value. Header and message are joined by an empty line and the markup is gone, as
    // the browser would show it literally.
    expect(await answer(alerts.confirm({ header: 'Нет связи', message: 'Ещё <b>раз</b>?' }))).toBe(true);
    expect(confirm).toHaveBeenCalledWith('Нет связи\n\nЕщё раз?');
    // A single button leads to `window.alert`. The empty message is dropped, so no blank lines
    // follow the header.
    expect(await answer(alerts.alert('Готово'))).toBe(true);
    expect(alert).toHaveBeenCalledWith('Готово');
  });
});
