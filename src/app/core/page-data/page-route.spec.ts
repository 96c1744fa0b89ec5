import { booleanAttribute, Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, withComponentInputBinding } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { BootstrapService } from '../app-state/bootstrap-service';
import { paths } from '../navigation/paths';
import { pageRoute } from './page-route';

@Component({ template: '' })
class Page {
  readonly isOpen = input(true, { transform: booleanAttribute });
}

describe('pageRoute', () => {
  it('opens a page after the start, with what its address says', async () => {
    const load = vi.fn(async () => ({ component: Page }));
    TestBed.configureTestingModule({
      providers: [provideRouter([pageRoute(paths.promocode, load)], withComponentInputBinding())],
    });
    const harness = await RouterTestingHarness.create();
    const opened = harness.navigateByUrl('/promocode?isOpen=false', Page);
    await vi.waitFor(() => expect(load).toHaveBeenCalled());
    await new Promise((resolve) => setTimeout(resolve));
    expect(TestBed.inject(Router).url).toBe('/');

    TestBed.inject(BootstrapService).setReady();
    expect((await opened).isOpen()).toBe(false);
  });
});
