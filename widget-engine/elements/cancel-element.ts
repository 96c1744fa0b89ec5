/*
 * Shows an icon that acts as a button and tells the page's owner when the guest wants to close.
 * Mouse and keyboard end in the same function, so the owner gets the same action and data either
 * way.
 */
import type { WidgetCancelAction, WidgetDataItem, WidgetElementProps } from '../model/widget-props.ts';
import { named } from '../names.ts';
import { setLook } from './look.ts';
import { WidgetElementComponent } from './widget-element-component.ts';

export interface CancelProps extends WidgetElementProps {
  elementType: 'close';
  /** A glyph of the icon font: "02-cancel". */
  icon: string;
  iconColor: string;
  iconSize: number;
  backgroundColor?: string;
  cancelAction?: WidgetCancelAction;
}

/** The cross that closes the widget. */
export class CancelElementComponent extends WidgetElementComponent<CancelProps> {
  override getDataProps(): WidgetDataItem {
    // The type comes after the spread, so it replaces the one that the base class may have set.
    return { ...super.getDataProps(), type: 'button' };
  }

  protected override fill(content: HTMLElement) {
    // Whatever the name is like, the guest must be able to close.
    content.className += ` ${named(`icon-${this.props.icon || '02-cancel'}`)}`;
    content.role = 'button';
    content.tabIndex = 0;
    content.ariaLabel = this.props.label || 'Закрыть';
    const close = () => this.page.owner.onCancelClick(this.props.cancelAction, this.getDataProps());
    // The click is heard on the whole element, the keys on the content, which is what takes the
    // focus.
    this.element.addEventListener('click', close);
    content.addEventListener('keydown', (event) => {
      // A role and a tabIndex make no button of an element: the browser sends no click for Enter
      // or the space bar, so both are caught here.
      if (event.key === 'Enter' || event.key === ' ') close();
    });
  }

  protected override setElementStyles() {
    super.setElementStyles();
    const { iconColor, iconSize, backgroundColor } = this.props;
    setLook(this.element, { textColor: iconColor, fontSize: iconSize, backgroundColor });
    this.element.style.cursor = 'pointer';
  }
}
