import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { cssUrl } from '../core/outside/addresses';
import { PhonePipe } from '../core/phone/phone-pipe';
import { ImageService } from '../core/pictures/image-service';
import { GLOBAL_WINDOW } from '../core/platform/global-window';
import { PlatformService } from '../core/platform/platform-service';
import { StyleStateService } from '../core/settings/style-state-service';
import { BalanceBlockBase } from './balance-block-base';
import type { Artwork, BrandCard, CardContent, CardPart, CardTap } from './brand-card';

/** Draws the balance card of a brand from its description. */
@Component({
  selector: 'block-card-brand',
  imports: [NgTemplateOutlet],
  providers: [PhonePipe],
  templateUrl: './brand-card-component.html',
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BrandCardComponent extends BalanceBlockBase {
  private readonly images = inject(ImageService);
  private readonly phone = inject(PhonePipe);
  protected readonly pictures = inject(GLOBAL_WINDOW).DEPLOYMENT?.brandPicturesAddress ?? '';
  private readonly platform = inject(PlatformService);
  private readonly style = inject(StyleStateService);

  readonly card = input.required<BrandCard>();

  protected readonly cardContent = computed<CardContent>(() => ({
    ...this.content(),
    formattedPhone: this.phone.transform(this.content().phone),
  }));

  private readonly taps: Record<CardTap, { label: string; run: () => Promise<unknown> }> = {
    login: { label: 'Войти', run: () => this.login() },
    profile: { label: 'Профиль', run: () => this.profile() },
    purchases: { label: 'Мои покупки', run: () => this.purchases() },
    code: { label: 'Показать код', run: () => this.showPaymentCode() },
  };

  protected override inlineCss(): string {
    return this.card().styles;
  }

  protected shown(parts: CardPart[]): CardPart[] {
    return parts.filter(({ shownIf }) => !shownIf || shownIf(this.cardContent()));
  }

  protected textOf({ text }: CardPart): unknown {
    return typeof text === 'function' ? text(this.cardContent()) : text;
  }

  /** A part without words tells a screen reader what its tap does. */
  protected labelOf({ spoken, tap, text, parts }: CardPart): string | null {
    if (spoken) return spoken(this.cardContent());
    return tap && !text && !parts ? this.taps[tap].label : null;
  }

  protected boxOf({ artwork }: CardPart) {
    if (!artwork) return null;
    const height = this.heightOf(artwork);
    const url = this.pictures + artwork.path;
    const address = this.images.resizeCoverH({ url, height, coefficient: artwork.density });
    return { height: `${height}px`, 'background-image': cssUrl(address) };
  }

  protected onTap({ tap }: CardPart, event: Event) {
    if (!tap) return;
    // The part around this one may have a tap of its own.
    event.stopPropagation();
    // The space bar would scroll the page.
    event.preventDefault();
    void this.taps[tap].run();
  }

  private heightOf({ width, height, margins, defaultMargin = 0 }: Artwork): number {
    const margin = this.style.getBlockBalanceHorizontalMargin() || defaultMargin;
    return ((this.platform.width - margins * margin) * height) / width;
  }
}
