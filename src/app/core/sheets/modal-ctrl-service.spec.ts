/*
 * Puts ModalCtrlService through openings, refusals and closings against a fake of the kit's sheet,
 * so no real overlay is drawn. The faked `create` records its sheets in a list, where a test
 * reaches them to act as the guest, while the promises from `openModal` show what the openers
 * receive. Opening takes several asynchronous steps, so a test waits for them before it touches a
 * sheet. The list and the service are new for each test; the two mocks around loading are shared,
 * which is why their special answers are given for one call only.
 */
import { Component, Injector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { provideAppStores } from '../../../testing/app-stores';
import { CodeOnDemand } from '../dialogs/code-on-demand';
import { ModalCtrlService } from './modal-ctrl-service';
import { SheetHandle } from './sheet-handle';
import { SHEET_SCREENS, SheetScreens } from './sheet-screens';

@Component({ template: '' })
class Screen {}

/** The phone kit's sheet, as far as it matters here: it opens, and closes with a value when it may. */
class Sheet {
  canDismiss: boolean | (() => Promise<boolean>) = true;
  /**
   * Must stay above `closed`, whose initializer assigns it: where fields get defined one by one, a
   * later declaration would reset it to undefined.
   */
  close!: (result: { data?: unknown }) => void;
  private readonly closed = new Promise<{ data?: unknown }>((resolve) => (this.close = resolve));

  constructor(readonly options: { injector: Injector; cssClass?: string; canDismiss: boolean }) {
    this.canDismiss = options.canDismiss;
  }

  present = vi.fn(async () => {});
  remove = vi.fn();
  classList = { add: vi.fn() };
  /**
   * With no heading found, `describeSheet` leaves the name alone, so the fake needs no shadow
   * root.
   */
  querySelector = () => null;
  onWillDismiss = () => this.closed;

  /**
   * A refusal leaves `closed` pending, so the opener goes on waiting. Calling `close` directly
   * skips the question, as a swipe that went through.
   */
  async dismiss(data?: unknown) {
    const mayClose = typeof this.canDismiss === 'function' ? await this.canDismiss() : this.canDismiss;
    if (mayClose) this.close({ data });
    return mayClose;
  }
}

describe('ModalCtrlService', () => {
  let sheets: Sheet[];
  let getTop: () => Promise<unknown>;
  const loadAgreement = vi.fn(async () => Screen);
  const isTriedAgain = vi.spyOn(CodeOnDemand.prototype, 'isTriedAgain');
  let service: ModalCtrlService;
  // A timer fires after the promise callbacks already queued, which lets loading, `create` and
  // `present` get through.
  const settled = () => new Promise((resolve) => setTimeout(resolve));

  beforeEach(() => {
    sheets = [];
    getTop = async () => sheets.at(-1);
    const screens: SheetScreens = {
      LoginPage: { load: async () => Screen, size: 'large-height' },
      RegistrationPage: { load: async () => Screen },
      AgreementPage: { load: loadAgreement },
    };
    // Hands out the very object it records: `closeModal` compares the top sheet with its own
    // element by identity.
    const create = async (options: Sheet['options']) => {
      sheets.push(new Sheet(options));
      return sheets.at(-1);
    };
    // `Overlays` looks for a provided controller first, so this one is used and none of the kit's
    // is made. `getTop` is wrapped in a function because tests replace the variable later.
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: ModalController, useValue: { create, getTop: () => getTop() } },
        { provide: SHEET_SCREENS, useValue: screens },
      ],
    });
    service = TestBed.inject(ModalCtrlService);
  });

  // The handle that a sheet's screen would inject, taken from the injector that the service passed
  // to `create`.
  const handleOf = (sheet: Sheet) => sheet.options.injector.get(SheetHandle);

  it('opens one sheet for two quick taps, and another one after it was closed', async () => {
    const first = service.openModal('LoginPage');
    const second = service.openModal('LoginPage');
    await expect(second).resolves.toBeUndefined();
    await settled();
    expect(sheets).toHaveLength(1);

    sheets[0].close({});
    await expect(first).resolves.toBeUndefined();
    void service.openModal('LoginPage');
    await settled();
    expect(sheets).toHaveLength(2);
  });

  it('leaves the back button to the kit while that shows a sheet of its own', async () => {
    const registration = service.openModal('RegistrationPage');
    await settled();
    getTop = async () => 'the wheel of a date';
    await expect(service.closeModal()).resolves.toBe(false);
    expect(service.getOpenModals()).toEqual(['RegistrationPage']);

    getTop = async () => sheets[0];
    await expect(service.closeModal()).resolves.toBe(true);
    await expect(registration).resolves.toBeUndefined();
  });

  it('lets a sheet close itself, whatever lies above it, and frees its own id', async () => {
    const login = service.openModal('LoginPage');
    void service.openModal('RegistrationPage');
    await settled();

    // LoginPage lies below RegistrationPage here; `closeModal` would have closed the upper one.
    await handleOf(sheets[0]).close(true);
    await expect(login).resolves.toBe(true);
    expect(service.getOpenModals()).toEqual(['RegistrationPage']);
  });

  it('keeps a sheet open while its switch is off', async () => {
    const payment = service.openModal(
      'LoginPage',
      {},
      { canDismiss: async () => service.getIsCanDismissValue() },
    );
    await settled();

    // The function is asked anew at each attempt, so the first `closeModal` is refused and the
    // second, after the switch is back on, delivers true.
    service.setIsCanDismissValue(false);
    await service.closeModal(true);
    expect(service.getIsOpenStatus()).toBe(true);

    service.setIsCanDismissValue(true);
    await service.closeModal(true);
    await expect(payment).resolves.toBe(true);
  });

  it('takes all sheets away, those too that may not be closed or are still coming', async () => {
    const open = service.openModal('LoginPage', {}, { canDismiss: false });
    await settled();
    // Not awaited: its screen is still loading when the list is emptied. It then finds itself
    // missing from the list and stops before `create`, hence one recorded sheet, not two.
    const coming = service.openModal('RegistrationPage');
    await service.removeAllModals();

    await expect(Promise.all([open, coming])).resolves.toEqual([undefined, undefined]);
    expect(service.getOpenModals()).toEqual([]);
    expect(sheets).toHaveLength(1);
  });

  it('closes what a page takes the place of, unless something has been opened above it since', async () => {
    const login = service.openModal('LoginPage');
    await settled();
    // Remembers LoginPage alone. RegistrationPage, opened afterwards, isn't among the remembered,
    // so the first call closes nothing; once it is gone, the same function closes LoginPage.
    const closeSheets = service.closeLater();
    const registration = service.openModal('RegistrationPage');
    await settled();
    await closeSheets();
    expect(service.getOpenModals()).toEqual(['LoginPage', 'RegistrationPage']);

    sheets[1].close({});
    await registration;
    await closeSheets();
    await expect(login).resolves.toBeUndefined();
  });

  it('opens a sheet whose code comes at the second try', async () => {
    vi.spyOn(console, 'error').mockImplementationOnce(() => {});
    // Only the first load fails; the second falls back to the mock's usual answer, `Screen`.
    loadAgreement.mockRejectedValueOnce(new Error('offline'));
    isTriedAgain.mockResolvedValueOnce(true);
    void service.openModal('AgreementPage');
    await settled();
    expect(sheets).toHaveLength(1);
  });

  it('frees the id of a sheet that could not be opened', async () => {
    vi.spyOn(console, 'error').mockImplementationOnce(() => {});
    loadAgreement.mockRejectedValueOnce(new Error('offline'));
    isTriedAgain.mockResolvedValueOnce(false);
    await expect(service.openModal('AgreementPage')).resolves.toBeUndefined();
    // CrossModal has no entry among the screens, so it never enters the list of open sheets.
    await expect(service.openModal('CrossModal')).resolves.toBeUndefined();
    expect(service.getIsOpenStatus()).toBe(false);
  });
});
