/** How far a page has to travel to leave the screen on each side. */
export interface AnimationDistance {
  top: number;
  bottom: number;
  left: number;
  right: number;
}

export type Direction = 'show' | 'close';

/**
 * One step of a keyframes rule, `at` in percent. A transform or timing that is left out isn't
 * written into the rule.
 */
interface Frame {
  at: number;
  transform?: string;
  opacity: number;
  /**
   * Holds from this frame to the next one, so it has no effect on the last.
   */
  timing?: 'ease-in' | 'ease-out';
}

interface Animation {
  keyframe: string;
  origin?: string;
  /**
   * Computed for each call, since the offsets of some animations depend on the distances handed
   * in.
   */
  frames(direction: Direction, distance: AnimationDistance): Frame[];
}

const nowhere: AnimationDistance = { top: 0, bottom: 0, left: 0, right: 0 };

/** Comes from one look to rest, and leaves to another one, most often the same. */
const between = (keyframe: string, from: string, rest: string, to = from, options = {}): Animation => ({
  keyframe,
  // `options` come after the opacity and so replace it, in the frame away from rest only: `zoom`
  // passes an opacity of 1 and shrinks to nothing without fading.
  frames: (direction) =>
    direction === 'show'
      ? [
          { at: 0, transform: from, opacity: 0, ...options },
          { at: 100, transform: rest, opacity: 1 },
        ]
      : [
          { at: 0, transform: rest, opacity: 1 },
          { at: 100, transform: to, opacity: 0, ...options },
        ],
});

/** Swings a little before it rests, or before it leaves. */
const bouncing = (direction: Direction, away: string, rest: string, swing: string): Frame[] => {
  const atRest = (at: number): Frame => ({ at, transform: rest, opacity: 1, timing: 'ease-out' });
  const gone = (at: number): Frame => ({ at, transform: away, opacity: 0, timing: 'ease-in' });
  const swinging = (at: number): Frame => ({ at, transform: swing, opacity: 1, timing: 'ease-in' });
  // Leaving is coming played backwards: the swing at 75 % comes at 25 %, and the box is gone at
  // 100 % instead of 0 %.
  return direction === 'show'
    ? [gone(0), atRest(50), swinging(75), atRest(100)]
    : [atRest(0), swinging(25), atRest(50), gone(100)];
};

type Side = keyof AnimationDistance;

/**
 * Gives a function from a part of the way to a transform: with 800 at the bottom, 0.1 becomes
 * `translateY(80px)`. What isn't a number becomes 0.
 */
const along = (side: Side, distance: AnimationDistance) => {
  const axis = side === 'top' || side === 'bottom' ? 'translateY' : 'translateX';
  // Offsets grow downwards and to the right, so top and left are negative: 100 at the top becomes
  // -100px.
  const sign = side === 'top' || side === 'left' ? -1 : 1;
  // Without an exponent, which a style sheet may not read.
  return (part: number) => `${axis}(${Number((sign * part * distance[side]).toFixed(3)) || 0}px)`;
};

const bounceFrom = (side: Side, keyframe: string): Animation => ({
  keyframe,
  frames: (direction, distance) => {
    const offset = along(side, distance);
    // The swing goes a tenth of the way back to the side the box came from.
    return bouncing(direction, offset(1), offset(0), offset(0.1));
  },
});

const fadeFrom = (side: Side, keyframe: string): Animation => ({
  keyframe,
  frames: (direction, distance) => {
    const offset = along(side, distance);
    // The looks need the distance, which is known only now, so the inner animation is built at
    // each call.
    return between(keyframe, offset(1), offset(0)).frames(direction, distance);
  },
});

/**
 * Leaves to the opposite angle and so keeps its sense of turning: from 90 to 0 when it comes, from
 * 0 to -90 when it goes.
 */
const turnAbout = (origin: string, keyframe: string, from: number): Animation => ({
  ...between(keyframe, `rotate(${from}deg)`, 'rotate(0deg)', `rotate(${-from}deg)`),
  origin,
});

