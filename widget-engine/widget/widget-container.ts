import type { WidgetCustomElement } from '../manager/widget-custom-element.ts';
import type { Sides, WidgetPageStyleProps } from '../model/widget-props.ts';
import { make, named, px } from '../names.ts';
import type { PageSize } from '../page/fit.ts';
import { placeOnScreen } from './layout.ts';

const noScroll = named('widget-no-scroll');

/** As long as one of them dims the host's page, it doesn't scroll. */
const dimming = new Set<WidgetContainer>();

const inOrder = ({ top, right, bottom, left }: Sides) => [top, right, bottom, left].map(px).join(' ');

interface PlacedPage {
  readonly styleProps: WidgetPageStyleProps;
  readonly wrapperSize: { width: number; height: number };
  getInitialSize(): PageSize;
}

/** Where a widget is drawn: over the host's page, or in a part of it; with the layer that dims what is behind. */
export class WidgetContainer {
  readonly widget = make('div', 'widget');
  /** Inside a page of the host: keeps the room that the shrunk widget takes. */
  private readonly holder?: HTMLElement;
  private readonly overlay = make('div', 'widget-overlay');
  /** The host's page may be hidden when the widget comes, and has no width then. */
  private readonly widthWatcher = new ResizeObserver(() => this.fillHolder());
  private page?: PlacedPage;
  /** Where the guest was before the pop-up came. */
  private readonly focusedBefore = document.activeElement;

  constructor(host: WidgetCustomElement, containerId?: string) {
    if (containerId === undefined) {
      this.widget.role = 'dialog';
      this.widget.tabIndex = -1;
      host.appendElement(this.widget);
      return;
    }
    const container = document.getElementById(containerId);
    if (!container) throw new Error(`Container "${containerId}" is undefined`);
    this.holder = make('div', 'widget-static');
    this.holder.append(this.widget);
    container.append(this.holder);
    this.widthWatcher.observe(this.holder);
  }

  /** Puts the widget where the page wants it, in a size that fits. */
  setContainerStyles(page: PlacedPage, onOverlayClick: () => void) {
    const { margins, overlay, position } = page.styleProps;
    this.page = page;
    this.widget.removeAttribute('style');
    this.setOverlay(overlay, onOverlayClick);
    if (this.holder) return this.fillHolder();
    Object.assign(this.widget.style, placeOnScreen(position, margins, page.getInitialSize()));
  }

  /** A screen reader goes on with the page that has come. Beside a pop-up that dims nothing the guest may go on writing. */
  takeFocus(title: string) {
    const isModal = dimming.has(this);
    this.widget.ariaModal = String(isModal);
    this.widget.ariaLabel = title;
    const isWriting = document.activeElement?.matches('input, textarea');
    if (isModal || !isWriting) this.widget.focus({ preventScroll: true });
  }

  remove() {
    this.widthWatcher.disconnect();
    this.toggleNoScroll(false);
    this.overlay.remove();
    this.widget.remove();
    this.holder?.remove();
    const isFocusLost = !this.holder && document.activeElement === document.body;
    if (isFocusLost && this.focusedBefore instanceof HTMLElement)
      this.focusedBefore.focus({ preventScroll: true });
  }

  private fillHolder() {
    if (!this.holder || !this.page) return;
    const { margins } = this.page.styleProps;
    const { width, height } = this.page.wrapperSize;
    const scale = this.holder.clientWidth / (width + margins.left + margins.right);
    this.holder.style.height = px((height + margins.top + margins.bottom) * scale);
    Object.assign(this.widget.style, {
      position: 'relative',
      padding: inOrder(margins),
      transformOrigin: '0 0',
      transform: `scale(${scale})`,
    });
  }

  private setOverlay(props: WidgetPageStyleProps['overlay'], onClick: () => void) {
    this.toggleNoScroll(props.use && !this.holder);
    if (!props.use) return this.overlay.remove();
    this.overlay.style.display = 'block';
    this.overlay.style.position = this.holder ? 'absolute' : 'fixed';
    this.overlay.style.backgroundColor = props.color;
    this.overlay.onclick = onClick;
    this.widget.before(this.overlay);
  }

  private toggleNoScroll(isOn: boolean) {
    dimming[isOn ? 'add' : 'delete'](this);
    document.body.classList.toggle(noScroll, dimming.size > 0);
  }
}
