import {
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  model,
  OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular/ion-icon';
import { MaskitoDirective } from '@maskito/angular';
import { chevronDown } from 'ionicons/icons';
import { first } from 'rxjs';
import { PhoneCountryService } from '../../core/phone/phone-country-service';
import { phoneInput } from '../../core/phone/phone-input';
import { defaultPhoneMask, digitsOf, phoneMaskPlaceholder } from '../../core/phone/phone-mask';
import { ValidateService } from '../../core/phone/validate-service';
import type { CountryInfo } from '../../core/records/buyer';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { CountryFlag } from './country-flag';
import { LoginSelectComponent } from './login-select-component';

/** Where nobody knows better. */
const russia: CountryInfo = { code: 'RU', name: 'Россия', phone_code: '7', mask: defaultPhoneMask };

/** A phone number in the form of the guest's country, which is chosen by its flag. */
@Component({
  selector: 'app-phone-field',
  imports: [CountryFlag, IonIcon, LoginSelectComponent, MaskitoDirective, VarTextPipe],
  templateUrl: './phone-field.html',
  styleUrl: './phone-field.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PhoneField implements OnInit {
  private readonly changes = inject(ChangeDetectorRef);
  private readonly destroyRef = inject(DestroyRef);
  private readonly phoneCountry = inject(PhoneCountryService);
  private readonly validate = inject(ValidateService);

  /** As it stands in the field. */
  readonly inputPhone = model('');
  /** The guest has pressed the keyboard's own button. */
  readonly entered = output();

  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  protected readonly chevronDown = chevronDown;
  protected readonly countriesInfo = signal<CountryInfo[]>([]);
  protected readonly selectedCountry = signal<CountryInfo | undefined>(undefined);
  protected readonly showSelectComponent = signal(false);
  protected readonly mask = computed(() => {
    const country = this.selectedCountry();
    return country ? phoneInput(country) : null;
  });
  protected readonly phonePlaceholder = computed(
    () => phoneMaskPlaceholder(this.selectedCountry()?.mask) || 'Enter your number',
  );

  /** What follows the typed digits, so that the guest sees how many there are still to come. */
  protected readonly missingDigits = computed(() => {
    const { length } = this.inputPhone();
    return length && this.selectedCountry()?.mask ? this.phonePlaceholder().slice(length) : '';
  });

  ngOnInit() {
    this.offer(this.validate.getCountriesInfo());
    if (this.countriesInfo().length) return;
    this.validate.countriesInfo$
      .pipe(
        first((countries) => countries.length > 0),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((countries) => this.offer(countries));
  }

  focus() {
    this.field().nativeElement.focus();
  }

  protected chooseCountry(code: string) {
    this.focus();
    // The focus has brought the former country's code into the field.
    this.field().nativeElement.value = '';
    this.selectCountry(code);
    // At once: the former country's form would spoil a digit that comes before the next frame.
    this.changes.detectChanges();
  }

  protected toggleCountries() {
    this.showSelectComponent.update((isShown) => !isShown);
  }

  /** Without the main page's data there is no list yet, and a number has its form all the same. */
  private offer(countries: CountryInfo[]) {
    this.countriesInfo.set(countries);
    const isTyping = digitsOf(this.inputPhone()).length > digitsOf(this.selectedCountry()?.mask ?? '').length;
    if (isTyping) return;
    const stored = this.phoneCountry.country();
    const ofOrganization = countries.findLast(({ code }) => code === this.validate.countryCode);
    this.select(ofOrganization ?? stored ?? countries[0] ?? russia);
  }

  private selectCountry(code: string) {
    this.showSelectComponent.set(false);
    const country = this.countriesInfo().findLast((info) => info.code === code);
    if (country) this.select(country);
  }

  private select(country: CountryInfo) {
    this.inputPhone.set('');
    this.selectedCountry.set(country);
    this.validate.setPhoneMask(country.mask ?? '');
    this.validate.setCountryCode(country.code);
    if (country !== russia) void this.phoneCountry.choose(country);
  }
}
