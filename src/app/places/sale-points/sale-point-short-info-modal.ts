import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { AlertService } from '../../core/dialogs/alert-service';
import { reportVisit } from '../../core/marketing/report-visit';
import { NavService } from '../../core/navigation/nav-service';
import { readList } from '../../core/outside/read-json';
import type { SalePoint } from '../../core/records/places';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl-service';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { ChooseAddressService } from '../../order/place/choose-address-service';
import { DistanceTextPipe } from '../../order/place/distance-text-pipe';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { AppButton } from '../../ui/button/app-button';
import { SpokenClose } from '../../ui/sheet/spoken-close';
import { TodayHours } from './today-hours';

/** In pixels. A card that is higher does without the address, so that it leaves the map in view. */
const highestText = 110;

/**
 * The card of a sale point whose mark was tapped on a map. Where the guest is choosing one for the order, it takes this
 * one; elsewhere it leads to all that there is to know.
 */
@Component({
  selector: 'sale-point-short-info-modal',
  imports: [AppButton, DistanceTextPipe, SpokenClose, TodayHours, VarTextPipe],
  templateUrl: './sale-point-short-info-modal.html',
  styleUrl: './sale-point-short-info-modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SalePointShortInfoModal {
  private readonly alert = inject(AlertService);
  private readonly chooseAddress = inject(ChooseAddressService);
  private readonly nav = inject(NavService);
  private readonly sheet = inject<SheetHandle<'SalePointShortInfoModal'>>(SheetHandle);
  private readonly texts = inject(VariablesStateService);

  readonly currentPoint = input.required<SalePoint>();

  protected readonly showName = inject(ShopSettingsStore).show_institution_name_in_slider;
  protected readonly showAddress = signal(true);
  protected readonly orderSalePointListModalOpen = inject(ModalCtrlService)
    .getOpenModals()
    .includes('OrderSalePointListModal');
  /** The brand's own CSS may set cards without pictures apart. */
  protected readonly hasImages = computed(() => {
    const [content] = this.currentPoint().mobile_app_content_items ?? [];
    return readList(content?.content_images).length > 0;
  });
  private readonly text = viewChild.required<ElementRef<HTMLElement>>('text');

  constructor() {
    reportVisit('sale-point-short-info-modal');
    afterNextRender(() => this.fitText());
  }

  protected async showMore() {
    await this.nav.openModal('SalePointAllInfoModal', { salePointInfo: this.currentPoint() });
    await this.sheet.close();
  }

  protected async choose() {
    if (this.chooseAddress.setSalePoint(this.currentPoint())) await this.sheet.close('isClosed');
    else await this.alert.error(this.texts.getVariable('global.somethingWentWrong'));
  }

  /** Without its name the address is all that tells which sale point it is. */
  private fitText() {
    if (this.showName && this.text().nativeElement.offsetHeight > highestText) this.showAddress.set(false);
  }
}
