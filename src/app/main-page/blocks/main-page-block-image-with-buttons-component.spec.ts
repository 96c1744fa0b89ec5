/*
 * Renders the block for a screen 375 pixels wide, with a fake tap service and a made-up picture
 * address. The tests go through show, which configures the module, creates the component and hands
 * back its host element, the fixture and the signal behind the block input. They check the CSS
 * that the block writes, the order of its buttons, what taps hand on, and when the block hides and
 * returns.
 */
import { inputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { BootstrapService } from '../../core/app-state/bootstrap-service';
import { MetricaService } from '../../core/marketing/metrica-service';
import { GLOBAL_WINDOW } from '../../core/platform/global-window';
import { PlatformService } from '../../core/platform/platform-service';
import type { ImageBlock } from '../../core/records/main-page';
import { BlockTapService } from '../../actions/block-tap-service';
import { MainPageBlockImageWithButtonsComponent } from './main-page-block-image-with-buttons-component';

describe('MainPageBlockImageWithButtonsComponent', () => {
  // Resolves to true, because the block hides after a pop-up only when the tap service reports
  // that something was started.
  const run = vi.fn(async () => true);

  function show(block: Partial<ImageBlock>) {
    // The mock is shared by the tests, so calls from the one before would spoil the counts.
    // Clearing leaves its implementation in place.
    run.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: BlockTapService, useValue: { run } },
        { provide: PlatformService, useValue: { width: 375, height: 667 } },
        {
          provide: GLOBAL_WINDOW,
          useValue: { DEPLOYMENT: { pictureServiceAddress: 'https://sizes/' } },
        },
      ],
    });
    TestBed.inject(BootstrapService).setReady();
    const input = signal({ type: 'image_with_buttons', image: 'https://store/a.png', ...block });
    const fixture = TestBed.createComponent(MainPageBlockImageWithButtonsComponent, {
      bindings: [inputBinding('block', input)],
    });
    fixture.detectChanges();
    return { input, fixture, host: fixture.nativeElement as HTMLElement };
  }

  // Leaves 375 - 2 * 10 - 2 * 2 = 351 pixels for the picture, which is asked for at double size:
  // 702.
  const style = { marginHorizontal: 10, borderWidthHorizontal: 2 };

  // In the first case the shape decides: 750 / 300 = 2.5, and 351 / 2.5 = 140.4 is rounded to 140.
  // In the second the height comes from the style, less both borders: 200 - 2 * 2 = 196, doubled
  // to 392.
  it.each([
    { block: { image_param: { width: 750, height: 300 }, style }, height: 140, requested: '702x0' },
    {
      block: { style: { ...style, height: 200, borderWidthVertical: 2 } },
      height: 196,
      requested: '702x392',
    },
  ])('asks for a picture of $requested', ({ block, height, requested }) => {
    const { host } = show(block);
    const css = host.querySelector('style')!.textContent;
    expect(css).toContain(`height: ${height}px;`);
    expect(css).toContain(`url("https://sizes/${requested}/https://store/a.png")`);
  });

  it('draws the buttons that have a title', async () => {
    const { host } = show({
      button0: {},
      button4: { title: 'Меню', action: 'catalog' },
      button2: { title: 'Карта' },
    });
    const buttons = Array.from(host.querySelectorAll<HTMLElement>('.block-button'));
    // The order is that of the component's own list, not of the object above, and button0 is gone
    // because it has no title.
    expect(buttons.map((button) => button.textContent.trim())).toEqual(['Карта', 'Меню']);
    buttons[1].click();
    const tap = expect.objectContaining({ action: 'catalog' });
    // The tap service is reached through a dynamic import, so the call comes some time after the
    // click.
    await vi.waitFor(() => expect(run).toHaveBeenCalledExactlyOnceWith('buttonOnPicture', tap));
  });

  it('counts taps also where they lead nowhere', async () => {
    const { host } = show({ element_code: 'picture', button1: { title: 'Меню', element_code: 'menu' } });
    const event = vi.spyOn(TestBed.inject(MetricaService), 'event').mockResolvedValue();
    host.querySelector<HTMLElement>('.picture')!.click();
    host.querySelector<HTMLElement>('.block-button')!.click();
    expect(event.mock.calls).toEqual([['picture'], ['menu']]);
    // The one call is the button's: a picture with a code but no action is a plain div without a
    // click handler.
    await vi.waitFor(() => expect(run).toHaveBeenCalledOnce());
  });

  it('makes room after its pop-up, until the page has new content', async () => {
    vi.useFakeTimers();
    const { host, input, fixture } = show({ action: 'orvik_widget', action_param: 'autumn' });
    const block = host.querySelector<HTMLElement>('.block')!;
    host.querySelector<HTMLElement>('.picture')!.click();
    // Fake timers don't drive a dynamic import, so it is awaited before the clock moves on.
    await vi.dynamicImportSettled();
    await vi.advanceTimersByTimeAsync(750);
    fixture.detectChanges();
    expect(block.hidden).toBe(true);
    // A copy with the same fields is still a new object, and that is enough to reset the hidden
    // state.
    input.update((content) => ({ ...content }));
    fixture.detectChanges();
    expect(block.hidden).toBe(false);
    vi.useRealTimers();
  });
});
