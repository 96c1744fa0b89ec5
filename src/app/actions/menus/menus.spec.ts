/*
 * Follows the menus from a mocked reply of the platform through MainMenuService into the
 * navigation state, where the tests read them. The store and the menu services are real; the API,
 * the platform and the storage are replaced. Each test first sets what is stored, the table or the
 * device, then the reply through deliver, and then loads. The cases cover the choice of city, late
 * and empty replies, repeated starts, and the item that changes at a table.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore } from '@ngrx/store';
import { ApiService } from '../../core/api/api-service';
import { MainPageUpdateService } from '../../core/navigation/main-page-update-service';
import { navigationState } from '../../core/navigation/navigation-state';
import { PlatformService } from '../../core/platform/platform-service';
import type { MenuItem } from '../../core/records/start';
import { ForgetService } from '../../core/storage/forget-service';
import { StorageService } from '../../core/storage/storage-service';
import { orderState, OrderStateService } from '../../order/table/order-state-service';
import { MainMenuService } from './main-menu-service';
import { NavigationStateService } from './navigation-state-service';
import { WaiterBottomMenuService } from './waiter-bottom-menu-service';

const item = (action: string, more: Partial<MenuItem> = {}): MenuItem => ({
  title: action,
  icon: 'home',
  action,
  ...more,
});

describe('Menus', () => {
  const mainMenu = vi.fn();
  const stored = new Map<string, unknown>();
  // One object for all tests, changed in place: the service reads isAndroid anew for each reply
  // that brings menus, so a test may set it after the injection.
  const platform = { isAndroid: false };
  let menus: MainMenuService;
  let navigation: NavigationStateService;
  let table: OrderStateService;

  beforeEach(() => {
    stored.clear();
    platform.isAndroid = false;
    mainMenu.mockReset();
    // A missing key gives null. Set writes to the map before its promise settles, so a test finds
    // the city there although the service doesn't wait for the write.
    const storage = {
      get: async (key: string) => ({ value: stored.get(key) ?? null }),
      set: async (key: string, value: unknown) => void stored.set(key, value),
      remove: async (key: string) => void stored.delete(key),
      keys: async () => [...stored.keys()],
    };
    TestBed.configureTestingModule({
      providers: [
        provideStore({
          [navigationState.name]: navigationState.reducer,
          [orderState.name]: orderState.reducer,
        }),
        { provide: ApiService, useValue: { mainMenu } },
        { provide: PlatformService, useValue: platform },
        { provide: StorageService, useValue: storage },
      ],
    });
    // Creating the service also registers its handler with ForgetService; without that the stored
    // city would outlast the organisation.
    menus = TestBed.inject(MainMenuService);
    navigation = TestBed.inject(NavigationStateService);
    table = TestBed.inject(OrderStateService);
  });

  const deliver = (side_menu: MenuItem[], bottom_menu: MenuItem[]) =>
    mainMenu.mockResolvedValue({ success: true, side_menu, bottom_menu });

  // An empty city counts as none given, and a stored value that isn't a filled string is ignored:
  // false leads to a request without city_id.
  it.each([
    { given: 7, remembered: '5', sent: { city_id: 7 } },
    { given: null, remembered: '5', sent: { city_id: '5' } },
    { given: null, remembered: undefined, sent: {} },
    { given: '', remembered: false, sent: {} },
  ])('asks for $sent when the city is $given and $remembered was stored', async (cities) => {
    stored.set('cityId', cities.remembered);
    deliver([item('home')], []);
    await menus.callApiMainMenu(cities.given, true);
    expect(mainMenu).toHaveBeenCalledWith(cities.sent, true);
    expect(stored.get('cityId')).toBe(cities.given || cities.remembered);
  });

  it('forgets the city and the table of an organisation that the guest has left', async () => {
    stored.set('cityId', '5');
    table.setDeskNumber(12);
    await TestBed.inject(ForgetService).forgetOrganization();
    expect(stored.has('cityId')).toBe(false);
    expect(table.getIsMobileOrderActive()).toBe(false);
  });

  it('gives items the class of their icon, and an unknown icon none', async () => {
    // A dash at the end selects the prefix icon- in place of app-icon-, so user-1- becomes
    // icon-user. Gift fails on its capital letter. Plain objects inherit a property called
    // constructor, so a careless lookup would find something for that name. The class "old" from
    // the reply survives in no case.
    const icons = ['gift-2', 'map', 'chat', 'chat-', 'user-1-', 'percent-icon', 'Gift', 'constructor'];
    deliver(
      icons.map((icon) => item('menu', { icon, class: 'old' })),
      [],
    );
    await menus.callApiMainMenu(null, false);
    expect(navigation.leftMenuItems.map((item) => item.class)).toEqual([
      'app-icon-gift-2',
      'app-icon-placeholder',
      'app-icon-chat',
      'icon-chat',
      'icon-user',
      'app-icon-percent',
      undefined,
      undefined,
    ]);
  });

  it('leaves out the invitation that Android has no page for', async () => {
    platform.isAndroid = true;
    const items = [item('invite_friend'), item('invite_friend_code')];
    deliver(items, items);
    await menus.callApiMainMenu(null, false);
    expect(navigation.leftMenuItems.map(({ action }) => action)).toEqual(['invite_friend_code']);
    // Only the side menu is filtered, and only by the exact action, so the bottom menu keeps both
    // items.
    expect(navigation.bottomMenuItems).toHaveLength(2);
  });

  it('does not let the menus of an earlier city replace those of the chosen one', async () => {
    let answerLate!: (reply: object) => void;
    // The executor runs at once, so answerLate is set before it is called. The first request takes
    // this pending promise, the second one the answer from deliver; when the late reply comes, a
    // newer load has started and it is dropped.
    mainMenu.mockReturnValueOnce(new Promise((resolve) => (answerLate = resolve)));
    const early = menus.callApiMainMenu(1, true);
    deliver([item('home')], []);
    await menus.callApiMainMenu(2, true);
    answerLate({ side_menu: [item('old')], bottom_menu: [] });
    await early;
    expect(navigation.leftMenuItems.map(({ action }) => action)).toEqual(['home']);
  });

  it('keeps the menus when a reply brings none, and takes one alone', async () => {
    deliver([item('home')], [item('profile')]);
    await menus.callApiMainMenu(null, true);
    // Two empty lists leave the menus alone. Further down one filled list is enough for both to be
    // replaced, which empties the side menu.
    deliver([], []);
    await menus.callApiMainMenu(null, true);
    expect([navigation.leftMenuItems, navigation.bottomMenuItems]).toMatchObject([
      [{ action: 'home' }],
      [{ action: 'profile' }],
    ]);

    deliver([], [item('catalog')]);
    await menus.callApiMainMenu(null, true);
    expect(navigation.leftMenuItems).toEqual([]);
    expect(navigation.bottomMenuItems).toMatchObject([{ action: 'catalog' }]);
  });

  it('has the start ask again as long as there are no menus at all, and leaves the page alone meanwhile', async () => {
    const updates = TestBed.inject(MainPageUpdateService);
    deliver([], []);
    await expect(menus.ensureMenus(null)).rejects.toThrow();
    // Read after one failed start and compared after the next: a start without menus must not
    // touch the flag, or the page would be renewed with each attempt.
    const flag = updates.isChangeFlagUpdateNow;
    await expect(menus.ensureMenus(null)).rejects.toThrow();
    expect(updates.isChangeFlagUpdateNow).toBe(flag);
    deliver([item('home')], []);
    await menus.ensureMenus(null);
    await menus.ensureMenus(null);
    // Two failures and one success make three requests. A failed start drops its load, so the next
    // call asks anew; the fourth call finds a load for the same city, null, and shares it.
    expect(mainMenu).toHaveBeenCalledTimes(3);
    expect(updates.isChangeFlagUpdateNow).not.toBe(flag);
  });

  it.each([
    { deskNumber: 12, sent: 'profile', action: 'call_waiter', class: 'app-icon-dinner', title: 'Официант' },
    { deskNumber: '', sent: 'call_waiter', action: 'profile', class: 'app-icon-user', title: 'Профиль' },
  ])('shows "$title" for "$sent" when the table is "$deskNumber"', async ({ deskNumber, sent, ...shown }) => {
    // WaiterBottomMenuService isn't started here, so the table is set first and the item is
    // swapped as the loaded menu is taken over. The other fields of the item, such as
    // action_param, have to survive the swap.
    table.setDeskNumber(deskNumber);
    deliver([], [item('home'), item(sent, { action_param: 3, element_code: 'code' })]);
    await menus.callApiMainMenu(null, false);
    expect(navigation.bottomMenuItems[0].action).toBe('home');
    expect(navigation.bottomMenuItems[1]).toMatchObject({ ...shown, action_param: 3, element_code: 'code' });
  });

  it('offers the waiter as long as the guest is at a table', () => {
    navigation.setBottomMenuItems([item('profile')]);
    TestBed.inject(WaiterBottomMenuService).startWatching();
    // The tick lets pending effects run, so that a change of the table has reached the menu before
    // it is read.
    const shown = () => {
      TestBed.tick();
      return navigation.bottomMenuItems[0].action;
    };
    table.setDeskNumber(12);
    expect(shown()).toBe('call_waiter');
    table.clearRegisteredDesk();
    expect(shown()).toBe('profile');
  });

  it('remembers that there has been a bottom menu', () => {
    const seen: boolean[] = [];
    // The stream gives false on subscribing and true with the first items, and doesn't go back
    // when the list is emptied. showBottomMenu does go back to false.
    navigation.shouldShowBottomMenu$.subscribe((shown) => seen.push(shown));
    navigation.setBottomMenuItems([item('home')]);
    navigation.setBottomMenuItems([]);
    expect(navigation.showBottomMenu).toBe(false);
    expect(seen).toEqual([false, true]);
  });
});
