import { ChangeDetectionStrategy, Component, effect, inject, input, signal } from '@angular/core';
import { AlertService } from '../../core/dialogs/alert-service';
import { reportVisit } from '../../core/marketing/report-visit';
import { BusyAction, waitAMoment } from '../../core/requests/guards';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { OrderCartStateService } from '../../order/cart-state/order-cart-state-service';
import { MainMenuService } from '../../actions/menus/main-menu-service';
import { CartStore } from '../../order/params/cart-store';
import { OrderReset } from '../../order/params/order-reset';
import { ChooseAddressService } from '../../order/place/choose-address-service';
import { OrderSalePointStateService } from '../../order/place/order-sale-point-state-service';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { AppButton } from '../../ui/button/app-button';
import { ChoiceList } from '../../ui/choice/choice-list';
import { SheetFrame } from '../../ui/sheet/sheet-frame';

/**
 * Lets the guest choose the city whose menus, catalogue and sale points the app shows. In another city the cart starts
 * anew: the guest is asked first.
 */
@Component({
  selector: 'app-cities-list-page',
  imports: [AppButton, ChoiceList, SheetFrame, VarTextPipe],
  template: `
    <app-sheet-frame
      [heading]="cities.length ? ('modal.citiesList.title' | var_text) : ''"
      [spokenClose]="!isFirstChoice()"
    >
      <app-choice-list chosenClass="isChoosen" [options]="cities" [(chosen)]="cityId" />
      <button
        footer
        type="button"
        appButton
        id="cities-choose-city"
        [busy]="choice.busy()"
        [disabled]="!cityId()"
        (click)="chooseCity()"
      >
        {{ 'global.selectLabel' | var_text }}
      </button>
    </app-sheet-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitiesListPage {
  /** The start asks: nobody leaves this choice without a city. */
  readonly isFirstChoice = input(false);

  private readonly alert = inject(AlertService);
  private readonly cart = inject(CartStore);
  private readonly reset = inject(OrderReset);
  private readonly chooseAddress = inject(ChooseAddressService);
  private readonly mainMenu = inject(MainMenuService);
  private readonly orderCart = inject(OrderCartStateService);
  private readonly place = inject(OrderSalePointStateService);
  private readonly texts = inject(VariablesStateService);
  private readonly sheet = inject<SheetHandle<'CitiesListPage'>>(SheetHandle);

  protected readonly cities = inject(ShopSettingsStore).cities.map(({ id, name }) => ({
    value: id,
    label: name,
  }));
  protected readonly cityId = signal(this.place.cityId ?? '');
  protected readonly choice = new BusyAction();

  constructor() {
    reportVisit('cities-list-modal');
    const cityAtFirst = this.cityId();
    effect(() => {
      const isMarked = this.cityId() !== cityAtFirst;
      // The platform has remembered the city after all.
      if (this.isFirstChoice() && this.place.cityId && !isMarked) void this.sheet.close();
    });
  }

  protected readonly chooseCity = () =>
    this.choice.run(async () => {
      const cityId = this.cityId();
      const isOther = cityId !== (this.place.cityId ?? '');
      if (isOther && this.orderCart.count && !(await this.givesUpCart())) return;
      if (isOther) await this.chooseAddress.leaveCity();
      this.cart.setCityId(cityId);
      if (isOther || !this.orderCart.count) this.reset.clear(false);
      try {
        const menus = this.mainMenu.callApiMainMenu(cityId, true);
        // The start asks for them until they come.
        await (this.isFirstChoice() ? waitAMoment(menus) : menus);
      } catch (error) {
        return void this.alert.error(error);
      }
      await this.sheet.close();
    });

  private givesUpCart() {
    return this.alert.confirm({
      header: this.texts.getVariable('showCartPage.clearCartMessage'),
      message: 'В другом городе заказ собирают заново.',
      noText: this.texts.getVariable('global.cancelLabel'),
      yesText: this.texts.getVariable('global.clearLabel'),
    });
  }
}
