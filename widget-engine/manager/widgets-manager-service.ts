import type { EcomWidget, WidgetGamification } from '../bridge.ts';
import type {
  CompleteWidgetProps,
  ElementCustomProps,
  NextWidget,
  WidgetModeType,
  WidgetProps,
} from '../model/widget-props.ts';
import { UNIQ_ID } from '../names.ts';
import { WidgetComponent } from '../widget/widget-component.ts';
import { Showing } from './showing.ts';
import { WidgetCustomElement } from './widget-custom-element.ts';
import { transformWidget } from './transform-widget.ts';
import type { WidgetsApiService } from './widgets-api-service.ts';
import type { WidgetsTrackService } from './widgets-track-service.ts';

export interface WidgetCreateOptions {
  hash: string;
  showId: string | null;
  mode: WidgetModeType;
  elementsCustomProps: ElementCustomProps[];
  /** Opens first, in place of the widget's first page. */
  pageId?: string;
  /** The element of the host's page that takes a widget of the mode "static". */
  containerId?: string;
  /** The showing that has led to this widget. */
  previous?: Showing;
  gamificationId?: string;
  gamificationPageId?: string;
}

/** The same pop-up doesn't come back sooner. */
const pauseBetweenShows = 2000;

/** Shows, embeds and closes widgets for the host. What fails is written to the console, and the host goes on. */
export class WidgetsManagerService implements EcomWidget {
  private readonly api: WidgetsApiService;
  private readonly track: WidgetsTrackService;
  private readonly host: WidgetCustomElement;

  private widgets: WidgetComponent[] = [];
  /** Asked for, and not fully there yet. Who closes or replaces such a widget calls it off. */
  private awaited: WidgetCreateOptions[] = [];
  private testWidget?: WidgetComponent;
  private imageWidget?: WidgetComponent;

  constructor(api: WidgetsApiService, track: WidgetsTrackService, host: WidgetCustomElement) {
    this.api = api;
    this.track = track;
    this.host = host;
  }

  /** Not while the pop-up is on screen or on its way, nor right after it was closed. */
  canShowWidget(hash: string): boolean {
    if (this.awaited.some((other) => other.mode === 'basic' && other.hash === hash)) return false;
    const ofThis = (moment: { hash: string }) => moment.hash === hash;
    const closed = this.track.getClosedWidgets().filter(ofThis);
    if (this.track.getShowedWidgets().filter(ofThis).length !== closed.length) return false;
    return !closed[0] || Date.now() - closed[0].time > pauseBetweenShows;
  }

  show(
    hash: string,
    showId?: string | null,
    gamification?: WidgetGamification,
    elementsCustomProps: ElementCustomProps[] = [],
  ): Promise<boolean> {
    if (!this.canShowWidget(hash)) return Promise.resolve(false);
    return this.open({
      hash,
      showId: showId || null,
      mode: 'basic',
      elementsCustomProps,
      gamificationId: gamification?.gamification_id,
      gamificationPageId: gamification?.id,
    });
  }

  /**
   * A host that embeds a widget doesn't learn under which identifier it is shown: without one, the embedded widgets of
   * this hash are meant as well.
   */
  close(hash: string, showId: string | null = null) {
    const isMeant = (widget: WidgetComponent | WidgetCreateOptions) =>
      widget.hash === hash && (widget.showId === showId || (showId === null && widget.mode === 'static'));
    this.awaited = this.awaited.filter((widget) => !isMeant(widget));
    this.widgets.filter(isMeant).forEach((widget) => void widget.close());
  }

  /** For the phone's way back. False when there is no pop-up. */
  closeTopMost(): boolean {
    const popUp = this.widgets.findLast(({ mode }) => mode === 'basic');
    void popUp?.close();
    return !!popUp;
  }

  closeAll() {
    this.awaited = [];
    for (const widget of [...this.widgets, this.testWidget, this.imageWidget]) widget?.closeImmediately();
    this.testWidget = this.imageWidget = undefined;
  }

  preview(hash: string, elementsCustomProps: ElementCustomProps[] = []) {
    this.closeAll();
    void this.open({ hash, showId: null, mode: 'test', elementsCustomProps });
  }

