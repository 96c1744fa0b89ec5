/*
 * Shows a row of stars as native radio inputs and keeps the chosen count in stars. The count is
 * taken from the default before the row is built, because star() compares with it to decide which
 * input starts checked. A click ends in onStar, which stores and reports the count and then hands
 * the action set for it, if there is one, to the owner of the page.
 */
import type { Border } from '../model/button-props.ts';
import type { WidgetButtonActionType } from '../model/widget-props.ts';
import { groupName, make } from '../names.ts';
import { InputElementComponent, type InputProps } from './input-element.ts';
import { setLook } from './look.ts';

export interface StarRatingProps extends InputProps {
  elementType: 'star-rating';
  starsCount: number;
  activeStarColor: string;
  unActiveStarColor: string;
  fontSize: number;
  border?: Border;
  backgroundColor?: string;
  defaultValue?: number;
  /** What follows from so many stars. */
  starActions?: { star: number; actionType: WidgetButtonActionType; widgetId?: string; pageId?: string }[];
}

export class StarRatingElementComponent extends InputElementComponent<StarRatingProps> {
  private stars = 0;
  private readonly group = groupName();

  /**
   * A missing default, or one that is no number, gives 0. Stars are numbered from 1, so none is
   * checked then.
   */
  protected firstValue(): number {
    return Number(this.props.defaultValue) || 0;
  }

  protected problem(): string | undefined {
    return this.missing(!this.stars);
  }

  protected override fill(content: HTMLElement) {
    this.stars = this.firstValue();
    const row = make('div', 'widget-element__input', 'rating');
    row.role = 'radiogroup';
    row.ariaLabel = 'Оценка';
    row.style.setProperty('--star-color', this.props.unActiveStarColor);
    row.style.setProperty('--active-star-color', this.props.activeStarColor);
    // The row is laid out backwards: a style can only reach what follows a star, and the lower ones are to shine with it.
    for (let star = this.props.starsCount; star > 0; star--) row.append(...this.star(star));
    content.append(row);
  }

  protected override setElementStyles() {
    super.setElementStyles();
    const { fontSize, border, backgroundColor } = this.props;
    setLook(this.element, { fontSize, border, backgroundColor });
  }

  private star(star: number): HTMLElement[] {
    const input = make('input', 'choice__input');
    input.type = 'radio';
    input.id = `${this.inputId}-${star}`;
    // One name for the whole row makes the browser uncheck the former star when another is chosen.
    input.name = this.group;
    input.checked = star === this.stars;
    input.ariaLabel = `Оценка «${star}»`;
    // Also the star that shines already: a guest may agree with it.
    input.addEventListener('click', () => this.onStar(star));
    const label = make('label', 'rating__star');
    // The label has no htmlFor, so its click is passed on by hand. The scripted click also checks
    // the input and fires the listener above, so both ways lead to onStar once.
    label.addEventListener('click', () => input.click());
    label.title = input.ariaLabel;
    label.textContent = '★';
    return [input, label];
  }

  private onStar(star: number) {
    this.stars = star;
    this.report(star);
    // Only the exact count matches: with actions for 1 and 5, choosing 4 is reported and nothing
    // more happens.
    const action = this.props.starActions?.find((each) => each.star === star);
    if (!action) return;
    const { actionType, widgetId, pageId } = action;
    this.page.owner.onButtonClick({ type: actionType, widgetHash: widgetId, pageId });
  }
}
