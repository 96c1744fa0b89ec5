import { animate, noAnimation } from '../animations/animate.ts';
import { linkClass, openableAddress, ownPageAt } from '../../src/app/core/outside/addresses.ts';
import type { WidgetElementComponent } from '../elements/widget-element-component.ts';
import type { Showing } from '../manager/showing.ts';
import type { WidgetCustomElement } from '../manager/widget-custom-element.ts';
import type { WidgetsTrackService } from '../manager/widgets-track-service.ts';
import type { ButtonProps, TmqButtonProps } from '../model/button-props.ts';
import type {
  CompleteWidgetProps,
  ElementCustomProps,
  NextWidget,
  TimerEndAction,
  WidgetButtonAction,
  WidgetCancelAction,
  WidgetDataItem,
  WidgetHoverAction,
  WidgetModeType,
} from '../model/widget-props.ts';
import { make, UNIQ_ID } from '../names.ts';
import type { PageOwner } from '../page/page-owner.ts';
import { WidgetPageComponent } from '../page/widget-page-component.ts';
import {
  runButtonAction,
  runCancelAction,
  runHoverAction,
  runTimerEnd,
  warnOfAction,
  type ActingWidget,
} from './actions.ts';
import { calcAnimationDistance } from './layout.ts';
import { LeadRegistration } from './lead-registration.ts';
import { makeButtonLinkFromSources } from './link-from-sources.ts';
import { hasWayOut } from './way-out.ts';
import { WidgetContainer } from './widget-container.ts';
import { WidgetReports } from './widget-reports.ts';

export interface WidgetOptions {
  showing: Showing;
  props: CompleteWidgetProps;
  elementsCustomProps: ElementCustomProps[];
  mode: WidgetModeType;
  track: WidgetsTrackService;
  host: WidgetCustomElement;
  pageId?: string;
  containerId?: string;
  gamificationId?: string;
  gamificationPageId?: string;
}

/** One widget: shows its pages, gathers what the guest enters, carries out what the buttons ask for, and closes. */
export class WidgetComponent implements PageOwner, ActingWidget {
  readonly mode: WidgetModeType;
  readonly containerId?: string;
  readonly reports: WidgetReports;
  gamification: ActingWidget['gamification'];

  private readonly options: WidgetOptions;
  private readonly props: CompleteWidgetProps;
  private readonly leads = new LeadRegistration(this);
  private pages: WidgetPageComponent[] = [];
  private currentPage?: WidgetPageComponent;
  /** A page that leaves for another one. */
  private leaving?: Promise<void>;
  private isClosing = false;
  private isReported = false;
  private onRemoved = () => {};
  private readonly delays: ReturnType<typeof setTimeout>[] = [];
  private container?: WidgetContainer;
  private closeButton?: HTMLElement;

  constructor(options: WidgetOptions) {
    this.options = options;
    this.props = options.props;
    this.mode = options.mode;
    this.containerId = options.containerId;
    this.gamification = { id: options.gamificationId, pageId: options.gamificationPageId };
    this.reports = new WidgetReports(options.showing, options.mode, options.track);
  }

  get hash(): string {
    return this.options.showing.hash;
  }

  /** May come while the widget is seen already. */
  get showId(): string | null {
    return this.options.showing.showId;
  }

  get elements() {
    return this.pages.flatMap((page) => page.elements);
  }

  /** Whether the guest has begun to answer on the page that is seen. */
  get isBeingFilledIn(): boolean {
    return (
      !!this.container?.widget.isConnected && !!this.currentPage?.inputs.some((input) => input.isTouched)
    );
  }

  /** Resolves when the first page has appeared, or when the widget was closed before. */
  async show(): Promise<void> {
    if (this.container) return;
    const isImage = this.mode === 'image';
    try {
      this.container = new WidgetContainer(this.options.host, this.containerId);
      const { widget } = this.container;
      widget.id = `${UNIQ_ID}-widget-${this.hash}`;
      const pages = isImage ? this.props.pages.slice(0, 1) : this.props.pages;
      this.pages = pages.map((page) => this.createPage(page));
      widget.append(...this.pages.map((page) => page.wrapper));
      const first = this.pageWith(this.options.pageId) ?? this.pages[0];
      if (this.mode === 'basic' && (!first || first.isEmpty)) throw new Error('Widget has nothing to show');
      const appearing = first && this.togglePage(first, true, !isImage);
      if (isImage) widget.style.zIndex = '-1';
      if (this.mode === 'basic') this.leaveWithLinks(widget);
      await Promise.race([appearing, new Promise<void>((resolve) => (this.onRemoved = resolve))]);
    } catch (error) {
      this.remove();
      throw error;
    }
    if (this.mode === 'test') this.addCloseButton();
    this.reportShow();
  }

