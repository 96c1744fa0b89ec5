/*
 * Shows a single checkbox and carries its state over to the boxes that follow it. A change by the
 * guest goes to toggle, which sets the box, reports it and then does the same for each follower,
 * found on the page by its id. One set of boxes already visited is handed through the whole walk.
 */
import type { WidgetElementProps } from '../model/widget-props.ts';
import { make, px } from '../names.ts';
import { InputElementComponent, type InputProps } from './input-element.ts';

export interface CheckboxProps extends InputProps {
  elementType: 'checkbox';
  checkbox: {
    size: number;
    checked?: boolean;
    backgroundColor?: string;
    /** Of border and tick. */
    color?: string;
    checkedColor?: string;
  };
  /** Checkboxes that follow this one. */
  subordinateElementsIds?: WidgetElementProps['id'][];
}

export class CheckboxElementComponent extends InputElementComponent<CheckboxProps> {
  private readonly box = make('input', 'choice__input');
  private readonly label = make('label', 'choice');

  override getElementInput() {
    return this.box;
  }

  protected firstValue(): boolean {
    return !!this.props.checkbox.checked;
  }

  protected problem(): string | undefined {
    return this.missing(!this.box.checked);
  }

  protected override frame(): HTMLElement {
    // The outline of an invalid value goes round the label, not round the whole element.
    return this.label;
  }

  protected override fill(content: HTMLElement) {
    const { name = '', label = '', checkbox } = this.props;
    this.box.type = 'checkbox';
    this.box.id = this.inputId;
    this.box.name = name;
    this.box.ariaLabel = label || this.requiredMessage;
    this.box.checked = this.firstValue();
    this.box.addEventListener('change', () => this.toggle(this.box.checked));
    const mark = make('span', 'choice__mark', 'choice__mark_square');
    mark.style.fontSize = px(checkbox.size);
    // An empty string removes the property, which leaves the colour to the stylesheet.
    this.label.style.setProperty('--mark-color', checkbox.color ?? '');
    this.label.style.setProperty('--checked-mark-color', checkbox.checkedColor ?? '');
    this.label.style.setProperty('--mark-background', checkbox.backgroundColor ?? '');
    this.label.append(this.box, mark);
    content.append(this.label);
  }

  /** Whoever has followed already doesn't follow again: boxes may follow each other in a circle. */
  private toggle(isChecked: boolean, followers = new Set<CheckboxElementComponent>()) {
    // If A and B follow each other, a click on A gives {A}, then B is toggled and gives {A, B}; B
    // finds A in the set and the walk ends.
    followers.add(this);
    // Set before the report, whose validation reads the box. Setting it in code fires no change
    // event, so followers have to be toggled by hand.
    this.box.checked = isChecked;
    this.report(isChecked);
    for (const id of this.props.subordinateElementsIds ?? []) {
      const follower = this.page.elementWith(id);
      if (follower instanceof CheckboxElementComponent && !followers.has(follower)) {
        follower.toggle(isChecked, followers);
      }
    }
  }
}
