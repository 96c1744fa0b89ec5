/*
 * A phone field with a list of countries before it. The chosen country is kept in `country`, which
 * gives the code that an emptied field falls back to and goes out with the number through `meta`.
 * At home the list is locked to Russia; otherwise the guest picks from `abroad`, and the number
 * keeps its plus sign and digits without spaces.
 */
import { make, named } from '../names.ts';
import { AnyPhoneElementComponent, phoneDigits, type AnyPhoneProps } from './any-phone-element.ts';
import { digitsOf } from './field-element.ts';

interface Country {
  value: string;
  code: string;
  label: string;
}

export interface PhoneProps extends AnyPhoneProps {
  elementType: 'phoneInput';
  /** "homeland" takes Russian numbers only. */
  elementSubtype: 'homeland' | 'international';
  mask?: Country;
  defaultValue?: Partial<Country> & { phone?: string };
}

const russia: Country = { value: 'RU', code: '+7', label: 'Россия' };

/**
 * The first one is taken when the props name no country of this list. Kazakhstan shares +7 with
 * Russia, so countries are told apart by `value`, not by code.
 */
const abroad: Country[] = [
  { value: 'AZ', code: '+994', label: 'Азербайджан' },
  { value: 'AM', code: '+374', label: 'Армения' },
  { value: 'BY', code: '+375', label: 'Белоруссия' },
  { value: 'KZ', code: '+7', label: 'Казахстан' },
  { value: 'KG', code: '+996', label: 'Киргизия' },
  { value: 'MD', code: '+373', label: 'Молдавия' },
  { value: 'TJ', code: '+992', label: 'Таджикистан' },
  { value: 'UZ', code: '+998', label: 'Узбекистан' },
];

/** A phone number with its country. */
export class PhoneElementComponent extends AnyPhoneElementComponent<PhoneProps> {
  private readonly select = make('select', 'phone__select');
  private country = russia;

  protected override fill(content: HTMLElement) {
    const countries = this.isAtHome ? [russia] : abroad;
    const given = this.props.defaultValue?.value ?? this.props.mask?.value;
    // Set before the inherited `fill`, so that the field is built with the right country at hand.
    this.country = countries.find(({ value }) => value === given) ?? countries[0] ?? russia;
    super.fill(content);

    this.select.disabled = this.isAtHome;
    this.select.ariaLabel = 'Страна';
    this.select.append(
      ...countries.map(({ value }) => new Option(value, value, false, value === this.country.value)),
    );
    this.select.addEventListener('change', () => {
      this.country = countries.find(({ value }) => value === this.select.value) ?? this.country;
      // Another country discards the typed number: the field starts over with the new code and is
      // then handled as if the guest had typed it.
      this.field.value = this.country.code;
      this.onInput();
    });
    this.field.before(this.select);
    this.field.parentElement?.classList.add(named('phone'));
  }

  protected override reportFirst() {
    // The phone is an empty string unless the default brings one.
    this.page.reportFirst(this.item(this.firstValue(), { phone: '', ...this.props.defaultValue }));
  }

  protected override masked(text: string): string {
    const digits = phoneDigits(text);
    // Whoever writes over the code may begin with 8, or with the number itself.
    if (this.isAtHome) return `+7${digits.replace(/^[78]/, '').slice(0, 10)}`;
    // With no digits left the country's code comes back, so the field is never blank. Digits
    // beyond the fifteenth are dropped.
    return digits ? `+${digits.slice(0, 15)}` : this.country.code;
  }

  protected override value(): string {
    return digitsOf(this.field.value);
  }

  protected override meta() {
    return { ...this.country, phone: this.value() };
  }

  protected isComplete(): boolean {
    // At home exactly ten digits must follow +7, so "+7999" is incomplete; abroad 11 to 15 digits
    // count, code included.
    return (this.isAtHome ? /^\+7\d{10}$/ : /^\+\d{11,15}$/).test(this.field.value);
  }

  private get isAtHome(): boolean {
    return this.props.elementSubtype === 'homeland';
  }
}
