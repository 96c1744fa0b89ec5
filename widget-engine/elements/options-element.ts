/*
 * Lays out radio buttons or checkboxes with their labels. A subclass supplies the kind of input,
 * the list with its look, and what a choice leads to; `fill` asks for these, builds a row and
 * collects the inputs. Their `checked` state in the page is the one record of what is chosen, and
 * `chosen` reads it from there.
 */
import { groupName, make, px } from '../names.ts';
import { InputElementComponent, type InputProps } from './input-element.ts';
import { setLook, type TextLook } from './look.ts';
import { showMarkup } from './markup.ts';

export interface OptionsLook {
  flexDirection?: 'row' | 'column';
  spaceBetweenBtn?: number;
  /** Of the border; the marks of what is chosen are filled with the last one. */
  color?: string;
  backgroundColor?: string;
  checkedColor?: string;
}

interface Options {
  look: OptionsLook;
  list: { label: string; value: string }[];
  size: number;
  textColor?: string;
}

/** Options with their texts, one below or beside the other, each with a mark to tap. */
export abstract class OptionsElementComponent<
  Props extends InputProps & TextLook,
> extends InputElementComponent<Props> {
  protected readonly inputs: HTMLInputElement[] = [];
  /**
   * Radio buttons of one name exclude each other, so the options of an element share theirs.
   */
  private readonly group = groupName();

  protected abstract readonly inputType: 'radio' | 'checkbox';
  protected abstract options(): Options;
  protected abstract onChoice(value: string): void;

  protected get chosen(): string[] {
    // Values come in the order of the list, whatever was ticked first.
    return this.inputs.filter(({ checked }) => checked).map(({ value }) => value);
  }

  protected override hasContent(): boolean {
    return this.inputs.length > 0;
  }

  protected override fill(content: HTMLElement) {
    const { look, list, size, textColor } = this.options();
    const row = make('div', 'widget-element__input', 'options');
    row.role = this.inputType === 'radio' ? 'radiogroup' : 'group';
    row.style.flexDirection = look.flexDirection ?? 'column';
    row.style.gap = px(look.spaceBetweenBtn ?? 0);
    row.style.setProperty('--mark-color', look.color ?? '');
    row.style.setProperty('--checked-mark-background', look.checkedColor ?? '');
    row.style.setProperty('--mark-background', look.backgroundColor ?? '');
    row.append(...list.map((option, index) => this.option(option, index, size)));
    // The border is taken out, or `setLook` would draw it around the row from the element's props.
    // `textColor` from the options replaces that of the props.
    setLook(row, { ...this.props, textColor, border: undefined });
    content.append(row);
  }

  private option({ label, value }: { label: string; value: string }, index: number, size: number) {
    const input = make('input', 'choice__input');
    input.type = this.inputType;
    // The index keeps the ids apart within one element.
    input.id = `${this.inputId}-${index}`;
    input.name = this.group;
    input.value = value;
    input.addEventListener('change', () => this.onChoice(value));
    this.inputs.push(input);

    const isRound = this.inputType === 'radio';
    const mark = make('span', 'choice__mark', isRound ? 'choice__mark_round' : 'choice__mark_square');
    // Marks don't get smaller than 16: a size of 12 gives 16px, 20 stays 20px.
    mark.style.fontSize = px(Math.max(size, 16));
    const text = make('span', 'choice__text');
    void showMarkup(text, label);
    // As the input is inside its label, a tap on the text ticks it too.
    const container = make('label', 'choice');
    container.append(input, mark, text);
    return container;
  }
}
