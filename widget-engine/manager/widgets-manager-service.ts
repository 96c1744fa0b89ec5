import { ecom, type EcomWidget, type WidgetGamification } from '../bridge.ts';
import type { ElementCustomProps, NextWidget, WidgetModeType, WidgetProps } from '../model/widget-props.ts';
import { UNIQ_ID } from '../names.ts';
import { WidgetComponent } from '../widget/widget-component.ts';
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

  private readonly widgets: WidgetComponent[] = [];
  /** Pop-ups that were asked for and haven't fully appeared yet: a second tap must not bring a second one. */
  private readonly onTheirWay = new Set<string>();
  private testWidget?: WidgetComponent;
  private imageWidget?: WidgetComponent;
  /** The latest registered showing; a follow-up widget names it as its predecessor. */
  private widgetShowId?: string;

  constructor(api: WidgetsApiService, track: WidgetsTrackService, host: WidgetCustomElement) {
    this.api = api;
    this.track = track;
    this.host = host;
  }

  setWidgetShowId(showId: string) {
    this.widgetShowId = showId;
  }

  /** Not while the pop-up is on screen, nor right after it was closed. */
  canShowWidget(hash: string): boolean {
    if (this.onTheirWay.has(hash)) return false;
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
  ) {
    if (!this.canShowWidget(hash)) return;
    this.onTheirWay.add(hash);
    this.registerWidget(hash, showId)
      .then((registered) =>
        this.open({
          hash,
          showId: registered,
          mode: 'basic',
          elementsCustomProps,
          gamificationId: gamification?.gamification_id,
          gamificationPageId: gamification?.id,
        }),
      )
      .catch(warn)
      .finally(() => this.onTheirWay.delete(hash));
  }

  /**
   * A host that embeds a widget doesn't learn under which identifier it is shown: without one, the embedded widgets of
   * this hash are meant as well.
   */
  close(hash: string, showId: string | null = null) {
    const isMeant = (widget: WidgetComponent) =>
      widget.hash === hash && (widget.showId === showId || (showId === null && widget.mode === 'static'));
    for (const widget of this.widgets.filter(isMeant)) {
      if (widget.mode === 'static' && !widget.isShown) widget.closeImmediately();
      else void widget.close();
    }
  }

  closeAll() {
    for (const widget of [...this.widgets, this.testWidget, this.imageWidget]) widget?.closeImmediately();
    this.testWidget = this.imageWidget = undefined;
  }

  preview(hash: string, elementsCustomProps: ElementCustomProps[] = []) {
    this.closeAll();
    this.open({ hash, showId: null, mode: 'test', elementsCustomProps }).catch(warn);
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
    this.registerWidget(hash)
      .then((showId) => this.open({ hash, showId, mode: 'static', elementsCustomProps, containerId }))
      .catch(warn);
  }

  /** A widget whose showing can't be registered is shown all the same. */
  private async registerWidget(hash: string, showId: string | null = null): Promise<string | null> {
    if (showId) return showId;
    try {
      return (this.widgetShowId = await this.api.getWidgetShowId(
        hash,
        showId,
        ecom().getSessionKey?.() ?? '',
      ));
    } catch {
      return showId;
    }
  }

  /** Resolves when the widget has appeared. */
  private async open(options: WidgetCreateOptions): Promise<void> {
    const widget = await this.createWidget(options);
    // A place in the host's page holds one widget.
    const isInTheWay = ({ containerId }: WidgetComponent) =>
      !!containerId && containerId === options.containerId;
    this.widgets.filter(isInTheWay).forEach((other) => other !== widget && other.closeImmediately());
    try {
      await widget.show();
    } catch (error) {
      this.forget(widget);
      throw error;
    }
  }

  private async createWidget(options: WidgetCreateOptions): Promise<WidgetComponent> {
    const props = await this.api.getWidgetProps(options.hash, options.showId);
    const widget: WidgetComponent = new WidgetComponent({
      ...options,
      props: {
        ...props,
        closeCallback: () => this.forget(widget),
        nextCallback: (next) => void this.showNext(next, options).catch(warn),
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
      props: transformWidget(props),
      elementsCustomProps,
      mode,
      track: this.track,
      host: this.host,
    });
  }

  private forget(widget: WidgetComponent) {
    if (this.testWidget === widget) this.testWidget = undefined;
    const place = this.widgets.indexOf(widget);
    if (place >= 0) this.widgets.splice(place, 1);
  }

  /** The follow-up takes its predecessor's place, also one in a page of the host. */
  private async showNext({ hash, pageId }: NextWidget, previous: WidgetCreateOptions) {
    const showId = await this.api.getWidgetShowId(hash, this.widgetShowId ?? previous.showId);
    this.widgetShowId = undefined;
    const { mode, elementsCustomProps, containerId } = previous;
    await this.open({ hash, showId, mode, elementsCustomProps, containerId, pageId });
  }
}

const warn = (error: unknown) => console.warn(error instanceof Error ? error.message : error);
