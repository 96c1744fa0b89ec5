/*
 * Offers pictures as buttons of which the guest picks one or several. The base class keeps the
 * chosen values and calls showChoice after each change; here that only updates the pressed state
 * of the tiles. A click goes to toggle, which changes the choice, shows it and reports it.
 */
import { make, px } from '../names.ts';
import { ChoiceElementComponent, type ChoiceOption, type ChoiceProps } from './choice-element.ts';
import { setPicture } from './look.ts';

interface ImageOption extends ChoiceOption {
  url: string;
  /** What a screen reader says; else the value. */
  label?: string;
}

export interface ImgMultiselectProps extends ChoiceProps<ImageOption> {
  elementType: 'imgMultiselect';
  select: ChoiceProps<ImageOption>['select'] & {
    imgBlockSize: { width: number; height: number };
    imgPosition?: { vertical: string; horizontal: string };
    imgSize?: string;
  };
}

/** A choice of pictures. */
export class ImgMultiselectElementComponent extends ChoiceElementComponent<ImageOption, ImgMultiselectProps> {
  private tiles = new Map<string, HTMLElement>();

  protected showChoice() {
    this.tiles.forEach((tile, value) => (tile.ariaPressed = String(this.selectedValues.includes(value))));
  }

  protected override fill(content: HTMLElement) {
    const area = make('div', 'widget-element__input', 'img-multiselect');
    // The tiles must exist before super.fill, which sets the first choice and shows it on them.
    // They are kept by value, so of two options with the same value only the later one gets on the
    // page.
    this.tiles = new Map(this.options.map((option) => [option.value, this.tile(option)]));
    area.append(...this.tiles.values());
    content.append(area);
    super.fill(content);
  }

  private tile({ url, value, label }: ImageOption): HTMLElement {
    const { imgBlockSize, imgPosition, imgSize } = this.props.select;
    const tile = make('button', 'img-multiselect__option');
    // Inside a form, a button without this type would submit it.
    tile.type = 'button';
    tile.ariaLabel = label ?? value;
    Object.assign(tile.style, { width: px(imgBlockSize.width), height: px(imgBlockSize.height) });
    setPicture(tile, { imageUrl: url, backgroundSize: imgSize, backgroundPosition: imgPosition });
    tile.append(make('span', 'img-multiselect__icon', 'icon-check'));
    tile.addEventListener('click', () => this.toggle(value));
    return tile;
  }
}
