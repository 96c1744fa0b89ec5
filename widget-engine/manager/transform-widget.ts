import { noAnimation } from '../animations/animate.ts';
import { AVAILABLE_ELEMENTS } from '../model/element-kinds.ts';
import type {
  WidgetAnimation,
  WidgetElementProps,
  WidgetPageProps,
  WidgetProps,
} from '../model/widget-props.ts';

type Settings = Partial<WidgetProps> & Pick<WidgetProps, 'hash' | 'showId'>;

/**
 * What the service says about a widget, with everything in it that the engine relies on. An element that the engine can't
 * draw, or whose page there isn't, is left out.
 */
export function transformWidget(settings: Settings): WidgetProps {
  const pages = recordsIn<WidgetPageProps>(settings.pages).filter(({ id }) => id);
  const hasPage = ({ pageId }: WidgetElementProps) => !pages.length || pages.some(({ id }) => id === pageId);
  return {
    ...settings,
    pages: pages.length ? pages : undefined,
    elementsProps: recordsIn<WidgetElementProps>(settings.elementsProps)
      .filter((element) => AVAILABLE_ELEMENTS.includes(element.elementType) && hasPage(element))
      .map(completeElement),
    margins: { top: 0, right: 0, bottom: 0, left: 0, ...settings.margins },
    position: { vertical: 'center', horizontal: 'center', ...settings.position },
    overlay: { use: false, color: 'transparent', clickable: false, ...settings.overlay },
    animationMode: settings.animationMode ?? '',
    animation: completeAnimation(settings.animation),
  };
}

function completeElement(settings: WidgetElementProps): WidgetElementProps {
  const element: Partial<WidgetElementProps> = settings;
  const { buttonAction } = element as { buttonAction?: { type?: string } };
  return {
    ...settings,
    size: { width: 0, height: 0, ...element.size },
    position: { left: 0, top: 0, ...element.position },
    corners: { topLeft: 0, topRight: 0, bottomRight: 0, bottomLeft: 0, ...element.corners },
    animation: completeAnimation(element.animation),
    // Such a button waits for the page to be filled in, and only those of this type hear that it is.
    ...(buttonAction?.type === 'submit' && { type: 'submit' }),
  };
}

const completeAnimation = (animation?: Partial<WidgetAnimation>) => ({ ...noAnimation, ...animation });

function recordsIn<Entry>(list: unknown): Entry[] {
  return Array.isArray(list) ? list.filter((entry) => typeof entry === 'object' && entry !== null) : [];
}
