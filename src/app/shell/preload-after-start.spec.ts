/*
 * Holds the queue to its order with promises that the test settles by hand. The overlays are
 * stubbed, so the service's own loads pass quickly and the two named ones come after them.
 */
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../testing/app-stores';
import { BootstrapService } from '../core/app-state/bootstrap-service';
import { UnderWay } from '../core/requests/under-way';
import { Overlays } from '../core/sheets/overlays';
import { PreloadAfterStart } from './preload-after-start';

it('fetches one thing after the other, and nothing while a tap waits', async () => {
  const frame = async () => {};
  const overlays = { sheets: frame, dialogs: frame, notices: frame };
  TestBed.configureTestingModule({
    providers: [provideAppStores(), { provide: Overlays, useValue: overlays }],
  });
  const begun: string[] = [];
  const fetchAhead = (name: string) => {
    let end!: () => void;
    const code = new Promise<void>((resolve) => (end = resolve));
    // The comma hands back the open promise, so a name in `begun` means begun, not finished.
    void TestBed.inject(PreloadAfterStart).fetch(() => (begun.push(name), code));
    return end;
  };
  const [endOfMenu] = ['menu', 'cart'].map(fetchAhead);
  TestBed.inject(BootstrapService).setReady();
  // Real timers here: the service's own imports are ahead of the menu and take real time.
  await vi.waitFor(() => {
    TestBed.tick();
    expect(begun).toEqual(['menu']);
  }, 20_000);

  vi.useFakeTimers();
  const pass = async () => {
    // The tick between the two waits runs the effect through which `toObservable` passes on a
    // changed signal.
    await vi.advanceTimersByTimeAsync(2000);
    TestBed.tick();
    await vi.advanceTimersByTimeAsync(2000);
  };
  await pass();
  expect(begun).toEqual(['menu']);
  let answer!: () => void;
  void TestBed.inject(UnderWay).until(new Promise<void>((resolve) => (answer = resolve)));
  TestBed.tick();
  // The menu is done now, so the waiting request alone holds the cart back.
  endOfMenu();
  await pass();
  expect(begun).toEqual(['menu']);
  answer();
  await pass();
  expect(begun).toEqual(['menu', 'cart']);
  vi.useRealTimers();
});
