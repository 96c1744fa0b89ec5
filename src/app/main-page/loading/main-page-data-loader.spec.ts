/*
 * Follows the loader of the main page from the stored reply to the platform's, with fake timers
 * and a fake for each service whose answer matters. The tests steer it through the mocks for the
 * platform and the store, two flags for login and open sheets, and the bootstrap's steps. They pin
 * down when the platform is asked, how long opening may wait, that later visits get the same page
 * object, and what happens on failure or when the buyer is forgotten.
 */
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { BrandCards } from '../../brand-cards/brand-cards';
import { ApiService } from '../../core/api/api-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { BootstrapService } from '../../core/app-state/bootstrap-service';
import { AuthService } from '../../core/session/auth-service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl-service';
import { ForgetService } from '../../core/storage/forget-service';
import { AppLoadingService } from './app-loading-service';
import { MainPageDataLoader } from './main-page-data-loader';

describe('MainPageDataLoader', () => {
  const mainPage = vi.fn();
  const stored = vi.fn();
  const tellGuest = vi.fn();
  let isLogged: boolean;
  let isSheetOpen: boolean;
  // Holds the callback that the loader registers with ForgetService; calling it plays the moment
  // when a buyer is forgotten.
  let forgetBuyer: () => void;
  let loader: MainPageDataLoader;
  let bootstrap: BootstrapService;

  // Settles the bootstrap first, so that load has only the stored reply and the platform left to
  // wait for.
  const openPage = () => {
    bootstrap.setSettled();
    return loader.load();
  };
  const reply = (name: string) => ({ success: true, name, card: {}, blocks: [] });

  beforeEach(() => {
    // Has to come before the loader is created and used, so that its delays run on the fake clock.
    vi.useFakeTimers();
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    isLogged = true;
    isSheetOpen = false;
    tellGuest.mockReset();
    // Resetting also removes what a test has set up, such as a promise that never settles; after
    // that the platform answers with "new" and the store has nothing.
    mainPage.mockReset().mockResolvedValue(reply('new'));
    stored.mockReset().mockResolvedValue(undefined);
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: ApiService, useValue: { mainPage } },
        {
          provide: AppLoadingService,
          useValue: {
            getMainPageReqData: async () => ({}),
            getMainPageCache: stored,
            isMainPageLoading: () => true,
          },
        },
        { provide: ModalCtrlService, useValue: { getIsOpenStatus: () => isSheetOpen } },
        { provide: AlertService, useValue: { error: tellGuest } },
        { provide: AuthService, useValue: { isLogged: () => isLogged } },
        { provide: BrandCards, useValue: { load: async () => {} } },
        {
          provide: ForgetService,
          useValue: { onForgetBuyer: (forget: () => void) => (forgetBuyer = forget) },
        },
      ],
    });
    loader = TestBed.inject(MainPageDataLoader);
    bootstrap = TestBed.inject(BootstrapService);
  });

  afterEach(() => {
    vi.useRealTimers();
  });

  it('opens with the stored reply, and asks the platform half a second later', async () => {
    stored.mockResolvedValue({ response: reply('old') });
    const page = await openPage();
    expect(page.content()).toMatchObject({ name: 'old', isLoggedIn: true, card: {}, blocks: [] });
    // No time has passed on the fake clock yet, so the request is still waiting for its half
    // second.
    expect(mainPage).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(500);
    expect(mainPage).toHaveBeenCalledExactlyOnceWith({}, true);
    expect(page.content().name).toBe('new');
  });

  it('opens with the stored reply also when it is asked for twice, as at a start on Android', async () => {
    stored.mockResolvedValue({ response: reply('old') });
    // This promise never settles, so the name can come from the stored reply alone.
    mainPage.mockReturnValue(new Promise(() => {}));
    const [, page] = await Promise.all([openPage(), openPage()]);
    expect(page.content().name).toBe('old');
    expect(mainPage).not.toHaveBeenCalled();
  });

  it('waits for the platform when nothing is known, and never again', async () => {
    const page = await openPage();
    expect(page.content().name).toBe('new');
    mainPage.mockReturnValue(new Promise(() => {}));
    // Resolves although the second request never does: a page that has content is handed out at
    // once, and it is the same object.
    expect(await openPage()).toBe(page);
    expect(page.content().name).toBe('new');
    // One request for each visit, while the device's store is read just for the first.
    expect(mainPage).toHaveBeenCalledTimes(2);
    expect(stored).toHaveBeenCalledOnce();
  });

  it('asks as soon as the platform knows the device, and opens once the settings are applied', async () => {
    const opened = vi.fn();
    void loader.load().then(opened);
    // Advancing by 0 lets pending promises run without moving the clock.
    await vi.advanceTimersByTimeAsync(0);
    expect(mainPage).not.toHaveBeenCalled();
    bootstrap.setKnown();
    await vi.advanceTimersByTimeAsync(0);
    // The first number is the requests sent, the second the pages opened: the request is out, but
    // the page still waits for the settings.
    expect([mainPage.mock.calls.length, opened.mock.calls.length]).toEqual([1, 0]);
    bootstrap.setSettled();
    await vi.advanceTimersByTimeAsync(0);
    expect(opened.mock.lastCall?.[0].content().name).toBe('new');
  });

  it('opens without content when the platform fails, and tries again on the next visit', async () => {
    // Rejects once only, so the second visit gets the usual "new".
    mainPage.mockRejectedValueOnce({ error_description: 'Нет связи' });
    const page = await openPage();
    expect(page.content().name).toBe('');
    await openPage();
    expect(page.content().name).toBe('new');
  });

  it('opens with a sign of waiting when the platform takes long, and the content follows', async () => {
    // The exclamation mark is needed because TypeScript doesn't see the assignment inside the
    // promise's callback.
    let answer!: (late: object) => void;
    mainPage.mockReturnValue(new Promise((resolve) => (answer = resolve)));
    const opened = vi.fn();
    void openPage().then(opened);
    // The limit is 6000 milliseconds: one short of it the page is still closed, and the next one
    // opens it.
    await vi.advanceTimersByTimeAsync(5999);
    expect(opened).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(1);
    const page = opened.mock.lastCall?.[0];
    // Being slow is not a failure: the name is empty, yet hasFailed stays false.
    expect([page.content().name, page.hasFailed()]).toEqual(['', false]);
    // On the way back nobody waits once more.
    expect(await openPage()).toBe(page);
    // The late answer lands in the page object that was handed out before, so nobody has to load
    // again.
    answer(reply('late'));
    await vi.advanceTimersByTimeAsync(0);
    expect(page.content().name).toBe('late');
  });

  it('tells a buyer why the page is still that of a guest, and nobody else', async () => {
    isLogged = false;
    const page = await openPage();
    const failure = { error_description: 'Касса не отвечает' };
    mainPage.mockRejectedValue(failure);
    // The catch lets the test go on if reload rejects.
    await page.reload().catch(() => {});
    expect(tellGuest).not.toHaveBeenCalled();
    isLogged = true;
    // Logged in now, but an open sheet still holds the message back.
    isSheetOpen = true;
    await page.reload().catch(() => {});
    expect(tellGuest).not.toHaveBeenCalled();
    isSheetOpen = false;
    await page.reload().catch(() => {});
    // A second failure in a row stays silent, so the count below is one for two failed reloads.
    await page.reload().catch(() => {});
    expect(tellGuest).toHaveBeenCalledExactlyOnceWith(failure);
  });

  it('shows the next guest nothing of the last one, whatever is still under way', async () => {
    const page = await openPage();
    let answer!: (late: object) => void;
    mainPage.mockReturnValue(new Promise((resolve) => (answer = resolve)));
    void page.reload();
    // Lets the reload get under way, so that the buyer is forgotten while the answer is still
    // pending.
    await vi.advanceTimersByTimeAsync(0);
    forgetBuyer();
    answer(reply('late'));
    await vi.advanceTimersByTimeAsync(0);
    // The late reply is dropped, and the emptied page doesn't count as failed either.
    expect([page.content().name, page.hasFailed()]).toEqual(['', false]);
  });
});
