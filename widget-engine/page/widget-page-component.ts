import { animate } from '../animations/animate.ts';
import type { Direction } from '../animations/animations-list-service.ts';
import { componentOf } from '../elements/element-table.ts';
import { InputElementComponent } from '../elements/input-element.ts';
import type { LogoProps } from '../elements/logo-element.ts';
import type { ElementPage, WidgetElementComponent } from '../elements/widget-element-component.ts';
import { NO_SIZE_ELEMENTS } from '../model/element-kinds.ts';
import type {
  ElementCustomProps,
  WidgetDataItem,
  WidgetElementProps,
  WidgetModeType,
  WidgetPageStyleProps,
  WidgetProps,
} from '../model/widget-props.ts';
import { make, px } from '../names.ts';
import { fit, type PageSize } from './fit.ts';
import type { PageOwner } from './page-owner.ts';
import { calcTooltipPosition, tooltipAnimation } from './tooltips.ts';
import { newDefaultValue } from './value-sources.ts';

export interface WidgetPageOptions {
  id: string;
  elementsProps: WidgetElementProps[];
  elementsCustomProps: ElementCustomProps[];
  widgetProps: WidgetProps;
  styleProps: WidgetPageStyleProps;
  mode: WidgetModeType;
  owner: PageOwner;
}

type Play = (box: HTMLElement, animation?: WidgetElementProps['animation']) => Promise<void>;

/** Until then the inputs of a new page keep to themselves what they begin with. */
const timeToGetReady = 1000;

/** One page of a widget: as large as the elements on it. */
export class WidgetPageComponent implements ElementPage {
  readonly id: string;
  readonly mode: WidgetModeType;
  readonly owner: PageOwner;
  readonly styleProps: WidgetPageStyleProps;
  readonly wrapper = make('div', 'widget__wrapper');
  readonly elements: WidgetElementComponent[];

  private readonly content = make('div', 'widget__content');
  private readonly options: WidgetPageOptions;
  /** Of the page alone, without margins. */
  readonly wrapperSize: { width: number; height: number };
  private readonly life = new AbortController();
  /** The values with which the inputs begin, by the name of the value. Nothing once the page is ready. */
  private firstValues? = new Map<string, WidgetDataItem>();

  constructor(options: WidgetPageOptions) {
    this.id = options.id;
    this.mode = options.mode;
    this.owner = options.owner;
    this.styleProps = options.styleProps;
    this.options = options;
    this.wrapperSize = this.setWrapperSize();
    this.wrapper.append(this.content);
    this.elements = options.elementsProps.flatMap((props, index) => this.createPageElement(props, index));
    this.content.append(...this.elements.map(({ element }) => element));
    const getReady = setTimeout(() => this.getReady(), timeToGetReady);
    this.life.signal.addEventListener('abort', () => clearTimeout(getReady));
    if (this.mode === 'image') return;
    this.elements.forEach((element) => this.setTooltip(element));
    const onResize = () => this.owner.onWrapperScale(this.id);
    window.addEventListener('resize', onResize, { signal: this.life.signal });
  }

  get inputs(): InputElementComponent[] {
    return this.elements.filter((element) => element instanceof InputElementComponent);
  }

  /** Nothing of it would be seen but its overlay, which locks the guest out of the host's page. */
  get isEmpty(): boolean {
    return !this.elements.some((element) => element.isSeen());
  }

  /** Its first text. */
  get title(): string {
    const text = this.elements.find(({ props }) => props.elementType === 'arbitraryText');
    return text?.element.textContent ?? '';
  }

  /** With the margins of the widget, also where the page has its own. */
  getInitialSize(): PageSize {
    const { top, right, bottom, left } = this.options.widgetProps.margins;
    const { width, height } = this.wrapperSize;
    return fit(width + left + right, height + top + bottom);
  }

  getElementCustomProps(elementId: WidgetElementProps['id']): ElementCustomProps | undefined {
    return this.options.elementsCustomProps.find(({ id }) => String(id) === String(elementId));
  }

  elementWith(id: WidgetElementProps['id']): WidgetElementComponent | undefined {
    return this.elements.find(({ props }) => String(props.id) === String(id));
  }

  reportFirst(item: WidgetDataItem) {
    if (this.firstValues) this.firstValues.set(item.id, item);
    else this.owner.onDataChange(item);
  }

  report(item: WidgetDataItem) {
    // What the guest has entered meanwhile counts, not what the element began with.
    this.firstValues?.delete(item.id);
    this.owner.onDataChange(item);
  }

  onToggle(isVisible: boolean) {
    this.elements.forEach((element) => element.onToggle(isVisible));
  }

  /** The page comes or goes as a whole. */
  async toggleWhole(isVisible: boolean, play: Play): Promise<void> {
    if (isVisible) this.displayElements(true);
    await play(this.wrapper);
    if (!isVisible) this.displayElements(false);
  }

