/*
 * Runs the first question and the later change of country against the same stubs. The steps that
 * matter write their names into `done`, so one comparison proves which of them ran and in what
 * order. A test opens a screen, taps rows by their visible name and applies the choice; the stored
 * country is 'ru' throughout.
 */
import { type Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { of } from 'rxjs';
import { provideAppStores } from '../../../testing/app-stores';
import { AppStateService } from '../../core/app-state/app-state-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { OrvikIntegrationService } from '../../core/marketing/orvik-integration-service';
import { NavService } from '../../core/navigation/nav-service';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { ForgetService } from '../../core/storage/forget-service';
import { SetCountryModalComponent } from './set-country-modal-component';
import { SetCountryPage } from './set-country-page';

const organizations = [
  { id: 'ru', name: 'Россия', countryCode: 'ru' },
  { id: 'kz', name: 'Казахстан', countryCode: 'kz' },
];

describe('Choosing the country', () => {
  // The log of steps, emptied before each test; the stubs push to whatever array it holds at that
  // moment.
  let done: string[];
  let isConfirmed: boolean;
  let fixture: ComponentFixture<unknown>;

  // Makes an async stub that logs its step when called, not when the providers are set up.
  const note = (step: string) => async () => void done.push(step);
  // Reads the mark as a screen reader would get it, and gives undefined when no row is pressed.
  const marked = () => fixture.nativeElement.querySelector('[aria-pressed=true]')?.textContent.trim();
  // The attribute tells the button that applies the choice from the rows, which are buttons too.
  const button = (): HTMLButtonElement => fixture.nativeElement.querySelector('button[appButton]');

  async function open(screen: Type<unknown>) {
    fixture = TestBed.createComponent(screen);
    await fixture.whenStable();
  }

  async function tap(name: string) {
    const rows: HTMLElement[] = [...fixture.nativeElement.querySelectorAll('app-country-choice button')];
    // A name that is not in the list clicks nothing, so the mistake shows up only in the
    // expectations that follow.
    rows.find((row) => row.textContent?.trim() === name)?.click();
    await fixture.whenStable();
  }

  async function apply() {
    button().click();
    await fixture.whenStable();
  }

  beforeEach(() => {
    done = [];
    isConfirmed = true;
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        provideIonicAngular(),
        {
          provide: AppStateService,
          useValue: {
            organizations: () => of(organizations),
            // Stays 'ru' even after another id was stored. It is the mark with which the sheet
            // opens.
            getOrganizationId: () => 'ru',
            setOrganizationId: async (id: string) => done.push(`store ${id}`),
          },
        },
        {
          provide: NavService,
          useValue: { urlWithReload: (address: string) => done.push(`restart at ${address}`) },
        },
        { provide: AlertService, useValue: { confirm: async () => isConfirmed } },
        { provide: ForgetService, useValue: { forgetOrganization: note('forget') } },
        { provide: SheetHandle, useValue: { close: note('close') } },
        { provide: OrvikIntegrationService, useValue: { getEvents: () => ({ visit: () => {} }) } },
      ],
    });
  });

  it('begins without a mark at the first start; a second tap takes the mark away', async () => {
    await open(SetCountryPage);
    expect(marked()).toBeUndefined();

    await tap('Казахстан');
    expect(marked()).toBe('Казахстан');
    expect(button().disabled).toBe(false);

    // The id equals the one already chosen, so `toggle` sets it to empty and the button is
    // disabled again.
    await tap('Казахстан');
    expect(button().disabled).toBe(true);
  });

  it('restarts with the first choice', async () => {
    await open(SetCountryPage);
    await tap('Казахстан');
    await apply();

    // No 'forget' here: at the first start there is no former country.
    expect(done).toEqual(['store kz', 'restart at /']);
  });

  it('forgets the former country before a new one is stored', async () => {
    await open(SetCountryModalComponent);
    expect(marked()).toBe('Россия');

    await tap('Казахстан');
    await apply();
    expect(done).toEqual(['forget', 'store kz', 'restart at /']);
  });

  it('changes nothing without a confirmation', async () => {
    isConfirmed = false;
    await open(SetCountryModalComponent);
    await tap('Казахстан');
    await apply();

    // An empty log also proves that the sheet was not closed.
    expect(done).toEqual([]);
  });

  it('just closes when the country stays', async () => {
    // The mark is still on 'ru', the stored country, so applying it ends before any question or
    // restart.
    await open(SetCountryModalComponent);
    await apply();

    expect(done).toEqual(['close']);
  });
});
