import type { Border } from '../model/button-props.ts';
import type { WidgetDataItem, WidgetElementProps } from '../model/widget-props.ts';
import { make, named } from '../names.ts';
import { borderOf } from './look.ts';
import { WidgetElementComponent } from './widget-element-component.ts';

export interface InputProps extends WidgetElementProps {
  border?: Border;
  invalidBorder?: Border;
}

const invalid = named('widget-element_invalid');

/** An element that holds a value. What is wrong with it stands below it, once the guest has touched it. */
export abstract class InputElementComponent<
  Props extends InputProps = InputProps,
> extends WidgetElementComponent<Props> {
  private readonly errorLine = make('div', 'widget-element__input-error');
  isTouched = false;

  /** What is wrong with the value; nothing when it is fine. The text may be empty. */
  protected abstract problem(): string | undefined;
  /** What the element begins with. */
  protected abstract firstValue(): unknown;

  override createElement(): HTMLElement {
    const element = super.createElement();
    this.errorLine.role = 'alert';
    this.elementContent.append(this.errorLine);
    this.reportFirst();
    return element;
  }

  /** What can't be filled in isn't required. */
  getValid(): boolean {
    return !this.isSeen() || this.problem() === undefined;
  }

  markInputAsTouched() {
    this.isTouched = true;
    this.validateInput();
  }

  /** Shows whether something is wrong: in words once the guest has touched it, not when they only pass by. */
  validateInput() {
    const problem = this.problem();
    const isInvalid = problem !== undefined;
    this.errorLine.textContent = problem ?? '';
    this.element.classList.toggle(invalid, isInvalid && this.isTouched);
    this.getElementInput()?.setAttribute('aria-invalid', String(isInvalid));
    const { size, color } = this.props.invalidBorder ?? { size: 1, color: 'rgba(255, 0, 0, 1)' };
    this.frame().style.outline = isInvalid ? borderOf({ size, color }) : '';
  }

  /** It may be larger than its box. */
  protected override hasContent(): boolean {
    return true;
  }

  /** What gets a red border. */
  protected frame(): HTMLElement {
    return this.element;
  }

  protected reportFirst() {
    this.page.reportFirst(this.item(this.firstValue()));
  }

  /** The guest has changed the value. */
  protected report(value: unknown, meta?: WidgetDataItem['meta']) {
    this.markInputAsTouched();
    this.page.report(this.item(value, meta));
  }

  protected item(value: unknown, meta?: WidgetDataItem['meta']): WidgetDataItem {
    return { id: this.inputId, type: this.props.name, value, ...(meta && { meta }) };
  }

  /** The rule of most inputs. */
  protected missing(isEmpty: boolean): string | undefined {
    return this.isRequired && isEmpty ? this.requiredMessage : undefined;
  }

  protected get isRequired(): boolean {
    return !!this.props.required?.use;
  }

  protected get requiredMessage(): string {
    return this.props.required?.message ?? '';
  }
}