  /** Each element comes or goes by itself. */
  async toggleElements(isVisible: boolean, play: Play): Promise<void> {
    const hasSize = ({ props }: WidgetElementComponent) => !NO_SIZE_ELEMENTS.includes(props.elementType);
    if (isVisible) {
      this.wrapper.style.display = 'block';
      this.displayElements(true, (element) => !hasSize(element));
    }
    const moving = this.elements.filter((element) => hasSize(element) && !isTooltip(element));
    await Promise.all(moving.map(({ element, props }) => play(element, props.animation)));
    if (isVisible) return;
    this.wrapper.style.display = 'none';
    this.displayElements(false, (element) => !hasSize(element));
  }

  /** Elements that show what was entered elsewhere are made anew with it. */
  updateElementsValuesFromSources(data: WidgetDataItem[]) {
    for (const element of [...this.elements]) {
      const update = newDefaultValue(element.props, data);
      if (update) this.updatePageElement(element, update.value);
    }
  }

  close() {
    this.life.abort();
    this.elements.forEach((element) => element.remove());
  }

  /** The widget hears with what the inputs begin: after a while, or when the first button is tapped. */
  getReady() {
    const values = this.firstValues?.values() ?? [];
    this.firstValues = undefined;
    for (const item of values) this.owner.onDataChange(item);
    this.owner.onPageReady();
  }

  private setWrapperSize() {
    const boxes = this.options.elementsProps.filter(
      (props) => !NO_SIZE_ELEMENTS.includes(props.elementType) && this.isDrawn(props),
    );
    const left = Math.min(...boxes.map(({ position }) => position.left));
    const top = Math.min(...boxes.map(({ position }) => position.top));
    const right = Math.max(...boxes.map(({ position, size }) => position.left + size.width));
    const bottom = Math.max(...boxes.map(({ position, size }) => position.top + size.height));
    const size = boxes.length ? { width: right - left, height: bottom - top } : { width: 0, height: 0 };
    Object.assign(this.wrapper.style, { width: px(size.width), height: px(size.height) });
    if (boxes.length) Object.assign(this.content.style, { left: px(-left), top: px(-top) });
    return size;
  }

  /** One logo that is always to be seen brings all logos of the page. */
  private isDrawn({ elementType }: WidgetElementProps): boolean {
    if (elementType !== 'logo' || (this.options.widgetProps.logoEnabled ?? true)) return true;
    const firstLogo = this.options.elementsProps.find((props) => props.elementType === 'logo');
    return !!(firstLogo as LogoProps | undefined)?.logo?.enabled;
  }

  /** Settings that lack something cost their own element only. */
  private createPageElement(props: WidgetElementProps, index: number): WidgetElementComponent[] {
    const Component = this.isDrawn(props) && componentOf(props);
    if (!Component) return [];
    const element = new Component(props, index, this);
    try {
      element.createElement();
      return [element];
    } catch (error) {
      element.remove();
      console.warn(`Element "${props.id}" can't be drawn`, error);
      return [];
    }
  }

  /** The new element stands where the old one stood, also for a screen reader, and is hidden if that was. */
  private updatePageElement(element: WidgetElementComponent, defaultValue: unknown) {
    const { id } = element.props;
    const [updated] = this.createPageElement({ ...element.props, defaultValue }, element.index);
    if (!updated) return;
    updated.element.style.visibility = element.element.style.visibility;
    element.element.replaceWith(updated.element);
    element.remove();
    this.elements.splice(this.elements.indexOf(element), 1, updated);
    const isConcerned = ({ props }: WidgetElementComponent) =>
      String(props.id) === String(id) || String(props.tooltip?.elementId) === String(id);
    this.elements.filter(isConcerned).forEach((each) => this.setTooltip(each));
  }

  /** A tooltip is seen while the pointer is on what it explains. */
  private setTooltip(element: WidgetElementComponent) {
    const { tooltip, zIndex } = element.props;
    const target = tooltip && isTooltip(element) && this.elementWith(tooltip.elementId);
    if (!target) return;
    const { top, left } = calcTooltipPosition(target.props, element.props);
    Object.assign(element.element.style, { top: px(top), left: px(left) });
    if (zIndex != null) element.element.style.zIndex = String(110_000 + zIndex);
    const { signal } = element.life;
    const play = (direction: Direction) => () => void animate(element.element, tooltipAnimation, direction);
    target.element.addEventListener('mouseenter', play('show'), { signal });
    target.element.addEventListener('mouseleave', play('close'), { signal });
  }

  private displayElements(
    isVisible: boolean,
    which: (element: WidgetElementComponent) => boolean = () => true,
  ) {
    const concerned = this.elements.filter((element) => which(element) && !isTooltip(element));
    concerned.forEach(({ element }) => (element.style.display = isVisible ? 'block' : 'none'));
  }
}

const isTooltip = ({ props }: WidgetElementComponent) => !!props.tooltip?.useAsTooltip;
