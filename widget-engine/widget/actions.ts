import type {
  NextWidget,
  TimerEndAction,
  WidgetButtonAction,
  WidgetButtonActionType,
  WidgetCancelAction,
  WidgetHoverAction,
  WidgetModeType,
} from '../model/widget-props.ts';
import type { WidgetReports } from './widget-reports.ts';

export interface ActingWidget {
  readonly mode: WidgetModeType;
  readonly reports: WidgetReports;
  /** The game that showed this widget, and the page on which it goes on. It counts once. */
  gamification: { id?: string; pageId?: string };
  validateData(isMarking: boolean): boolean;
  hasPage(pageId: string | undefined): boolean;
  changePage(pageId: string | undefined): void;
  openLink(template: string | undefined): void;
  close(next?: NextWidget): Promise<void>;
  closeWithDelay(action: { closeAfter?: number }): void;
}

type Step = (widget: ActingWidget, action: WidgetButtonAction) => void;

/** What the buttons of a widget do. A page that isn't filled in properly sends nothing. */
const buttonActions: Record<WidgetButtonActionType, Step> = {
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
    turnTo(widget, action.pageId, action);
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
    turnTo(widget, action.pageId, action);
  },

  randomPage(widget, action) {
    const { pages } = action;
    if (!pages?.length || !widget.validateData(true)) return;
    widget.reports.click();
    turnTo(widget, pages[Math.floor(Math.random() * pages.length)], action);
  },
};

export function runButtonAction(widget: ActingWidget, action: WidgetButtonAction) {
  if (!Object.hasOwn(buttonActions, action.type)) return warnOfAction(action.type);
  buttonActions[action.type](widget, action);
}

export type LeadingAction = Pick<WidgetButtonAction, 'type' | 'pageId' | 'pages'>;

/** Whether the guest leaves the page by it. An address opens elsewhere, and another page may be missing. */
export function leadsOn(widget: ActingWidget, { type, pageId, pages = [] }: LeadingAction): boolean {
  const { gamification } = widget;
  const targets: Partial<Record<WidgetButtonActionType, (string | undefined)[]>> = {
    link: [],
    page: [pageId],
    submitAndPage: [pageId],
    randomPage: pages,
    gamificationPage: [gamification.id && gamification.pageId],
  };
  return targets[type]?.some((target) => widget.hasPage(target)) ?? Object.hasOwn(buttonActions, type);
}

/** The cross always leads out, also when the page is missing to which it should lead. */
export function runCancelAction(widget: ActingWidget, action?: WidgetCancelAction) {
  const { type, next } = action ?? {};
  widget.reports.cancel();
  if (action && type === 'page' && widget.hasPage(next)) turnTo(widget, next, action);
  else void widget.close(type === 'next' && next ? { hash: next } : undefined);
}

export function runTimerEnd(widget: ActingWidget, action: TimerEndAction) {
  const { type, widgetHash = '', pageId } = action;
  const ends: Record<TimerEndAction['type'], () => void> = {
    next: () => void widget.close({ hash: widgetHash, pageId }),
    cancel: () => void widget.close(),
    page: () => widget.changePage(pageId),
  };
  if (!Object.hasOwn(ends, type)) return warnOfAction(type);
  if (action.needTrack) widget.reports.timerEnd();
  ends[type]();
}

/** What follows when the pointer comes to an element. */
export function runHoverAction(widget: ActingWidget, { type, endpoint, ...next }: WidgetHoverAction) {
  if (type === 'page') widget.changePage(endpoint);
  else if (type === 'next') buttonActions.next(widget, { type, ...next });
  else warnOfAction(type);
}

export const warnOfAction = (type: string) => console.warn(`Action of type "${type}" is not implemented`);

function turnTo(widget: ActingWidget, pageId: string | undefined, timing: { closeAfter?: number }) {
  widget.changePage(pageId);
  widget.closeWithDelay(timing);
}
