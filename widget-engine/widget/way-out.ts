import type { RadioProps } from '../elements/radio-element.ts';
import type { StarRatingProps } from '../elements/star-rating-element.ts';
import type { TimerProps } from '../elements/timer-element.ts';
import type { WidgetElementComponent } from '../elements/widget-element-component.ts';
import type { ButtonProps } from '../model/button-props.ts';
import type { WidgetElementProps } from '../model/widget-props.ts';
import { leadsOn, type ActingWidget, type LeadingAction } from './actions.ts';

/**
 * Whether something on a page takes the guest away from it. Where nothing does, they could only end the app: iPhones have
 * no key that leads back.
 */
export function hasWayOut(widget: ActingWidget, elements: readonly WidgetElementComponent[]): boolean {
  const answers = elements.flatMap(({ props }) => (props as RadioProps).radio?.availableBtns ?? []);
  const comesWithAnswer = (id: WidgetElementProps['id']) =>
    answers.some(({ elementId }) => String(elementId) === String(id));
  return elements.some((element) => {
    const { elementType, id } = element.props;
    // The time runs for a hidden timer, too.
    const counts = element.isSeen() || elementType === 'timer' || comesWithAnswer(id);
    return counts && actionsOf(element.props).some((action) => action && leadsOn(widget, action));
  });
}

function actionsOf(props: WidgetElementProps): (LeadingAction | undefined)[] {
  switch (props.elementType) {
    case 'close':
    case 'tmqButton':
      return [{ type: 'cancel' }];
    case 'button':
      return [(props as ButtonProps).buttonAction];
    case 'star-rating':
      return ((props as StarRatingProps).starActions ?? []).map(({ actionType, pageId }) => ({
        type: actionType,
        pageId,
      }));
    case 'timer':
      return [(props as TimerProps).actionOnEnd];
    default:
      return [];
  }
}
