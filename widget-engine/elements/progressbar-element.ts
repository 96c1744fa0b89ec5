/*
 * Draws a bar filled to a given percentage, with the figure as text on it. It is drawn once from
 * the props, with nothing that moves it later.
 */
import type { Border } from '../model/button-props.ts';
import type { WidgetElementProps } from '../model/widget-props.ts';
import { make, px } from '../names.ts';
import { setLook, type TextLook } from './look.ts';
import { WidgetElementComponent } from './widget-element-component.ts';

export interface ProgressbarProps extends WidgetElementProps, TextLook {
  elementType: 'progressbar';
  progressbar: { percent: number; backgroundColor: string; lineColor: string };
  border?: Border;
}

export class ProgressbarElementComponent extends WidgetElementComponent<ProgressbarProps> {
  protected override fill(content: HTMLElement) {
    const { progressbar, size } = this.props;
    const { percent = 0, lineColor } = progressbar;
    const line = make('div', 'progressbar__line');
    // Whole pixels of the element's width: 250 at 33 percent is 82.5, so 83px.
    line.style.width = px(Math.round((size.width * percent) / 100));
    line.style.backgroundColor = lineColor;
    const text = make('div', 'progressbar__text');
    text.textContent = `${percent}%`;
    content.append(line, text);
  }

  protected override setElementStyles() {
    super.setElementStyles();
    // The bar's own background goes last, so it wins over a `backgroundColor` among the general
    // props.
    setLook(this.element, { ...this.props, backgroundColor: this.props.progressbar.backgroundColor });
  }
}