  manualPreview(widgetProps: WidgetProps, elementsCustomProps: ElementCustomProps[] = []) {
    this.closeAll();
    widgetProps.hash = widgetProps.showId = UNIQ_ID + Date.now();
    this.testWidget = this.manualCreateWidget(widgetProps, elementsCustomProps, 'test');
    this.testWidget.show().catch(warn);
  }

  /** The first page of a widget that is drawn out of sight, until everything is closed. */
  getPreviewImage(widgetProps: WidgetProps): HTMLElement | undefined {
    this.imageWidget?.closeImmediately();
    this.imageWidget = this.manualCreateWidget(widgetProps, [], 'image');
    this.imageWidget.show().catch(warn);
    return this.imageWidget.getFirstPageWrapper();
  }

  embed(hash: string, containerId: string, elementsCustomProps: ElementCustomProps[] = []) {
    const options = { hash, showId: null, mode: 'static', elementsCustomProps, containerId } as const;
    if (!this.isInUse(options)) void this.open(options);
  }

  /** A host that refreshes its page doesn't take from guests what they are writing there. */
  private isInUse({ hash, containerId }: WidgetCreateOptions): boolean {
    const isThere = (widget: WidgetComponent) => widget.hash === hash && widget.containerId === containerId;
    return this.widgets.some((widget) => isThere(widget) && widget.isBeingFilledIn);
  }

  /** Resolves when the widget has appeared, or to false when nothing comes of it. */
  private async open(options: WidgetCreateOptions): Promise<boolean> {
    const { hash, mode, containerId } = options;
    // A place in the host's page holds one widget, and the latest one asked for it.
    const isElsewhere = (other: WidgetComponent | WidgetCreateOptions) =>
      !containerId || other.containerId !== containerId;
    this.awaited = [...this.awaited.filter(isElsewhere), options];
    try {
      const showing = new Showing(hash, options.showId, this.api, options.previous);
      const [props] = await Promise.all([
        this.api.getWidgetProps(hash, options.showId),
        this.host.ready(),
        mode !== 'test' && showing.registerSoon(),
      ]);
      if (!this.awaited.includes(options) || this.isInUse(options)) return false;
      this.widgets.filter((other) => !isElsewhere(other)).forEach((other) => other.closeImmediately());
      await this.createWidget(props, showing, options).show();
      return true;
    } catch (error) {
      warn(error);
      return false;
    } finally {
      this.awaited = this.awaited.filter((other) => other !== options);
    }
  }

  private createWidget(
    props: CompleteWidgetProps,
    showing: Showing,
    options: WidgetCreateOptions,
  ): WidgetComponent {
    const widget: WidgetComponent = new WidgetComponent({
      ...options,
      showing,
      props: {
        ...props,
        closeCallback: () => this.forget(widget),
        nextCallback: (next) => void this.showNext(next, showing, options),
      },
      track: this.track,
      host: this.host,
    });
    if (options.mode === 'test') this.testWidget = widget;
    else this.widgets.push(widget);
    return widget;
  }

  private manualCreateWidget(
    props: WidgetProps,
    elementsCustomProps: ElementCustomProps[],
    mode: WidgetModeType,
  ): WidgetComponent {
    return new WidgetComponent({
      showing: new Showing(props.hash, props.showId, this.api),
      props: transformWidget(props),
      elementsCustomProps,
      mode,
      track: this.track,
      host: this.host,
    });
  }

  private forget(widget: WidgetComponent) {
    if (this.testWidget === widget) this.testWidget = undefined;
    this.widgets = this.widgets.filter((other) => other !== widget);
  }

  /** The follow-up takes its predecessor's place, also one in a page of the host. */
  private showNext({ hash, pageId }: NextWidget, previous: Showing, options: WidgetCreateOptions) {
    const { mode, elementsCustomProps, containerId } = options;
    return this.open({ hash, showId: null, previous, mode, elementsCustomProps, containerId, pageId });
  }
}

const warn = (error: unknown) => console.warn(error instanceof Error ? error.message : error);
