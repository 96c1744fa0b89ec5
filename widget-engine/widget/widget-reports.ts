import type { TrackedData, WidgetsTrackService } from '../manager/widgets-track-service.ts';
import type { WidgetDataItem, WidgetModeType } from '../model/widget-props.ts';

interface ReportedWidget {
  hash: string;
  showId: string | null;
  mode: WidgetModeType;
}

/** What the host hears of one widget. Of previews it hears nothing. */
export class WidgetReports {
  /** Everything that the guest has entered, an entry for each input. */
  readonly data: WidgetDataItem[] = [];
  readonly buttonLog: WidgetDataItem[] = [];
  /** What the guest used last. */
  extraData?: WidgetDataItem;

  private readonly widget: ReportedWidget;
  private readonly track?: WidgetsTrackService;

  constructor(widget: ReportedWidget, track: WidgetsTrackService) {
    this.widget = widget;
    if (widget.mode === 'basic' || widget.mode === 'static') this.track = track;
  }

  keep(item: WidgetDataItem) {
    const known = this.data.find(({ id }) => id === item.id);
    if (known) Object.assign(known, { value: item.value, meta: item.meta });
    else this.data.push({ ...item });
  }

  shown() {
    const { hash, showId, mode } = this.widget;
    this.track
      ?.trackShow(hash, showId, mode === 'static')
      .catch((error: Error) => console.warn(error.message));
  }

  closed() {
    this.track?.trackClose(this.widget.hash, this.widget.showId, this.widget.mode === 'static');
  }

  click() {
    this.track?.trackButtonClick(this.widget.showId, [this.extraData]);
  }

  cancel() {
    this.track?.trackButtonCancel(this.widget.showId, [this.extraData]);
  }

  timerEnd() {
    this.track?.trackTimerEnd(this.widget.showId, [this.extraData]);
  }

  submit(gamificationId?: string, buttons: TrackedData = this.buttonLog) {
    this.track?.trackSubmit(this.widget.showId, [...this.data, ...buttons, this.extraData], gamificationId);
  }
}
