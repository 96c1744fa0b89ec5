/*
 * Supplies the main page's title bar with what it shows and handles taps on the country and the
 * city. Organisations arrive as streams and are turned into signals; together with the shop
 * settings and the chosen place they feed computed names that are falsy when there is nothing to
 * choose. A tap on either name opens a modal, and the city's handler afterwards tells the parent
 * through an output.
 */
import { ChangeDetectionStrategy, Component, computed, inject, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonMenuButton } from '@ionic/angular/ion-menu-button';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { chevronDown } from 'ionicons/icons';
import { AppStateService } from '../../core/app-state/app-state-service';
import { BootstrapService } from '../../core/app-state/bootstrap-service';
import { NavService } from '../../core/navigation/nav-service';
import { AuthService } from '../../core/session/auth-service';
import { StyleStateService } from '../../core/settings/style-state-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { OrderSalePointStateService } from '../../order/place/order-sale-point-state-service';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { AppMetricaIdDirective } from '../../ui/analytics/app-metrica-id-directive';
import { MessagesButtonComponent } from '../../ui/messages/messages-button-component';

/** The title bar of the main page, with the choice of country and city where the brand has several. */
@Component({
  selector: 'app-main-page-header',
  imports: [
    AppMetricaIdDirective,
    IonButtons,
    IonHeader,
    IonIcon,
    IonMenuButton,
    IonTitle,
    IonToolbar,
    MessagesButtonComponent,
    VarTextPipe,
  ],
  templateUrl: './main-page-header-component.html',
  styleUrl: './main-page-header-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MainPageHeaderComponent {
  private readonly appState = inject(AppStateService);
  private readonly auth = inject(AuthService);
  private readonly bootstrap = inject(BootstrapService);
  private readonly nav = inject(NavService);
  private readonly place = inject(OrderSalePointStateService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly style = inject(StyleStateService);
  /**
   * Starts as an empty list, so its length can be read before the stream has delivered. toSignal
   * also ends the subscription with the component.
   */
  private readonly organizations = toSignal(this.appState.organizations(), { initialValue: [] });
  /**
   * Undefined until the first value arrives, which is why the name is read with a question mark.
   */
  private readonly organization = toSignal(this.appState.currentOrganization());

  /** The guest has looked at the cities, and may have chosen another one. */
  readonly cityChoiceClosed = output();

  /**
   * A field, because a template can't reach an imported constant by itself.
   */
  protected readonly chevron = chevronDown;
  protected readonly isUserLogged = computed(() => this.auth.isLogged());
  /**
   * One value answers both whether to show a city and which one: it is falsy while the setting for
   * several cities is off.
   */
  protected readonly cityName = computed(
    () => this.shopSettings.is_multi_cities_enabled && this.shopSettings.getCityName(this.place.cityId),
  );
  /**
   * With a single organisation this is false, even if that organisation has a name.
   */
  protected readonly countryName = computed(
    () => this.organizations().length > 1 && this.organization()?.name,
  );
  /** The brand's own CSS draws the menu button. */
  protected readonly changedBurgerIcon = computed(() =>
    this.style.getStyleStateInstance().customCss.includes('icon-menu'),
  );

  protected onCountryNameClick() {
    void this.nav.openModal('SetCountryModalComponent');
  }

  protected async onCityNameClick() {
    // The list of cities opens only after the bootstrap is ready; the choice of country above
    // doesn't wait for it.
    await this.bootstrap.ready();
    await this.nav.openModal('CitiesListPage');
    // Sent once openModal has resolved, whether or not the city changed. It carries no value, so a
    // listener has to look up the city itself. If one of the awaits above rejects, nothing is
    // sent.
    this.cityChoiceClosed.emit();
  }
}
