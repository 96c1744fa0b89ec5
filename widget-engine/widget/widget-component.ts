import { animate, noAnimation } from '../animations/animate.ts';
import { isOpenable } from '../../src/app/core/outside/addresses.ts';
import type { WidgetElementComponent } from '../elements/widget-element-component.ts';
import type { WidgetCustomElement } from '../manager/widget-custom-element.ts';
import type { WidgetsTrackService } from '../manager/widgets-track-service.ts';
import type { ButtonProps, TmqButtonProps } from '../model/button-props.ts';
import type {
  ElementCustomProps,
  NextWidget,
  TimerEndAction,
  WidgetButtonAction,
  WidgetCancelAction,
  WidgetDataItem,
  WidgetHoverAction,
  WidgetModeType,
  WidgetPageProps,
  WidgetProps,
} from '../model/widget-props.ts';
import { make, UNIQ_ID } from '../names.ts';
import type { PageOwner } from '../page/page-owner.ts';
import { WidgetPageComponent } from '../page/widget-page-component.ts';
import { buttonActions, type ActingWidget } from './button-actions.ts';
import { calcAnimationDistance, getPageStyleProps } from './layout.ts';
import { LeadRegistration } from './lead-registration.ts';
import { makeButtonLinkFromSources } from './link-from-sources.ts';
import { WidgetContainer } from './widget-container.ts';
import { WidgetReports } from './widget-reports.ts';

export interface WidgetOptions {
  props: WidgetProps;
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
  readonly hash: string;
  readonly showId: string | null;
  readonly mode: WidgetModeType;
  readonly containerId?: string;
  readonly reports: WidgetReports;
  gamification: ActingWidget['gamification'];

  private readonly options: WidgetOptions;
  private readonly props: WidgetProps;
  private readonly leads = new LeadRegistration(this);
  private pages: WidgetPageComponent[] = [];
  private currentPage?: WidgetPageComponent;
  /** What a quick guest asks for waits until the page has fully appeared. */
  private appearing?: Promise<void>;
  private container?: WidgetContainer;
  private closeButton?: HTMLElement;

  constructor(options: WidgetOptions) {
    const { hash, showId } = options.props;
    this.options = options;
    this.props = withPages(options.props);
    this.hash = hash;
    this.showId = showId;
    this.mode = options.mode;
    this.containerId = options.containerId;
    this.gamification = { id: options.gamificationId, pageId: options.gamificationPageId };
    this.reports = new WidgetReports({ hash, showId, mode: options.mode }, options.track);
  }

  /** Whether a page has fully appeared and none is leaving. */
  get isShown(): boolean {
    return this.pages.some((page) => page.isShowed);
  }

  get elements() {
    return this.pages.flatMap((page) => page.elements);
  }

  /** Resolves when the first page has appeared. */
  async show(): Promise<void> {
    if (this.container) return;
    this.container = new WidgetContainer(this.options.host, this.containerId);
    const { widget } = this.container;
    widget.id = `${UNIQ_ID}-widget-${this.hash}`;
    const isImage = this.mode === 'image';
    const pagesProps = this.props.pages ?? [];
    this.pages = (isImage ? pagesProps.slice(0, 1) : pagesProps).map((page) => this.createPage(page));
    widget.append(...this.pages.map((page) => page.wrapper));

    const first = this.pages.find(({ id }) => id === this.options.pageId) ?? this.pages[0];
    if (!first) return;
    this.appearing = this.togglePage(first, true, !isImage);
    if (isImage) widget.style.zIndex = '-1';
    if (this.mode === 'basic') widget.focus({ preventScroll: true });
    await this.appearing;
    if (this.mode === 'test') this.addCloseButton();
    this.reports.shown();
  }

  /** Closes with an animation, and towards another widget when one is to follow. */
  async close(next?: NextWidget): Promise<void> {
    await this.appearing;
    const page = this.pages.find(({ isShowed }) => isShowed);
    if (!page) return;
    await this.togglePage(page, false);
    if (!this.container) return;
    this.closeImmediately();
    if (next?.hash) this.props.nextCallback?.(next);
  }

  closeImmediately() {
    if (!this.container) return;
    this.pages.forEach((page) => page.close());
    this.pages = [];
    this.container.remove();
    this.container = undefined;
    this.closeButton?.remove();
    this.props.closeCallback?.(this.hash, this.showId);
    this.reports.closed();
  }

  closeWithDelay({ closeAfter }: { closeAfter?: number }) {
    const seconds = Number(closeAfter);
    if (seconds > 0) setTimeout(() => void this.close(), seconds * 1000);
  }

  getFirstPageWrapper(): HTMLElement | undefined {
    return this.pages[0]?.wrapper;
  }

