/*
 * Counts down to a target moment in days, hours, minutes and seconds, and tells the owner of the
 * page when it is reached. A timer of type "inTime" starts as soon as it is filled; otherwise the
 * last timer of the page starts when the page is shown. Both ways go through startTimer, which
 * fixes the target once and runs a single interval that redraws the blocks.
 */
import type { Border } from '../model/button-props.ts';
import type { TimerEndAction, WidgetDataItem, WidgetElementProps } from '../model/widget-props.ts';
import { make, named } from '../names.ts';
import { borderOf, setLook, type TextLook } from './look.ts';
import { WidgetElementComponent } from './widget-element-component.ts';

export interface TimerProps extends WidgetElementProps, TextLook {
  elementType: 'timer';
  /**
   * "inTime" counts down to a moment; "forAWhile" as long as the clock time of a date says, from when the page is first seen.
   */
  timestamp?: { type: 'inTime' | 'forAWhile'; value: number | string };
  actionOnEnd?: TimerEndAction;
  border?: Border;
}

const units = [
  { name: 'days', seconds: 86_400, words: { one: 'день', few: 'дня', many: 'дней' } },
  { name: 'hours', seconds: 3600, words: { one: 'час', few: 'часа', many: 'часов' } },
  { name: 'minutes', seconds: 60, words: { one: 'минута', few: 'минуты', many: 'минут' } },
  { name: 'seconds', seconds: 1, words: { one: 'секунда', few: 'секунды', many: 'секунд' } },
] as const;

/** The clock time that a date has on this phone. What is no date may be a clock time itself. */
function durationOf(value: number | string | undefined): number {
  // "01:30:00" is no date, so its own text is read and gives 5,400,000 ms. Without any clock time
  // in the text the hours are undefined and the result is NaN, which startTimer takes as no
  // target.
  const date = new Date(value ?? '');
  const text = Number.isNaN(date.getTime()) ? String(value) : date.toTimeString();
  const [, hours, minutes, seconds = 0] = /(\d\d):(\d\d)(?::(\d\d))?/.exec(text) ?? [];
  return ((Number(hours) * 60 + Number(minutes)) * 60 + Number(seconds)) * 1000;
}

/**
 * Counts are whole numbers, for which Russian has just the three forms in units: 1 and 21 give
 * "one", 3 gives "few", 5 and 11 give "many".
 */
const plural = new Intl.PluralRules('ru');

export class TimerElementComponent extends WidgetElementComponent<TimerProps> {
  private readonly blocks = units.map(() => ({
    num: make('b', 'timer__num'),
    text: make('span', 'timer__text'),
  }));
  private target?: number;
  private tick?: ReturnType<typeof setInterval>;

  override getDataProps(): WidgetDataItem {
    return { ...super.getDataProps(), type: 'timer' };
  }

  /** Of several on a page the last one begins with it. */
  override onToggle(isVisible: boolean) {
    const last = this.page.elements.findLast((element) => element instanceof TimerElementComponent);
    if (isVisible && last === this) this.startTimer();
  }

  protected override fill(content: HTMLElement) {
    const { border, backgroundColor = '', timestamp } = this.props;
    content.classList.add(named('timer'));
    content.role = 'timer';
    for (const { num, text } of this.blocks) {
      const block = make('div', 'timer__bg');
      Object.assign(block.style, { border: border && borderOf(border), backgroundColor });
      block.append(num, text);
      content.append(block);
    }
    this.show(0);
    // Without this the interval would outlive the removed element and still report its end.
    this.life.signal.addEventListener('abort', () => clearInterval(this.tick));
    if (timestamp?.type === 'inTime') this.startTimer();
  }

  protected override setElementStyles() {
    super.setElementStyles();
    // Border and background belong to the single blocks, which got them in fill, so the box around
    // them goes without.
    setLook(this.element, { ...this.props, border: undefined, backgroundColor: undefined });
  }

  /** Goes on towards the same moment when the page is seen again. */
  private startTimer() {
    // Set once and then kept, so a duration isn't counted afresh at each showing. The check of
    // tick below keeps a timer already started in fill from getting a second interval.
    this.target ??= this.getTargetTimestamp();
    // A moment that can't be read never comes.
    if (this.tick || Number.isNaN(this.target)) return;
    this.showRemaining();
    // The first display ignores its result, so a target already past is reported about a second
    // later, from the first tick.
    this.tick = setInterval(() => {
      if (this.showRemaining() > 0) return;
      clearInterval(this.tick);
      this.tick = undefined;
      this.page.owner.onTimerEnd(this.props.actionOnEnd, this.getDataProps(), this.props.pageId);
    }, 1000);
  }

  private showRemaining(): number {
    const remaining = (this.target ?? 0) - Date.now();
    this.show(Math.max(0, Math.round(remaining / 1000)));
    // The exact rest, not the rounded one: with 400 ms left the display says 0, but the end waits
    // for the next tick.
    return remaining;
  }

  private getTargetTimestamp(): number {
    const ofHost = this.page.getElementCustomProps(this.props.id)?.timestamp;
    // A moment given by the host goes before the timer's own settings, whatever their type.
    if (ofHost) return ofHost;
    const { type, value } = this.props.timestamp ?? {};
    // An empty value or 0 becomes NaN; as 0 it would be a moment long past, and the timer would
    // end at once.
    if (type === 'inTime') return Number(value || NaN);
    return Date.now() + durationOf(value);
  }

  private show(seconds: number) {
    let rest = seconds;
    units.forEach((unit, index) => {
      // Each unit takes its whole share and leaves the rest to the smaller ones: 90,061 seconds
      // give 1 day, 1 hour, 1 minute and 1 second.
      const count = Math.floor(rest / unit.seconds);
      rest -= count * unit.seconds;
      const block = this.blocks[index];
      if (!block) return;
      block.num.textContent = String(count);
      block.text.textContent = unit.words[plural.select(count) as keyof typeof unit.words];
    });
  }
}
