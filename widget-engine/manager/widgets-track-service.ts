import { ecom, type WidgetEventPayload } from '../bridge.ts';
import type { WidgetDataItem } from '../model/widget-props.ts';
import type { Showing } from './showing.ts';

/** An element that nobody has used yet is an empty record. */
export type TrackedData = (WidgetDataItem | undefined)[];

interface Moment {
  hash: string;
  time: number;
}

/** Tells the host what happens in the widgets, and remembers when each pop-up was shown and closed. */
export class WidgetsTrackService {
  private readonly trackFn =
    ecom().processEvent ?? ((name: string, payload: WidgetEventPayload) => console.log(name, payload));
  private readonly showedWidgets: Moment[] = [];
  private readonly closedWidgets: Moment[] = [];

  /** The latest first. Widgets that are part of a page don't count. */
  getShowedWidgets = (): readonly Moment[] => this.showedWidgets;
  getClosedWidgets = (): readonly Moment[] => this.closedWidgets;

  /** A showing without a number asks for one first, and is not reported when that fails. */
  async trackShow(showing: Showing, isStatic = false): Promise<void> {
    if (!isStatic) this.showedWidgets.unshift({ hash: showing.hash, time: Date.now() });
    if (!showing.showId) await showing.register();
    this.send('ecom_popup_show', showing);
  }

  trackClose(showing: Showing, isStatic = false) {
    if (!isStatic) this.closedWidgets.unshift({ hash: showing.hash, time: Date.now() });
    this.send('ecom_popup_close', showing);
  }

  trackSubmit(showing: Showing, data: TrackedData, gamificationId?: string) {
    this.send('ecom_popup_submit', showing, data, gamificationId);
  }

  trackButtonClick(showing: Showing, data: TrackedData) {
    this.send('ecom_popup_button_click', showing, data);
  }

  trackButtonCancel(showing: Showing, data: TrackedData) {
    this.send('ecom_popup_button_cancel', showing, data);
  }

  trackTimerEnd(showing: Showing, data: TrackedData) {
    this.send('ecom_popup_timer_end', showing, data);
  }

  /** Without its number nobody knows to which showing an event belongs. */
  private send(name: string, showing: Showing, data?: TrackedData, gamificationId?: string) {
    const widget_data = data?.map(reported);
    showing.onceNumbered(() => {
      const meta = {
        widget_show_id: showing.showId,
        ...(gamificationId && { gamification_id: gamificationId }),
      };
      try {
        this.trackFn(name, { widget_meta: meta, ...(widget_data && { widget_data }) });
      } catch (error) {
        console.warn('The host failed to take an event', error);
      }
    });
  }
}

function reported(item: WidgetDataItem | undefined) {
  if (!item) return { value: '' };
  const { type, id, value } = item;
  return { type, id, value: value || (type === 'phone' ? 0 : '') };
}
