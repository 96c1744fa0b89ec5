import type {
  ElementCustomProps,
  WidgetDataItem,
  WidgetElementProps,
  WidgetModeType,
} from '../model/widget-props.ts';
import { dataId, make, px, UNIQ_ID } from '../names.ts';
import type { PageOwner } from '../page/page-owner.ts';

/** What an element knows of the page on which it stands. */
export interface ElementPage {
  readonly mode: WidgetModeType;
  readonly owner: PageOwner;
  readonly elements: readonly WidgetElementComponent[];
  getElementCustomProps(elementId: WidgetElementProps['id']): ElementCustomProps | undefined;
  /** What an input begins with. The widget hears of it when the page is ready, unless the guest was quicker. */
  reportFirst(item: WidgetDataItem): void;
  report(item: WidgetDataItem): void;
  elementWith(id: WidgetElementProps['id']): WidgetElementComponent | undefined;
}

/**
 * One element of a page: a box in its place, with a content. Each kind adds its own content, and tells the widget what the
 * guest does with it.
 */
export class WidgetElementComponent<Props extends WidgetElementProps = WidgetElementProps> {
  readonly id: string;
  readonly inputId: string;
  readonly props: Props;
  /** The outer box. */
  readonly element = make('div', 'widget-element');
  protected elementContent = make('div', 'widget-element__content');
  protected readonly page: ElementPage;
  /** Its place in the pile, from the lowest on. */
  readonly index: number;
  /** Ends with the element; for what it hears from outside its box. */
  readonly life = new AbortController();

  constructor(props: Props, index: number, page: ElementPage) {
    this.props = props;
    this.index = index;
    this.page = page;
    this.id = `${UNIQ_ID}-${props.id}`;
    this.inputId = dataId(props.id);
  }

  /** Whether it is there with its page: another answer may have hidden it, and a tooltip only comes with a pointer. */
  isSeen(): boolean {
    const isHidden = this.element.style.visibility === 'hidden' || this.props.tooltip?.useAsTooltip;
    return !isHidden && this.hasContent();
  }

  /** Whether a list of the element lies open over the page. */
  isOpen(): boolean {
    return false;
  }

  createElement(): HTMLElement {
    this.element.id = this.id;
    this.fill(this.elementContent);
    this.element.append(this.elementContent);
    this.setElementStyles();
    const hoverAction = this.props.elementActionHover;
    if (hoverAction?.endpoint) {
      this.element.addEventListener('mouseenter', () => this.page.owner.onHoverAction(hoverAction));
    }
    return this.element;
  }

  /** The element leaves its page. */
  remove() {
    this.life.abort();
    this.element.remove();
  }

  setElementVisibility(visibility: 'visible' | 'hidden') {
    this.element.style.visibility = visibility;
  }

  getDataProps(): WidgetDataItem {
    return { id: this.inputId, type: this.props.name, value: this.props.label };
  }

  /** The one native control that holds the value, where there is one. */
  getElementInput(): HTMLInputElement | HTMLTextAreaElement | undefined {
    return undefined;
  }

  /** Heard by buttons that send the page. */
  setDisabled(_isDisabled: boolean) {}

  /** The page comes or goes. */
  onToggle(_isVisible: boolean) {}

  /** Whether there is anything of it to see. */
  protected hasContent(): boolean {
    const { width, height } = this.props.size;
    return width > 0 && height > 0;
  }

  protected fill(_content: HTMLElement) {}

  protected setElementStyles() {
    const { size, position, corners, boxShadow, hidden, visibility = 'visible' } = this.props;
    const { topLeft, topRight, bottomRight, bottomLeft } = corners;
    Object.assign(this.element.style, {
      width: px(size.width),
      height: px(size.height),
      left: px(position.left),
      top: px(position.top),
      borderRadius: [topLeft, topRight, bottomRight, bottomLeft].map(px).join(' '),
      zIndex: String(this.getZIndex()),
      visibility: hidden ? 'hidden' : visibility,
    });
    if (boxShadow) {
      const { offsetX, offsetY, blurRadius, spreadRadius, color } = boxShadow;
      const sizes = [offsetX, offsetY, blurRadius, spreadRadius].map(px);
      this.element.style.boxShadow = [...sizes, color].join(' ');
    }
  }

  protected getZIndex(): number {
    return 10_000 + this.index;
  }
}