  /** Closes with an animation, and towards another widget when one is to follow. Who asks first decides. */
  async close(next?: NextWidget): Promise<void> {
    if (!this.currentPage || this.isClosing) return;
    this.isClosing = true;
    await (this.leaving ?? this.togglePage(this.currentPage, false));
    if (!this.container) return;
    this.closeImmediately();
    if (next?.hash) this.props.nextCallback?.(next);
  }

  closeImmediately() {
    if (!this.container) return;
    this.remove();
    this.reportShow();
    this.reports.closed();
  }

  closeWithDelay({ closeAfter }: { closeAfter?: number }) {
    const seconds = Number(closeAfter);
    if (seconds > 0) this.delays.push(setTimeout(() => void this.close(), seconds * 1000));
  }

  getFirstPageWrapper(): HTMLElement | undefined {
    return this.pages[0]?.wrapper;
  }

  hasPage(pageId: string | undefined): boolean {
    return !!this.pageWith(pageId);
  }

  /** Does nothing while the guest is on the way to another page already. */
  changePage(pageId: string | undefined) {
    const left = this.currentPage;
    const target = this.pageWith(pageId);
    if (!left || !target || this.isClosing || this.leaving) return;
    this.turn(left, target).catch((error: unknown) => {
      console.warn('A page of the widget failed', error);
      this.closeImmediately();
    });
  }

  /** Whether the current page is filled in. Where marking is asked for, every input says what it lacks. */
  validateData(isMarking: boolean): boolean {
    const isValid = this.currentPage?.inputs.every((input) => input.getValid()) ?? true;
    if (!isValid && isMarking)
      this.pages.forEach((page) => page.inputs.forEach((i) => i.markInputAsTouched()));
    return isValid;
  }

  /** As a link that is tapped: the host opens all of them in its own way, wherever they stand. */
  openLink(template = '') {
    const href = openableAddress(makeButtonLinkFromSources(template, this.reports.data));
    if (!href) return;
    const link = Object.assign(make('a'), { href, target: '_blank', rel: 'noopener', className: linkClass });
    this.container?.widget.append(link);
    link.click();
    link.remove();
  }

  onPageReady() {
    this.setDisabledButton();
  }

  onWrapperScale(pageId: string) {
    if (this.currentPage?.id === pageId) this.place(this.currentPage);
  }

  onDataChange(item: WidgetDataItem) {
    this.reports.keep(item);
    this.setDisabledButton();
  }

  onButtonClick(action: WidgetButtonAction, button?: WidgetDataItem) {
    if (button) this.reports.extraData = button;
    this.runButtonAction(action);
    if (button) this.reports.buttonLog.push(button);
  }

  onTmqButtonClick(props: TmqButtonProps, button: WidgetDataItem) {
    this.reports.extraData = button;
    void this.leads.register(props, this.props.tmqOrganizationId);
    this.reports.buttonLog.push(button);
  }

  onCancelClick(action: WidgetCancelAction | undefined, cross: WidgetDataItem) {
    this.reports.extraData = cross;
    runCancelAction(this, action);
  }

  onTimerEnd(action: TimerEndAction | undefined, timer: WidgetDataItem, timerPageId: string) {
    this.reports.extraData = timer;
    const page = this.currentPage;
    // The time is up for those who stay on its page, not for those who are leaving it.
    if (!action || page?.id !== timerPageId || page.wrapper.inert) return;
    runTimerEnd(this, action);
  }

  onHoverAction(action: WidgetHoverAction) {
    runHoverAction(this, action);
  }

  runButtonAction(action: WidgetButtonAction | undefined) {
    if (!action || this.mode === 'image') return;
    // Who closes the widget while it registers them is left alone, but what they have sent isn't lost.
    if (!this.container && !action.type.startsWith('submit')) return;
    this.pages.forEach((page) => page.getReady());
    runButtonAction(this, action);
  }

