/*
 * Draws a question with one answer on top of the shared options component, which gets its look,
 * list and size from options(). A choice arrives in onChoice, which first switches the page
 * elements tied to the options and then reports the chosen value.
 */
import type { WidgetElementProps } from '../model/widget-props.ts';
import type { InputProps } from './input-element.ts';
import type { TextLook } from './look.ts';
import { OptionsElementComponent, type OptionsLook } from './options-element.ts';

export interface RadioProps extends InputProps, TextLook {
  elementType: 'radioBtn';
  radio: OptionsLook & {
    size: number;
    /** Choosing an option shows its element, and hides those of the others. */
    availableBtns: { label: string; value: string; elementId?: WidgetElementProps['id'] }[];
  };
}

export class RadioBtnElementComponent extends OptionsElementComponent<RadioProps> {
  protected readonly inputType = 'radio';

  protected options() {
    const { radio, textColor } = this.props;
    return { look: radio, list: radio.availableBtns, size: radio.size, textColor };
  }

  protected firstValue(): string {
    return '';
  }

  protected problem(): string | undefined {
    return this.missing(!this.chosen.length);
  }

  protected onChoice(value: string) {
    const { availableBtns } = this.props.radio;
    const shown = availableBtns.find((option) => option.value === value)?.elementId;
    // An option without an element leaves shown undefined, so the tied elements are all hidden.
    // Two options may share one: with either chosen, both rounds compare equal and it stays
    // visible.
    for (const { elementId } of availableBtns) {
      if (!elementId) continue;
      this.page.elementWith(elementId)?.setElementVisibility(elementId === shown ? 'visible' : 'hidden');
    }
    this.report(value);
  }
}