/**
 * The perspective stands in both looks, so that only the angle changes between them. With no look
 * of its own for leaving, the box turns back the way it came.
 */
const flip = (keyframe: string, axis: string) =>
  between(keyframe, `perspective(400px) ${axis}(-120deg)`, `perspective(400px) ${axis}(0)`);

/** Up and Down tell where a box moves when it comes: up from below, down from above. */
const animations: Record<string, Animation> = {
  bounce: {
    keyframe: 'bounce',
    frames: (direction) => bouncing(direction, 'scale(0)', 'scale(1)', 'scale(0.9)'),
  },
  bounceUp: bounceFrom('bottom', 'bounce-up'),
  bounceDown: bounceFrom('top', 'bounce-down'),
  bounceLeft: bounceFrom('left', 'bounce-left'),
  bounceRight: bounceFrom('right', 'bounce-right'),
  fade: {
    keyframe: 'fade',
    // Has no transform, so one that the box has itself stays in force.
    frames: (direction) => [
      { at: 0, opacity: direction === 'show' ? 0 : 1 },
      { at: 100, opacity: direction === 'show' ? 1 : 0 },
    ],
  },
  fadeUp: fadeFrom('bottom', 'fade-up'),
  fadeDown: fadeFrom('top', 'fade-down'),
  fadeLeft: fadeFrom('left', 'fade-left'),
  fadeRight: fadeFrom('right', 'fade-right'),
  flipX: flip('flip-x', 'rotateY'),
  flipY: flip('flip-y', 'rotateX'),
  rotate: between('rotate', 'rotate(-180deg)', 'rotate(0)', 'rotate(180deg)'),
  rotateDownLeft: turnAbout('bottom left', 'rotate-down-left', -90),
  rotateDownRight: turnAbout('bottom right', 'rotate-down-right', 90),
  rotateUpLeft: turnAbout('top left', 'rotate-up-left', 90),
  rotateUpRight: turnAbout('top right', 'rotate-up-right', -90),
  zoom: between('zoom', 'scale(0)', 'scale(1)', 'scale(0)', { opacity: 1 }),
};

export interface AnimationRule {
  /** The name of the rule, without its ending for the direction. */
  keyframe: string;
  styles: string;
}

/** The animations that a widget can name, as style sheets. Nothing for a name that there isn't. */
export class AnimationsListService {
  getProps(
    name: string,
    direction: Direction,
    distance: AnimationDistance = nowhere,
  ): AnimationRule | undefined {
    // Covers 'none' as well as names that every object inherits, such as 'toString'. `animate`
    // then shows or hides the box without an animation.
    if (!Object.hasOwn(animations, name)) return undefined;
    // `frames` is called apart from its object, so no animation may use `this` in it.
    const { keyframe, origin, frames } = animations[name]!;
    // `animate` puts the same name together by itself. The endings must agree in both places, or
    // the browser finds no rule to play.
    const rule = `${keyframe}-${direction === 'show' ? 'appearance' : 'disappearance'}`;
    const steps = frames(direction, distance).map((frame) => stepOf(frame, origin));
    const styles = ['@-webkit-keyframes', '@keyframes'].map((at) => `${at} ${rule} { ${steps.join(' ')} }`);
    return { keyframe, styles: styles.join('\n') };
  }
}

function stepOf({ at, transform, opacity, timing }: Frame, origin?: string): string {
  const prefixed = { transform, 'animation-timing-function': timing, 'transform-origin': origin };
  // Drops what has no value. Opacity is written separately below, because this test would drop an
  // opacity of 0.
  const twice = Object.entries(prefixed).flatMap(([property, value]) =>
    value ? [`-webkit-${property}: ${value};`, `${property}: ${value};`] : [],
  );
  return `${at}% { ${twice.join(' ')} opacity: ${opacity}; }`;
}
