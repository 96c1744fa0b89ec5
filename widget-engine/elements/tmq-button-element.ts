import type { ButtonLook, TmqButtonProps } from '../model/button-props.ts';
import { AnyButtonElementComponent } from './any-button-element.ts';

/** Makes a buyer of the guest. */
export class TmqButtonElementComponent extends AnyButtonElementComponent<TmqButtonProps> {
  private isWaiting = false;

  wait() {
    this.setDisabled(true);
    this.isWaiting = true;
    this.setLabel('Подождите...');
  }

  endWaiting() {
    this.isWaiting = false;
    this.setLabel(this.props.title);
  }

  /** While a registration runs no other one can begin, whatever the guest changes in the form. */
  override setDisabled(isDisabled: boolean) {
    if (!this.isWaiting) super.setDisabled(isDisabled);
  }

  protected override getLook(state: keyof NonNullable<TmqButtonProps['states']>): ButtonLook | undefined {
    return this.props.states?.[state];
  }

  protected override onClick() {
    this.page.owner.onTmqButtonClick(this.props, this.getDataProps());
  }
}
