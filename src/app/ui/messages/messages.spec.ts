/*
 * Renders the messages button and the message bubble with stubbed services and checks what a user
 * would see or set off. The unread count goes through the real state service and an ngrx store,
 * while login, navigation, actions and texts are replaced. `show` creates a component, sets its
 * inputs and waits for it to settle; `showMessage` adds a complete message around the few fields a
 * test cares about.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideStore } from '@ngrx/store';
import { LibraryFunctionsService } from '../../core/formatting/library-functions-service';
import {
  UnreadMessagesStateService,
  unreadMessagesState,
} from '../../core/messages/unread-messages-state-service';
import { NavService } from '../../core/navigation/nav-service';
import type { PushMessage } from '../../core/records/messages';
import { AuthService } from '../../core/session/auth-service';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { NavigationActionService } from '../../actions/navigation-action-service';
import { MessageItemComponent } from './message-item-component';
import { MessagesButtonComponent } from './messages-button-component';

const doAction = vi.fn();
const openModal = vi.fn();
/**
 * The AuthService stub reads this at the time of the call, so a test can still change it after the
 * module is configured, as long as it does so before rendering.
 */
let isLogged: boolean;

beforeEach(() => {
  vi.clearAllMocks();
  isLogged = true;
  // `getVariable` answers with the key itself, which is why `global.feedback` turns up in an
  // expected header below. The fixed 100 by 50 stands for any thumbnail size.
  TestBed.configureTestingModule({
    providers: [
      provideStore({ [unreadMessagesState.name]: unreadMessagesState.reducer }),
      { provide: AuthService, useValue: { isLogged: () => isLogged } },
      {
        provide: LibraryFunctionsService,
        useValue: { getCorrectgabarites: () => ({ width: 100, height: 50 }) },
      },
      { provide: NavigationActionService, useValue: { doAction } },
      { provide: NavService, useValue: { openModal } },
      { provide: VariablesStateService, useValue: { getVariable: (key: string) => key } },
    ],
  });
});

async function show<Component>(component: Type<Component>, inputs: Record<string, unknown> = {}) {
  const fixture = TestBed.createComponent(component);
  // Inputs are set before the first rendering: `message` is required, and reading it unset would
  // throw.
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  return fixture;
}

describe('MessagesButtonComponent', () => {
  // The last row keeps a count of 3 while logged out, to show that login alone decides whether
  // there is a button.
  it.each([
    { logged: true, count: 3, text: '3', icons: 1 },
    { logged: true, count: 0, text: '', icons: 1 },
    { logged: false, count: 3, text: '', icons: 0 },
  ])('shows "$text" for $count new messages, logged in: $logged', async ({ logged, count, text, icons }) => {
    isLogged = logged;
    TestBed.inject(UnreadMessagesStateService).setNumOfUnreadMessages(count);
    const { nativeElement } = await show(MessagesButtonComponent);
    expect(nativeElement.textContent.trim()).toBe(text);
    expect(nativeElement.querySelectorAll('ion-icon')).toHaveLength(icons);
  });
});

describe('MessageItemComponent', () => {
  // The given fields come last in the spread, so they override the defaults.
  const showMessage = (fields: Partial<PushMessage>) =>
    show(MessageItemComponent, {
      message: { id: 1, created_at: '2026-05-04T10:20:00', read: true, message: 'Привет', ...fields },
    });

  // The string '0' is the telling case: it is truthy as it stands, and only as a number does it
  // mark a message without feedback.
  it.each([
    { rating: 4, isCompany: false, header: 'global.feedback 4' },
    { rating: '0', isCompany: true, header: undefined },
    { rating: null, isCompany: true, header: undefined },
  ])('tells the guest’s feedback from the venue’s message: rating $rating', async (expected) => {
    const { nativeElement } = await showMessage({ rating: expected.rating });
    expect(nativeElement.querySelectorAll('.company-message')).toHaveLength(expected.isCompany ? 1 : 0);
    // Without a header the chain ends in undefined, which is what the venue's rows expect. Line
    // breaks and indents of the template are folded into single spaces.
    const header = nativeElement.querySelector('header')?.textContent.replace(/\s+/g, ' ').trim();
    expect(header).toBe(expected.header);
  });

  // From absent to unreadable; the last is valid JSON, but an object and no list. The text of the
  // message has to survive each of them.
  it.each([undefined, '', '[]', 'no list', '{"src":"a"}'])(
    'has no photos when they are "%s"',
    async (images) => {
      const { nativeElement } = await showMessage({ images });
      expect(nativeElement.querySelector('.photos')).toBeNull();
      expect(nativeElement.textContent).toContain('Привет');
    },
  );

  it('shows all photos large after a tap on one, and small after the next', async () => {
    // The second photo has no sizes, so it also covers the fallback to 0.
    const images = JSON.stringify([{ src: 'a', width: 800, height: 400 }, { src: 'b' }]);
    const fixture = await showMessage({ images });
    // Looked up anew on each call, as the buttons may have been replaced by a rendering.
    const photos = () => [...fixture.nativeElement.querySelectorAll('.photos button')] as HTMLElement[];
    const blocks = () => photos().map((photo) => photo.dataset['block']);
    expect(blocks()).toEqual(['preview-image', 'preview-image']);
    // The second photo is tapped here and the first one afterwards: both work the same switch, so
    // either tap changes the two together.
    photos()[1].click();
    await fixture.whenStable();
    expect(blocks()).toEqual(['image', 'image']);
    photos()[0].click();
    await fixture.whenStable();
    expect(blocks()).toEqual(['preview-image', 'preview-image']);
  });

  it('runs the action of its button and has the list closed', async () => {
    const fixture = await showMessage({
      push_button_title: 'В каталог',
      push_button_action_code: 'shop',
      push_button_action_params: 7,
    });
    const close = vi.fn();
    fixture.componentInstance.emitCloseModal.subscribe(close);
    fixture.nativeElement.querySelector('button.action').click();
    // The params arrive as the number 7, not turned into a string.
    expect(doAction).toHaveBeenCalledWith({ action: 'shop', action_param: 7, title: 'В каталог' });
    expect(close).toHaveBeenCalledOnce();
  });

  // A title without an action and an action without a title: the button needs both.
  it.each([{ push_button_title: 'В каталог' }, { push_button_action_code: 'shop' }])(
    'has no button with only %o',
    async (fields) => {
      const { nativeElement } = await showMessage(fields);
      expect(nativeElement.querySelector('button.action')).toBeNull();
    },
  );
});
