import { noAnimation } from '../animations/animate.ts';
import { AVAILABLE_ELEMENTS } from '../model/element-kinds.ts';
import type {
  CompleteWidgetProps,
  WidgetElementProps,
  WidgetPageProps,
  WidgetPageStyleProps,
  WidgetProps,
} from '../model/widget-props.ts';
import { UNIQ_ID } from '../names.ts';

export type WidgetSettings = Partial<WidgetProps> & Pick<WidgetProps, 'hash' | 'showId'>;

const defaultStyle: WidgetPageStyleProps = {
  margins: { top: 0, right: 0, bottom: 0, left: 0 },
  position: { vertical: 'center', horizontal: 'center' },
  overlay: { use: false, color: 'transparent', clickable: false },
  animationMode: '',
  animation: noAnimation,
};

/**
 * What the service says about a widget, with everything in it that the engine relies on. An element that the engine can't
 * draw, or whose page there isn't, is left out.
 */
export function transformWidget(settings: WidgetSettings): CompleteWidgetProps {
  const style = styleOf(settings, defaultStyle);
  const pages = recordsIn<WidgetPageProps>(settings.pages).filter(({ id }) => id);
  const elements = recordsIn<WidgetElementProps>(withoutNulls(settings.elementsProps))
    .filter(({ elementType }) => AVAILABLE_ELEMENTS.includes(elementType))
    .map(completeElement);
  const onlyPage = `${UNIQ_ID}-page`;
  return {
    ...settings,
    ...style,
    pages: (pages.length ? pages : [{ id: onlyPage }]).map((page) => ({ ...page, ...styleOf(page, style) })),
    elementsProps: pages.length
      ? elements.filter(({ pageId }) => pages.some(({ id }) => id === pageId))
      : elements.map((element) => ({ ...element, pageId: onlyPage })),
  };
}

/** What a page or a widget says for itself, and else what it inherits. */
function styleOf(own: Partial<WidgetPageStyleProps>, inherited: WidgetPageStyleProps): WidgetPageStyleProps {
  const part = <Name extends Exclude<keyof WidgetPageStyleProps, 'animationMode'>>(name: Name) =>
    own[name] ? complete(defaultStyle[name], own[name]) : inherited[name];
  return {
    margins: part('margins'),
    position: part('position'),
    overlay: part('overlay'),
    animationMode: own.animationMode || inherited.animationMode,
    animation: part('animation'),
  };
}

const completeElement = (element: WidgetElementProps): WidgetElementProps => ({
  ...element,
  size: complete({ width: 0, height: 0 }, element.size),
  position: complete({ left: 0, top: 0 }, element.position),
  corners: complete({ topLeft: 0, topRight: 0, bottomRight: 0, bottomLeft: 0 }, element.corners),
  animation: complete(noAnimation, element.animation),
});

/** Null counts as missing: what is left out has a default. */
const withoutNulls = (settings: unknown = []): unknown =>
  JSON.parse(JSON.stringify(settings), (_, value: unknown) => value ?? undefined);

/** Numbers may come as text. */
function complete<Props extends object>(defaults: Props, given: Props | null | undefined): Props {
  const entries = Object.entries(defaults).map(([name, byDefault]: [string, unknown]) => {
    const value: unknown = given?.[name as keyof Props] ?? byDefault;
    return [name, typeof byDefault === 'number' ? Number(value) || 0 : value];
  });
  return Object.fromEntries(entries) as Props;
}

function recordsIn<Entry>(list: unknown): Entry[] {
  return Array.isArray(list) ? list.filter((entry) => typeof entry === 'object' && entry !== null) : [];
}
