/*
 * Renders the bottom menu with given items and brand CSS, then checks which item is selected, what
 * a tap calls and how the raised picture is classed. The helper show() prepares the stores,
 * creates the component for the page "home" and returns its buttons. The mocks and the keyboard
 * signal are shared by all tests, so calls are cleared in show() and the signal is put back by the
 * test that changes it.
 */
import { inputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BootstrapService } from '../../core/app-state/bootstrap-service';
import { provideAppStores } from '../../../testing/app-stores';
import { NavService } from '../../core/navigation/nav-service';
import { KeyboardService } from '../../core/platform/keyboard-service';
import type { MenuItem } from '../../core/records/start';
import { StyleStateService } from '../../core/settings/style-state-service';
import { NavigationActionService } from '../../actions/navigation-action-service';
import { NavigationStateService } from '../../actions/menus/navigation-state-service';
import { BottomMenuComponent } from './bottom-menu-component';

describe('BottomMenuComponent', () => {
  const doAction = vi.fn();
  const openModal = vi.fn();
  const isShowing = signal(false);

  const item = (action: string, more: Partial<MenuItem> = {}): MenuItem => ({
    title: action,
    action,
    icon: '',
    ...more,
  });
  // Without a picture the item still counts as raised, but can't be the one whose look and action
  // the others take over.
  const raised = (action: string, unusual_img?: string) =>
    item(action, { is_unusual_icon: true, unusual_img });

  function show(items: MenuItem[], customCss = '') {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: KeyboardService, useValue: { isShowing } },
        { provide: NavigationActionService, useValue: { doAction } },
        { provide: NavService, useValue: { openModal } },
      ],
    });
    TestBed.inject(BootstrapService).setReady();
    // Items and style are set before the first change detection, because the buttons are collected
    // once, right after it.
    TestBed.inject(NavigationStateService).setBottomMenuItems(items);
    TestBed.inject(StyleStateService).setStyle({ customCss });
    const fixture = TestBed.createComponent(BottomMenuComponent, {
      bindings: [inputBinding('action', signal('home'))],
    });
    fixture.detectChanges();
    const host: HTMLElement = fixture.nativeElement;
    return { fixture, buttons: Array.from(host.querySelectorAll('button')) };
  }

  it('marks the item of its page, and opens content over it', async () => {
    const { buttons } = show([
      item('home'),
      raised('home', 'a.png'),
      item('content_item', { action_param: 4 }),
      item('cart'),
    ]);
    // The second item leads to "home" too, but a raised item is never marked as selected.
    expect(buttons.map((button) => button.classList.contains('selected'))).toEqual([
      true,
      false,
      false,
      false,
    ]);
    buttons[2].click();
    // Can be checked at once: clickItem() reaches openModal before its first await.
    expect(openModal).toHaveBeenCalledExactlyOnceWith('ContentShowModal', { itemId: 4 });
    buttons[3].click();
    const cart = { action: 'cart', title: 'cart' };
    // Needs a wait, since clickItem() first awaits the service behind the other actions. The
    // undefined action_param in the call doesn't disturb the comparison.
    await vi.waitFor(() => expect(doAction).toHaveBeenCalledExactlyOnceWith(cart));
  });

  it('gives all raised items the picture and the action of the last one, above the keyboard none', async () => {
    const { buttons, fixture } = show([
      raised('cart', 'a.png'),
      raised('ident_code', 'b.png'),
      raised('home'),
    ]);
    const pictures = buttons.map((button) => button.querySelector('img')!);
    // The last item has no picture, so the second is the last one that counts, and its "b.png"
    // appears on all three.
    expect(pictures.map((picture) => picture.getAttribute('src'))).toEqual(['b.png', 'b.png', 'b.png']);
    // A tap on the first item, "cart", therefore runs "ident_code".
    buttons[0].click();
    const code = { action: 'ident_code', title: 'ident_code' };
    await vi.waitFor(() => expect(doAction).toHaveBeenCalledExactlyOnceWith(code));
    isShowing.set(true);
    fixture.detectChanges();
    expect(pictures[0].hidden).toBe(true);
    // The signal outlives this test; left at true, it would hide the picture in later ones.
    isShowing.set(false);
  });

  // Only the text between the first "unusual-icon" and the next closing brace counts. So
  // "border-top" is not taken for "top", because a hyphen stands before it, and the "bottom" of
  // the .tab rule is ignored.
  it.each([
    ['.unusual-icon { bottom: 4px }', 'unusual-icon placed-by-brand'],
    ['.unusual-icon { bottom: 4px; border-top: 0 }', 'unusual-icon placed-by-brand'],
    ['.unusual-icon { top: -20px; bottom: 4px }', 'unusual-icon placed-by-brand with-top'],
    ['.unusual-icon { left: 0 } .tab { bottom: 4px }', 'unusual-icon'],
    ['', 'unusual-icon'],
  ])('lets "%s" place the raised picture: %s', (customCss, classes) => {
    const { buttons } = show([raised('cart', 'a.png')], customCss);
    expect(buttons[0].querySelector('img')!.className).toBe(classes);
  });
});
