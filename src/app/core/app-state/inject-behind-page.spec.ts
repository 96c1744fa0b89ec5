import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { CodeOnDemand } from '../dialogs/code-on-demand';
import { BootstrapService } from './bootstrap-service';
import { injectForTap } from './inject-behind-page';

@Injectable({ providedIn: 'root' })
class Taps {}

it('asks for the code behind a button again with the next tap, when it did not come', async () => {
  vi.spyOn(console, 'error').mockImplementationOnce(() => {});
  vi.spyOn(CodeOnDemand.prototype, 'isTriedAgain').mockResolvedValueOnce(false);
  TestBed.configureTestingModule({ providers: [provideAppStores()] });
  TestBed.inject(BootstrapService).setReady();
  const load = vi.fn(async () => Taps).mockRejectedValueOnce(new TypeError('offline'));
  const taps = TestBed.runInInjectionContext(() => injectForTap(load));

  expect(await taps()).toBeUndefined();
  expect(await taps()).toBeInstanceOf(Taps);
});
