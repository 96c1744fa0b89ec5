/*
 * A button shows what is chosen and opens a list of options. Whether it is open is kept solely as
 * a class on the content, which `isOpen` reads. Taps on the button and clicks elsewhere go through
 * `toggleList`, which places the list, switches the class and redraws by `showChoice`. A tap on an
 * option passes its value to the inherited `toggle`.
 */
import { make, named } from '../names.ts';
import { ChoiceElementComponent, type ChoiceOption, type ChoiceProps } from './choice-element.ts';
import { setLook, type TextLook } from './look.ts';
import { showMarkup } from './markup.ts';

interface SelectOption extends ChoiceOption {
  label: string;
}

export interface MultiselectProps extends ChoiceProps<SelectOption>, TextLook {
  elementType: 'multiselect';
  /**
   * Both parents declare a `border`, so it is declared again to settle on one type.
   */
  border?: ChoiceProps<SelectOption>['border'];
}

const select = named('select');
const open = named('select_open');

/** How high the list can get. */
const listHeight = 200;

/** A list that opens over the page. */
export class MultiselectElementComponent extends ChoiceElementComponent<SelectOption, MultiselectProps> {
  private readonly valueBox = make('button', 'select__input');
  private readonly list = make('div', 'select__dropdown');
  private items = new Map<string, HTMLElement>();

  override isOpen(): boolean {
    return this.elementContent.classList.contains(open);
  }

  protected showChoice() {
    // Filtering the options puts the labels in the order of the list, not of the taps.
    const chosen = this.options.filter(({ value }) => this.selectedValues.includes(value));
    this.valueBox.ariaExpanded = String(this.isOpen());
    // Once something is chosen the label goes, so that screen readers read the button's own text.
    this.valueBox.ariaLabel = chosen.length ? null : this.props.label || this.requiredMessage;
    const label = make('span', 'select__value');
    void showMarkup(label, chosen.map((option) => option.label).join(', '));
    this.valueBox.replaceChildren(
      label,
      make('span', 'select__arrow', `icon-2-${this.isOpen() ? 'up' : 'down'}-open`),
    );
    this.items.forEach((item, value) => (item.ariaSelected = String(this.selectedValues.includes(value))));
  }

  protected override fill(content: HTMLElement) {
    content.classList.add(select);
    this.valueBox.type = 'button';
    this.valueBox.id = this.inputId;
    this.valueBox.ariaHasPopup = 'listbox';
    this.list.role = 'listbox';
    this.items = new Map(this.options.map((option) => [option.value, this.listItem(option)]));
    this.list.append(...this.items.values());
    content.append(this.valueBox, this.list);
    this.valueBox.addEventListener('click', () => {
      this.markInputAsTouched();
      this.toggleList(!this.isOpen());
    });
    const closeWhenElsewhere = (event: Event) => {
      const isInList = (target: EventTarget) =>
        target instanceof Element && target.classList.contains(select);
      // The path is fixed when the click is sent, so it still names the list although `showChoice`
      // has replaced the tapped label meanwhile. Without this check, the click that opens the list
      // would close it again on reaching the body.
      if (!event.composedPath().some(isInList)) this.toggleList(false);
    };
    // The body outlives the element, so the listener has to end with the element's life.
    document.body.addEventListener('click', closeWhenElsewhere, { signal: this.life.signal });
    super.fill(content);
  }

  protected override setElementStyles() {
    super.setElementStyles();
    setLook(this.element, this.props);
  }

  private listItem({ value, label }: SelectOption): HTMLElement {
    const item = make('button', 'select__option');
    item.type = 'button';
    item.role = 'option';
    void showMarkup(item, label);
    item.addEventListener('click', () => {
      const { multiOptions } = this.props.select;
      // With several options allowed, the list stays open for the next tap.
      if (!multiOptions) this.toggleList(false);
      this.toggle(value, !!multiOptions);
    });
    return item;
  }

  /** Opens to where there is room. */
  private toggleList(isOpen: boolean) {
    if (isOpen === this.isOpen()) return;
    const { bottom } = this.element.getBoundingClientRect();
    // With the bottom at 700 in a window 800 high, 700 + 200 is too much, so the list opens
    // upwards.
    const isUpwards = bottom + listHeight > window.innerHeight;
    Object.assign(
      this.list.style,
      isUpwards ? { top: 'auto', bottom: '100%' } : { top: '100%', bottom: 'auto' },
    );
    this.elementContent.classList.toggle(open, isOpen);
    // An open list gets the higher base, so it lies over closed neighbours whatever their index.
    this.element.style.zIndex = String((isOpen ? 200_000 : 100_000) + this.index);
    this.showChoice();
  }
}
