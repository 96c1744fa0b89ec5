import type { TmqButtonProps } from '../model/button-props.ts';
import type {
  TimerEndAction,
  WidgetButtonAction,
  WidgetCancelAction,
  WidgetDataItem,
  WidgetHoverAction,
} from '../model/widget-props.ts';

/** What a page tells the widget that it belongs to. The data item names the element that was used. */
export interface PageOwner {
  /** All inputs have reported the values with which they begin. */
  onPageReady(): void;
  /** The screen has another size. */
  onWrapperScale(pageId: string): void;
  onDataChange(item: WidgetDataItem): void;
  /** Without a button the action is that of a star. */
  onButtonClick(action: WidgetButtonAction, button?: WidgetDataItem): void;
  onTmqButtonClick(props: TmqButtonProps, button: WidgetDataItem): void;
  onCancelClick(action: WidgetCancelAction | undefined, cross: WidgetDataItem): void;
  onTimerEnd(action: TimerEndAction | undefined, timer: WidgetDataItem, pageId: string): void;
  onHoverAction(action: WidgetHoverAction): void;
}