  async changePage(pageId: string | undefined): Promise<void> {
    await this.appearing;
    const shown = this.pages.find(({ isShowed }) => isShowed);
    const target = this.pages.find(({ id }) => id === pageId);
    if (!shown || !target) return;
    await this.togglePage(shown, false);
    if (this.container) await (this.appearing = this.togglePage(target, true));
  }

  /** Whether the current page is filled in. Where marking is asked for, every input says what it lacks. */
  validateData(isMarking: boolean): boolean {
    const isValid = this.currentPage?.inputs.every((input) => input.getValid()) ?? true;
    if (!isValid && isMarking)
      this.pages.forEach((page) => page.inputs.forEach((i) => i.markInputAsTouched()));
    return isValid;
  }

  openLink(template = '') {
    const link = makeButtonLinkFromSources(template, this.reports.data);
    if (link && isOpenable(link)) window.open(link, '_blank', 'noopener');
  }

  onPageReady() {
    this.setDisabledButton();
  }

  onWrapperScale(pageId: string) {
    const page = this.pages.find(({ id }) => id === pageId);
    if (page?.isShowed) this.place(page);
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
    this.reports.cancel();
    if (action?.type === 'page') {
      void this.changePage(action.next);
      this.closeWithDelay(action);
    } else void this.close(action?.type === 'next' && action.next ? { hash: action.next } : undefined);
  }

  onTimerEnd(action: TimerEndAction | undefined, timer: WidgetDataItem, timerPageId: string) {
    this.reports.extraData = timer;
    if (!action || timerPageId !== this.currentPage?.id) return;
    const { type, widgetHash = '', pageId } = action;
    const ends: Record<TimerEndAction['type'], () => Promise<void>> = {
      next: () => this.close({ hash: widgetHash, pageId }),
      cancel: () => this.close(),
      page: () => this.changePage(pageId),
    };
    if (!Object.hasOwn(ends, type)) return warnOfAction(type);
    if (action.needTrack) this.reports.timerEnd();
    void ends[type]();
  }

  onHoverAction({ type, endpoint, widgetHash = '', pageId }: WidgetHoverAction) {
    if (type === 'page') void this.changePage(endpoint);
    else if (type === 'next') {
      this.reports.click();
      void this.close({ hash: widgetHash, pageId });
    } else warnOfAction(type);
  }

  runButtonAction(action: WidgetButtonAction | undefined) {
    if (!action || !this.container || this.mode === 'image') return;
    if (!Object.hasOwn(buttonActions, action.type)) return warnOfAction(action.type);
    buttonActions[action.type](this, action);
  }

  private createPage(page: WidgetPageProps): WidgetPageComponent {
    const elementsProps = this.props.elementsProps.filter(
      ({ pageId, elementType }) => pageId === page.id && (this.mode !== 'image' || elementType !== 'logo'),
    );
    return new WidgetPageComponent({
      id: page.id,
      elementsProps,
      elementsCustomProps: this.options.elementsCustomProps,
      widgetProps: this.props,
      styleProps: {
        ...getPageStyleProps(this.props, page),
        // A page of which only a picture is taken dims nothing.
        ...(this.mode === 'image' && { overlay: { use: false, color: '', clickable: false } }),
      },
      mode: this.mode,
      owner: this,
    });
  }

  private place(page: WidgetPageComponent) {
    this.container?.setContainerStyles(page, () => {
      // The first tap beside an open list closes the list only.
      if (!page.elements.some((element) => element.isOpen())) void this.close();
    });
  }

  private async togglePage(page: WidgetPageComponent, isVisible: boolean, isAnimated = true): Promise<void> {
    this.currentPage = page;
    page.isShowed = false;
    // A second tap on a page that leaves would send everything twice.
    page.wrapper.inert = !isVisible;
    page.onToggle(isVisible);
    if (isVisible) {
      this.place(page);
      page.updateElementsValuesFromSources(this.reports.data);
      this.setDisabledButton();
    }
    const { animationMode, animation, position } = page.styleProps;
    const distance = calcAnimationDistance(position, page.getInitialSize());
    const play = (box: HTMLElement, own = animation) =>
      animate(box, isAnimated ? own : noAnimation, isVisible ? 'show' : 'close', distance);
    const playing =
      animationMode === 'widgetElements'
        ? page.toggleElements(isVisible, play)
        : page.toggleWhole(isVisible, play);
    if (isVisible) this.submitOnShow(page);
    await playing;
    page.isShowed = isVisible;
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
  private setDisabledButton() {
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

function withPages(props: WidgetProps): WidgetProps {
  if (props.pages) return props;
  const id = `${UNIQ_ID}-page`;
  return {
    ...props,
    pages: [{ id, title: id }],
    elementsProps: props.elementsProps.map((element) => ({ ...element, pageId: id })),
  };
}

const warnOfAction = (type: string) => console.warn(`Action of type "${type}" is not implemented`);
