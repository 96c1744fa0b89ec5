/*
 * Checks how the block sizes its pictures, how many buttons it shows and what a tap passes on, on
 * a screen 375 pixels wide and with a fake tap service. Each test calls show, which sets up the
 * module and returns the rendered host element.
 */
import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { BootstrapService } from '../../core/app-state/bootstrap-service';
import { GLOBAL_WINDOW } from '../../core/platform/global-window';
import { PlatformService } from '../../core/platform/platform-service';
import type { ButtonsBlock } from '../../core/records/main-page';
import { BlockTapService } from '../../actions/block-tap-service';
import { MainPageBlockWithButtonsComponent } from './main-page-block-with-buttons-component';

describe('MainPageBlockWithButtonsComponent', () => {
  // Returns nothing, since the block ignores the result. A single test taps, so the calls need no
  // clearing between tests.
  const run = vi.fn();

  function show(block: Partial<ButtonsBlock>): HTMLElement {
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: BlockTapService, useValue: { run } },
        { provide: PlatformService, useValue: { width: 375, height: 667 } },
        { provide: GLOBAL_WINDOW, useValue: { DEPLOYMENT: { pictureServiceAddress: 'https://sizes/' } } },
      ],
    });
    TestBed.inject(BootstrapService).setReady();
    const fixture = TestBed.createComponent(MainPageBlockWithButtonsComponent, {
      bindings: [inputBinding('block', () => ({ type: 'block_with_buttons', ...block }))],
    });
    fixture.detectChanges();
    return fixture.nativeElement;
  }

  const block_content = ['a', 'b', 'c'].map((name) => ({
    file: `${name}.png`,
    action_code: 'shop_group',
    action_params: name,
    upper_block_product_showcase_id: 3,
  }));
  const image_param = { width: 300, height: 100 };
  // Leaves a width of 375 - 2 * 10 = 355, so pictures are requested 710 wide.
  const style = { marginHorizontal: 10, borderWidthVertical: 4 };

  // At a ratio of 3 a lone button is 118 high: 236 is requested, and the borders make 118 + 2 * 4
  // = 126. Three buttons are 118 wide and 39 high each, which makes 47, yet the requested size
  // stays the same. Without a shape the ratio is 2: 177.5 rounds to 178, hence 356 and 186.
  it.each([
    { what: 'one', block: { image_param, style }, count: 1, size: '710x236', height: 126 },
    {
      what: 'three',
      block: { image_param, style, block_options: {} },
      count: 3,
      size: '710x236',
      height: 47,
    },
    { what: 'one without a shape', block: { style }, count: 1, size: '710x356', height: 186 },
  ])('shows $what', ({ block, count, size, height }) => {
    const element = show({ ...block, block_content });
    const pictures = Array.from(element.querySelectorAll('img'));
    expect(pictures).toHaveLength(count);
    expect(pictures[0].src).toBe(`https://sizes/${size}/a.png`);
    // The leading space keeps properties such as line-height from matching.
    expect(element.querySelector('style')!.textContent).toContain(` height: ${height}px`);
  });

  it('hands on what the platform has attached to the button', async () => {
    // An empty array is truthy, so it counts as options and the second button exists to be tapped.
    const element = show({ title: 'Сезон', block_options: [], block_content });
    element.querySelectorAll('button')[1].click();
    const tap = { action: 'shop_group', parameter: 'b', showcaseId: 3, title: 'Сезон' };
    await vi.waitFor(() => expect(run).toHaveBeenCalledExactlyOnceWith('pictureButton', tap));
  });

  it('is empty without buttons', () => expect(show({}).querySelector('button')).toBeNull());
});
