import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { call, carOutline, informationCircleOutline, map } from 'ionicons/icons';
import { GeolocationService } from '../../core/geolocation/geolocation-service';
import type { PageData } from '../../core/page-data/page-data';
import type { SalePointPage } from '../../core/records/pages';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { PlaceLinks } from '../../actions/place-links';
import { coordinatesOf, defaultCenter } from '../../order/place/sale-point-distance';
import { AppChoice } from '../../ui/form/app-choice';
import { ChoiceTray } from '../../ui/form/choice-tray';
import { SafeHtmlPipe } from '../../ui/html/safe-html-pipe';
import { PageFrame } from '../../ui/page/page-frame';
import { MapComponent } from '../map/map-component';
import type { MapMark } from '../map/map-records';

/** One café: what it says of itself, and where it is. */
@Component({
  selector: 'app-sale-point-show',
  imports: [AppChoice, ChoiceTray, IonIcon, MapComponent, PageFrame, SafeHtmlPipe, VarTextPipe],
  templateUrl: './sale-point-show-page.html',
  styleUrl: './sale-point-show-page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SalePointShowPage {
  protected readonly placeLinks = inject(PlaceLinks);

  /** From the route. */
  readonly data = input.required<PageData<SalePointPage>>();
  readonly mode = input<string>();

  protected readonly icons = { call, carOutline, informationCircleOutline, map };
  protected readonly salePoint = computed(() => this.data().content());
  protected readonly showMap = linkedSignal(() => this.mode() === 'map');

  private readonly place = computed(() => coordinatesOf(this.salePoint()));
  protected readonly center = computed(() => this.place() ?? defaultCenter);
  protected readonly marks = computed((): MapMark[] => {
    const { name = '', address, short_description } = this.salePoint();
    const balloon = { heading: name, html: `<p>${address ?? ''}</p>${short_description ?? ''}` };
    const place = this.place();
    return place ? [{ ...place, name, balloon }] : [];
  });

  constructor() {
    void inject(GeolocationService).updatePosition();
  }

  protected orderTaxi() {
    return this.placeLinks.orderTaxi(this.place(), 'salePoint');
  }
}
