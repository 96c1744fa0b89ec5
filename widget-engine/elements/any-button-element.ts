/*
 * Builds the button that the concrete button elements share, and changes its look as the pointer
 * enters, leaves, presses and releases. Subclasses supply the look for each state and what a click
 * does. `fill` puts the parts together and attaches the listeners, and `setState` draws the look a
 * subclass returns. Whether the button can be used is kept only in its own `disabled` property.
 */
import type { ButtonLook, ButtonProps, TmqButtonProps } from '../model/button-props.ts';
import type { WidgetDataItem } from '../model/widget-props.ts';
import { make, named } from '../names.ts';
import { makeIcon, setLook, setPicture } from './look.ts';
import { showMarkup } from './markup.ts';
import { WidgetElementComponent } from './widget-element-component.ts';

type ButtonState = keyof NonNullable<ButtonProps['states']>;

/** What the buttons of a widget share: three looks, one when they can't be used, and a label, an icon or a picture. */
export abstract class AnyButtonElementComponent<
  Props extends ButtonProps | TmqButtonProps,
> extends WidgetElementComponent<Props> {
  private readonly button = make('button', 'button');
  private readonly label = make('span', 'button__label');

  /**
   * Where a state has no look, the one drawn last stays.
   */
  protected abstract getLook(state: ButtonState): ButtonLook | undefined;
  protected abstract onClick(): void;

  isDisabled(): boolean {
    return this.button.disabled;
  }

  override getDataProps(): WidgetDataItem {
    return { ...super.getDataProps(), type: this.props.elementType };
  }

  /** In a picture for the marketer every button looks as if it could be used. */
  override setDisabled(isDisabled: boolean) {
    // Without a change there is nothing to redraw. In image mode disabling is ignored, while
    // enabling still works.
    if (isDisabled === this.button.disabled || (isDisabled && this.page.mode === 'image')) return;
    this.button.disabled = isDisabled;
    this.element.classList.toggle(named('widget-element_disabled'), isDisabled);
    this.setState('normal');
  }

  setLabel(label: string) {
    // The markup is shown asynchronously and nobody waits for it here.
    void showMarkup(this.label, label);
  }

  protected override fill(content: HTMLElement) {
    const { icon, title } = this.props;
    this.button.type = 'button';
    const glyph = makeIcon(icon, 'button__icon');
    // Set only with an icon, since the class tells on which side of the label it stands.
    if (glyph) this.button.classList.add(named(`button_icon-${icon?.position}`));
    this.setLabel(title);
    this.button.append(...(glyph ? [glyph] : []), this.label);
    content.append(this.button);

    const states = {
      mouseenter: 'hover',
      mouseleave: 'normal',
      mousedown: 'active',
      mouseup: 'normal',
    } as const;
    for (const [event, state] of Object.entries(states)) {
      this.element.addEventListener(event, () => this.setState(state));
    }
    this.element.addEventListener('click', () => {
      // The listener sits on the surrounding element, which isn't disabled along with the button,
      // so it has to ask.
      if (!this.isDisabled()) this.onClick();
    });
  }

  protected override setElementStyles() {
    super.setElementStyles();
    this.setState('normal');
  }

  private setState(state: ButtonState) {
    const look = this.getLook(state);
    if (!look || this.isDisabled()) return;
    const { hoverAnimation } = this.props;
    // A missing or unreadable duration becomes 0, and the look changes at once.
    const duration = Number(hoverAnimation?.duration) || 0;
    // The look comes last, so its values win over those of the button.
    setLook(this.element, { ...this.props, ...look });
    this.element.style.transitionDuration = `${duration}ms`;
    const isMoving = state === 'hover' && hoverAnimation && hoverAnimation.type !== 'none';
    this.element.style.animation = isMoving ? `${hoverAnimation.type} ${duration}ms ease-in both` : 'none';
    if (look.imageUrl) setPicture(this.button, look);
    // Also takes the class away again when the next look has no picture.
    this.button.classList.toggle(named('button_picture'), !!look.imageUrl);
  }
}
