import { ChangeDetectionStrategy, Component, computed, inject, input, OnInit } from '@angular/core';
import { reportVisit } from '../../core/marketing/report-visit';
import { NavService } from '../../core/navigation/nav-service';
import { readList } from '../../core/outside/read-json';
import { ImageService } from '../../core/pictures/image-service';
import { PlatformService } from '../../core/platform/platform-service';
import type { SalePoint } from '../../core/records/places';
import { InlineCssComponentBase } from '../../core/styling/inline-css-component-base';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { AppButton } from '../../ui/button/app-button';
import { LinkyHtmlExtPipe } from '../../ui/html/linky-html-ext-pipe';
import { SafeHtmlPipe } from '../../ui/html/safe-html-pipe';
import { AppMedia } from '../../ui/media/app-media';
import { SheetFrame } from '../../ui/sheet/sheet-frame';
import { SalePointTaps } from './sale-point-taps';
import { TodayHours } from './today-hours';

/** All that there is to know about a sale point: the page that the brand has written about it, or else its address. */
@Component({
  selector: 'app-sale-point-info',
  imports: [AppButton, AppMedia, LinkyHtmlExtPipe, SafeHtmlPipe, SheetFrame, TodayHours, VarTextPipe],
  providers: [SalePointTaps],
  templateUrl: './sale-point-full-info-modal.html',
  styleUrl: './sale-point-full-info-modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(click)': 'onTap($event)' },
})
export class SalePointFullInfoModal extends InlineCssComponentBase implements OnInit {
  private readonly imageService = inject(ImageService);
  private readonly nav = inject(NavService);
  private readonly platform = inject(PlatformService);
  protected readonly taps = inject(SalePointTaps);

  readonly salePointInfo = input.required<SalePoint>();

  protected readonly content = computed(() => this.salePointInfo().mobile_app_content_items?.[0]);
  protected readonly images = computed(() =>
    readList<string>(this.content()?.content_images)
      .map((url) => this.imageService.resizeCoverW({ url, width: this.platform.width, coefficient: 2 }))
      .filter((address) => address !== null),
  );

  constructor() {
    super();
    reportVisit('sale-point-full-info-modal');
  }

  ngOnInit() {
    const content = this.content();
    if (content) this.taps.prepare(content.id);
  }

  protected override inlineCss() {
    return this.content()?.content_style;
  }

  protected onTap(tap: Event) {
    void this.taps.run(tap, this.salePointInfo());
  }

  protected call() {
    return this.nav.externalUrl(`tel:+${this.salePointInfo().phone_number}`);
  }
}
