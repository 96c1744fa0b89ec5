/*
 * Adds the rules of a group of checkboxes to the shared list of options: how many must be ticked,
 * and that the whole list of chosen values is reported at each choice. The options themselves come
 * from the group settings.
 */
import type { InputProps } from './input-element.ts';
import type { TextLook } from './look.ts';
import { OptionsElementComponent, type OptionsLook } from './options-element.ts';

export interface CheckboxGroupProps extends InputProps, TextLook {
  elementType: 'checkbox';
  elementSubtype: 'checkboxGroup';
  group: OptionsLook & {
    items: { label: string; value: string }[];
    checkboxSize: number;
    textColor?: string;
  };
  /** How many have to be ticked; at least one, unless it says otherwise. */
  requiredCheckboxes?: { from: number; to: number };
}

export class CheckboxGroupElementComponent extends OptionsElementComponent<CheckboxGroupProps> {
  protected readonly inputType = 'checkbox';

  protected options() {
    const { group } = this.props;
    return { look: group, list: group.items, size: group.checkboxSize, textColor: group.textColor };
  }

  protected firstValue(): string[] {
    return [];
  }

  protected problem(): string | undefined {
    // Without limits of its own, a group of four takes one to four ticks.
    const { from, to } = this.props.requiredCheckboxes ?? { from: 1, to: this.props.group.items.length };
    const count = this.chosen.length;
    // The limits count only for a required group; otherwise even too many ticks are fine.
    const isFine = !this.isRequired || (count >= from && count <= to);
    return isFine ? undefined : `Отметьте от ${from} до ${to} вариантов`;
  }

  protected onChoice() {
    this.report(this.chosen);
  }
}
