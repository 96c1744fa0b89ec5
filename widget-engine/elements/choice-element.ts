import { InputElementComponent, type InputProps } from './input-element.ts';

export interface ChoiceOption {
  id: string;
  value: string;
}

export interface ChoiceProps<Option extends ChoiceOption> extends InputProps {
  select: {
    options: Option[];
    /** The id of what is chosen at first, or a part of it. */
    defaultOption?: string;
    multiOptions?: boolean;
  };
}

/** A choice of one or several options. The host may bring options of its own. */
export abstract class ChoiceElementComponent<
  Option extends ChoiceOption,
  Props extends ChoiceProps<Option>,
> extends InputElementComponent<Props> {
  /** In the order of choosing. */
  protected selectedValues: string[] = [];

  protected abstract showChoice(): void;

  protected get options(): Option[] {
    const own = this.page.getElementCustomProps(this.props.id)?.dynamicOptions;
    return (own as Option[] | undefined) ?? this.props.select.options;
  }

  protected override hasContent(): boolean {
    return this.options.length > 0;
  }

  protected firstValue(): string[] {
    return this.selectedValues;
  }

  protected problem(): string | undefined {
    return this.missing(!this.selectedValues.length);
  }

  protected override fill(_content: HTMLElement) {
    const { defaultValue, select } = this.props;
    const wanted = String(select.defaultOption ?? '');
    const option =
      this.options.find(({ id }) => String(id) === wanted) ??
      this.options.find(({ id }) => wanted && String(id).includes(wanted));
    const given = Array.isArray(defaultValue) && defaultValue.length ? defaultValue.map(String) : undefined;
    this.selectedValues = given ?? (option ? [option.value] : []);
    this.showChoice();
  }

  /** What is chosen already is given up. */
  protected toggle(value: string, canGiveUp = true) {
    const others = this.selectedValues.filter((chosen) => chosen !== value);
    const isChosen = others.length < this.selectedValues.length;
    if (isChosen && canGiveUp) this.selectedValues = others;
    else this.selectedValues = this.props.select.multiOptions ? [...others, value] : [value];
    this.showChoice();
    this.report([...this.selectedValues]);
  }
}
