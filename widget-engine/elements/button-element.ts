/*
 * Gives a button its look for each state and hands hovering and clicking over to the page's owner.
 * Nothing is carried out here: the owner receives the action from the settings, and with a click
 * also the data of the button.
 */
import type { ButtonLook, ButtonProps } from '../model/button-props.ts';
import { AnyButtonElementComponent } from './any-button-element.ts';

export class ButtonElementComponent extends AnyButtonElementComponent<ButtonProps> {
  /** Only a button that submits the widget waits for the page to be filled in. */
  override setDisabled(isDisabled: boolean) {
    if (this.props.buttonAction?.type === 'submit') super.setDisabled(isDisabled);
  }

  protected override getLook(state: keyof NonNullable<ButtonProps['states']>): ButtonLook | undefined {
    const { states, colors, imageUrl, backgroundSize, backgroundPosition } = this.props;
    // Where states are given, colors count for nothing: a state that is lacking there has no look,
    // even if colors has one.
    if (states) return states[state];
    const own = colors?.[state];
    if (!own) return undefined;
    const border = { size: 1, color: own.border };
    const picture = { imageUrl, backgroundSize, backgroundPosition };
    return { textColor: own.text, backgroundColor: own.background, border, ...picture };
  }

  protected override fill(content: HTMLElement) {
    super.fill(content);
    const { buttonActionHover } = this.props;
    if (!buttonActionHover?.endpoint) return;
    // Fires each time the pointer enters, not just once.
    this.element.addEventListener('mouseenter', () => this.page.owner.onHoverAction(buttonActionHover));
  }

  protected override onClick() {
    this.page.owner.onButtonClick(this.props.buttonAction, this.getDataProps());
  }
}
