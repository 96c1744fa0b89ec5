/*
 * Sends the values of the widget's fields to the registration service and runs the action that
 * fits its answer. During the request the lead buttons are put into waiting, and the values are
 * read before it starts, so later typing does not change it. The widget is reached only through
 * the narrow `LeadWidget` interface.
 */
import { FieldElementComponent } from '../elements/field-element.ts';
import { TmqButtonElementComponent } from '../elements/tmq-button-element.ts';
import type { WidgetElementComponent } from '../elements/widget-element-component.ts';
import { TmqApiService } from '../manager/tmq-api-service.ts';
import type { TmqButtonProps } from '../model/button-props.ts';
import type { WidgetButtonAction } from '../model/widget-props.ts';

interface LeadWidget {
  readonly elements: WidgetElementComponent[];
  setDisabledButton(): void;
  runButtonAction(action: WidgetButtonAction | undefined): void;
}

/** Makes a buyer of the guest who has filled in the widget's form. */
export class LeadRegistration {
  private readonly api = new TmqApiService();
  private readonly widget: LeadWidget;

  constructor(widget: LeadWidget) {
    this.widget = widget;
  }

  async register(button: TmqButtonProps, organizationId: string | undefined): Promise<void> {
    const buttons = this.widget.elements.filter(isLeadButton);
    buttons.forEach((each) => each.wait());
    const entered = this.enteredValues();
    // Digits alone are kept of the phone. With neither name filled in, the joined text trims to
    // nothing and `undefined` is passed.
    const result = await this.api.registerNewUser({
      phone: entered['phone']?.replace(/\D/g, ''),
      buyer_group_id: button.buyerGroup?.id,
      sale_point_id: button.registrationChannel?.id,
      name: `${entered['firstName'] ?? ''} ${entered['lastName'] ?? ''}`.trim() || undefined,
      birth_date: entered['birthDate'] || undefined,
      organization_id: organizationId,
    });
    // Comes before the result is looked at, so a refused attempt also frees the buttons and the
    // guest can try again.
    buttons.forEach((each) => each.endWaiting());
    this.widget.setDisabledButton();
    if (!result.success) return alert('Произошла ошибка! Пожалуйста, попробуйте позже.');
    const { tmqButtonActionExists, tmqButtonActionRegistered } = button;
    this.widget.runButtonAction(
      result.already_registered ? tmqButtonActionExists : tmqButtonActionRegistered,
    );
  }

  /** By the names of the fields. Where several with one name are filled in, the last of them counts. */
  private enteredValues(): Record<string, string | undefined> {
    const fields = this.widget.elements.filter((element) => element instanceof FieldElementComponent);
    // Later entries overwrite earlier ones, so an empty phone field on another page would
    // otherwise erase the number typed on this one.
    const filled = fields.filter(({ text }) => text);
    return Object.fromEntries(filled.map(({ props, text }) => [props.name, text]));
  }
}

const isLeadButton = (element: WidgetElementComponent) => element instanceof TmqButtonElementComponent;