  private createPage(styleProps: CompleteWidgetProps['pages'][number]): WidgetPageComponent {
    const { id } = styleProps;
    const isImage = this.mode === 'image';
    return new WidgetPageComponent({
      id,
      elementsProps: this.props.elementsProps.filter(
        ({ pageId, elementType }) => pageId === id && !(isImage && elementType === 'logo'),
      ),
      elementsCustomProps: this.options.elementsCustomProps,
      widgetProps: this.props,
      // A page of which only a picture is taken dims nothing.
      styleProps: isImage ? { ...styleProps, overlay: { ...styleProps.overlay, use: false } } : styleProps,
      mode: this.mode,
      owner: this,
    });
  }

  /** An empty page would leave the guest no way on. */
  private pageWith(pageId: string | undefined): WidgetPageComponent | undefined {
    return this.pages.find((page) => page.id === pageId && !page.isEmpty);
  }

  private remove() {
    this.props.closeCallback?.(this.hash, this.showId);
    this.delays.forEach(clearTimeout);
    this.pages.forEach((page) => page.close());
    this.pages = [];
    this.container?.remove();
    this.container = undefined;
    this.closeButton?.remove();
    this.onRemoved();
  }

  private place(page: WidgetPageComponent) {
    this.container?.setContainerStyles(page, () => {
      // The first tap beside an open list closes the list only.
      if (page.elements.some((element) => element.isOpen())) return;
      const isTrap = this.mode !== 'static' && !hasWayOut(this, page.elements);
      if (page.styleProps.overlay.clickable || isTrap) void this.close();
    });
  }

  private async turn(left: WidgetPageComponent, target: WidgetPageComponent): Promise<void> {
    await (this.leaving = this.togglePage(left, false));
    this.leaving = undefined;
    if (this.container && !this.isClosing) await this.togglePage(target, true);
  }

  /** Where a link opens another page of the host, the pop-up would lie over it. */
  private leaveWithLinks(widget: HTMLElement) {
    widget.addEventListener('click', (event) => {
      const [target] = event.composedPath() as Element[];
      const link = target?.closest<HTMLAnchorElement>('a[href]');
      if (link && ownPageAt(link.href)) void this.close();
    });
  }

  /** When the first page has appeared, or when it leaves sooner. */
  private reportShow() {
    if (this.isReported) return;
    this.isReported = true;
    this.reports.shown();
  }

  private async togglePage(page: WidgetPageComponent, isVisible: boolean, isAnimated = true): Promise<void> {
    this.currentPage = page;
    // A second tap on a page that leaves would send everything twice.
    page.wrapper.inert = !isVisible;
    page.onToggle(isVisible);
    if (isVisible) {
      this.place(page);
      page.updateElementsValuesFromSources(this.reports.data);
      this.setDisabledButton();
      if (this.mode === 'basic') this.container?.takeFocus(page.title);
    }
    const { animationMode, animation, position } = page.styleProps;
    const distance = calcAnimationDistance(position, page.getInitialSize());
    const play = (box: HTMLElement, own = animation) =>
      animate(box, isAnimated ? own : noAnimation, isVisible ? 'show' : 'close', distance);
    if (isVisible) this.submitOnShow(page);
    if (animationMode === 'widgetElements') await page.toggleElements(isVisible, play);
    else await page.toggleWhole(isVisible, play);
  }

  /** Buttons that submit as soon as their page is seen. */
  private submitOnShow(page: WidgetPageComponent) {
    const actionOf = ({ props }: WidgetElementComponent) => (props as ButtonProps).buttonActionShow?.type;
    const buttons = page.elements.filter(actionOf);
    const log = [...this.reports.buttonLog, ...buttons.map((button) => button.getDataProps())];
    for (const type of buttons.map(actionOf)) {
      if (type === 'submit')
        this.reports.submit(this.mode === 'basic' ? this.gamification.id : undefined, log);
      else warnOfAction(String(type));
    }
  }

  /** Buttons that send the page wait until it is filled in. */
  setDisabledButton() {
    const isDisabled = !this.validateData(false);
    this.elements.forEach((element) => element.setDisabled(isDisabled));
  }

  private addCloseButton() {
    if (!this.container) return;
    this.closeButton = make('button', 'widget__close-button', 'icon-02-cancel');
    this.closeButton.ariaLabel = 'Закрыть';
    this.closeButton.onclick = () => void this.close();
    this.options.host.appendElement(this.closeButton);
  }
}
