import type { Showing } from '../manager/showing.ts';
import type { TrackedData, WidgetsTrackService } from '../manager/widgets-track-service.ts';
import type { WidgetDataItem, WidgetModeType } from '../model/widget-props.ts';

/** What the host hears of one widget. Of previews it hears nothing. */
export class WidgetReports {
  /** Everything that the guest has entered, an entry for each input. */
  readonly data: WidgetDataItem[] = [];
  readonly buttonLog: WidgetDataItem[] = [];
  /** What the guest used last, or the timer that has ended since. */
  extraData?: WidgetDataItem;

  private readonly showing: Showing;
  private readonly isStatic: boolean;
  private readonly track?: WidgetsTrackService;

  constructor(showing: Showing, mode: WidgetModeType, track: WidgetsTrackService) {
    this.showing = showing;
    this.isStatic = mode === 'static';
    if (mode === 'basic' || this.isStatic) this.track = track;
  }

  keep(item: WidgetDataItem) {
    const known = this.data.find(({ id }) => id === item.id);
    if (known) Object.assign(known, { value: item.value, meta: item.meta });
    else this.data.push({ ...item });
  }

  shown() {
    this.track?.trackShow(this.showing, this.isStatic).catch((error: Error) => console.warn(error.message));
  }

  closed() {
    this.track?.trackClose(this.showing, this.isStatic);
  }

  click() {
    this.track?.trackButtonClick(this.showing, [this.extraData]);
  }

  cancel() {
    this.track?.trackButtonCancel(this.showing, [this.extraData]);
  }

  timerEnd() {
    this.track?.trackTimerEnd(this.showing, [this.extraData]);
  }

  submit(gamificationId?: string, buttons: TrackedData = this.buttonLog) {
    this.track?.trackSubmit(this.showing, [...this.data, ...buttons, this.extraData], gamificationId);
  }
}
