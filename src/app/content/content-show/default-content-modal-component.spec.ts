/*
 * Opens the article sheet with faked services and checks its pictures, its button and what it
 * shows when there is no article. The open helper prepares the reply, sets the inputs, renders the
 * sheet and waits for loading to end before it hands back the element. Each test calls it once and
 * then looks at the DOM or at the mocks for closing and for actions.
 */
import { CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../core/api/api-service';
import { MetricaService } from '../../core/marketing/metrica-service';
import { OrvikIntegrationService } from '../../core/marketing/orvik-integration-service';
import { NavService } from '../../core/navigation/nav-service';
import { GLOBAL_WINDOW } from '../../core/platform/global-window';
import { PlatformService } from '../../core/platform/platform-service';
import type { ContentItem } from '../../core/records/pages';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { NavigationActionService } from '../../actions/navigation-action-service';
import { SheetFrame } from '../../ui/sheet/sheet-frame';
import { ContentTaps } from './content-taps';
import { DefaultContentModalComponent } from './default-content-modal-component';

describe('DefaultContentModalComponent', () => {
  const contentItem = vi.fn();
  const close = vi.fn();
  const doAction = vi.fn();

  // The mocks are shared by all tests here, so answers such as those prepared for close must not
  // carry over.
  beforeEach(() => [contentItem, close, doAction].forEach((mock) => mock.mockReset()));

  async function open(
    item: Partial<ContentItem>,
    inputs: { galvoriaDisableImg?: boolean; itemId?: string } = {},
  ) {
    contentItem.mockResolvedValue({ item });
    TestBed.configureTestingModule({
      providers: [
        { provide: ApiService, useValue: { contentItem } },
        { provide: GLOBAL_WINDOW, useValue: { DEPLOYMENT: { pictureServiceAddress: 'https://sizes/' } } },
        { provide: MetricaService, useValue: { event: vi.fn() } },
        { provide: NavigationActionService, useValue: { doAction } },
        { provide: NavService, useValue: {} },
        { provide: OrvikIntegrationService, useValue: { getEvents: () => ({ visit: vi.fn() }) } },
        { provide: PlatformService, useValue: { width: 360, height: 640 } },
        { provide: SheetHandle, useValue: { close } },
        { provide: VariablesStateService, useValue: { getVariable: (key: string) => key } },
      ],
    });
    // The component provides ContentTaps itself, and that would win over a provider of the testing
    // module. The override has to come before the component is created.
    TestBed.overrideComponent(DefaultContentModalComponent, {
      set: { providers: [{ provide: ContentTaps, useValue: { makeButtons: vi.fn(), run: vi.fn() } }] },
    });
    // The phone UI kit's elements need a real browser.
    TestBed.overrideComponent(SheetFrame, { set: { imports: [], schemas: [CUSTOM_ELEMENTS_SCHEMA] } });
    const sheet = TestBed.createComponent(DefaultContentModalComponent);
    // Set before the first rendering, because loading starts in ngOnInit and reads itemId there.
    // The given inputs come last, so an empty itemId replaces the 7.
    for (const [name, value] of Object.entries({ itemId: 7, ...inputs })) {
      sheet.componentRef.setInput(name, value);
    }
    const element = sheet.nativeElement as HTMLElement;
    await sheet.whenStable();
    // Content and failure alike appear only once the element with the status role has gone.
    await vi.waitUntil(() => !element.querySelector('[role=status]'));
    return element;
  }

  const images = ['https://store/a.png', 'https://store/b.png'];
  const video_url = '<iframe width="560" height="315" src="https://video.example/7"></iframe>';

  // The screen is 360 wide and sizes are doubled. A ratio of 2 gives 360 by 180, hence 720x360; a
  // ratio of 0 is replaced by 1, hence 720x720.
  it.each([
    ['one picture', { images: [images[0]], image_ratio: 2 }, {}, ['720x360']],
    ['several', { images, image_ratio: 0 }, {}, ['720x720', '720x720']],
    ['none when the opener shows them itself', { images }, { galvoriaDisableImg: true }, []],
    ['none beside a video', { images, video_url }, {}, []],
  ])('shows %s', async (_, item, inputs, sizes) => {
    const pictures = Array.from((await open(item, inputs)).querySelectorAll('img'));
    expect(pictures.map(({ src }) => src.split('/')[3])).toEqual(sizes);
  });

  it('closes before the button leads on, and leads on once', async () => {
    const element = await open({ button_text: 'Меню', button_action: 'shop_group', button_action_param: 3 });
    // The second tap meets a sheet that is closing already.
    close.mockResolvedValueOnce(true).mockResolvedValue(false);
    const button = element.querySelector<HTMLElement>('#content-button')!;
    button.click();
    button.click();
    // Both clicks still wait for the promise from close, so nothing may have led on yet.
    expect(doAction).not.toHaveBeenCalled();
    await vi.waitFor(() => expect(close).toHaveBeenCalledTimes(2));
    // The second close resolved to false, which ends that click without an action.
    expect(doAction).toHaveBeenCalledExactlyOnceWith({ action: 'shop_group', action_param: 3 });
  });

  // In the first case the reply holds null as its item; in the second the empty itemId means no
  // request is made. Both end in the same error.
  it.each([
    ['an article that is gone', null, {}],
    ['no article at all', {}, { itemId: '' }],
  ])('says so instead of waiting for %s', async (_, item, inputs) => {
    const element = await open(item as Partial<ContentItem>, inputs);
    expect(element.querySelector('[role=alert]')?.textContent).toContain('Страница не открылась');
  });

  it('has no button that leads nowhere', async () => {
    // The button has its text, but an empty action is enough to leave it out.
    const element = await open({ button_text: 'Меню', button_action: '' });
    expect(element.querySelector('button')).toBeNull();
  });
});
