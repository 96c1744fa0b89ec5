import type {
  NextWidget,
  WidgetButtonAction,
  WidgetButtonActionType,
  WidgetModeType,
} from '../model/widget-props.ts';
import type { WidgetReports } from './widget-reports.ts';

export interface ActingWidget {
  readonly mode: WidgetModeType;
  readonly reports: WidgetReports;
  /** The game that showed this widget, and the page on which it goes on. It counts once. */
  gamification: { id?: string; pageId?: string };
  validateData(isMarking: boolean): boolean;
  changePage(pageId: string | undefined): void;
  openLink(template: string | undefined): void;
  close(next?: NextWidget): Promise<void>;
  closeWithDelay(action: { closeAfter?: number }): void;
}

type Step = (widget: ActingWidget, action: WidgetButtonAction) => void;

/** What the buttons of a widget do. A page that isn't filled in properly sends nothing. */
export const buttonActions: Record<WidgetButtonActionType, Step> = {
  submit(widget) {
    if (!widget.validateData(true)) return;
    widget.reports.click();
    widget.reports.submit();
    void widget.close();
  },

  submitAndPage(widget, action) {
    if (!widget.validateData(true)) return;
    widget.reports.click();
    widget.reports.submit();
    turnTo(action.pageId, widget, action);
  },

  /** Outside a pop-up there is no game to go on with. */
  gamificationPage(widget, action) {
    if (!widget.validateData(true)) return;
    widget.reports.click();
    if (widget.mode !== 'basic') return void widget.close();
    const { id, pageId } = widget.gamification;
    widget.reports.submit(id);
    if (id && pageId) {
      widget.gamification = {};
      widget.changePage(pageId);
    }
    widget.closeWithDelay(action);
  },

  link(widget, { link }) {
    widget.reports.click();
    widget.openLink(link);
  },

  next(widget, { widgetHash = '', pageId }) {
    widget.reports.click();
    void widget.close({ hash: widgetHash, pageId });
  },

  cancel(widget) {
    widget.reports.cancel();
    void widget.close();
  },

  page(widget, action) {
    widget.reports.click();
    turnTo(action.pageId, widget, action);
  },

  randomPage(widget, action) {
    const { pages } = action;
    if (!pages?.length || !widget.validateData(true)) return;
    widget.reports.click();
    turnTo(pages[Math.floor(Math.random() * pages.length)], widget, action);
  },
};

function turnTo(pageId: string | undefined, widget: ActingWidget, action: WidgetButtonAction) {
  widget.changePage(pageId);
  widget.closeWithDelay(action);
}
