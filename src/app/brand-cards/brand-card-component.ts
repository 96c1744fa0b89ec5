import { NgComponentOutlet, NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { amountOf, total } from '../core/formatting/hundredths';
import { cssUrl } from '../core/outside/addresses';
import { PhonePipe } from '../core/phone/phone-pipe';
import { spacedPhone } from './spaced-phone';
import { ImageService } from '../core/pictures/image-service';
import { GLOBAL_WINDOW } from '../core/platform/global-window';
import { PlatformService } from '../core/platform/platform-service';
import { StyleStateService } from '../core/settings/style-state-service';
import { BalanceBlockBase } from './balance-block-base';
import type { Artwork, BrandCard, CardContent, CardPart, CardTap } from './brand-card';

/** Draws the balance card of a brand from its description. */
@Component({
  selector: 'block-card-brand',
  imports: [NgComponentOutlet, NgTemplateOutlet],
  providers: [PhonePipe],
  templateUrl: './brand-card-component.html',
  styleUrl: './brand-card-component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BrandCardComponent extends BalanceBlockBase {
  private readonly images = inject(ImageService);
  private readonly phone = inject(PhonePipe);
  private readonly store = inject(GLOBAL_WINDOW).DEPLOYMENT?.brandPicturesAddress ?? '';
  private readonly platform = inject(PlatformService);
  private readonly style = inject(StyleStateService);

  readonly card = input.required<BrandCard>();

  private readonly cardContent = computed<CardContent>(() => {
    const content = this.content();
    return {
      ...content,
      formattedPhone: this.phone.transform(content.phone),
      spacedPhone: spacedPhone(content.phone),
      ownBonuses: total([
        amountOf(content.card?.balance_present),
        amountOf(content.card?.balance_accumulated),
      ]),
    };
  });

  private readonly taps: Record<CardTap, { label: string; run: () => Promise<unknown> }> = {
    login: { label: 'Войти', run: () => this.login() },
    profile: { label: 'Профиль', run: () => this.profile() },
    purchases: { label: 'Мои покупки', run: () => this.purchases() },
    code: { label: 'Показать код', run: () => this.showPaymentCode() },
    deposit: { label: 'Депозит', run: () => this.depositCatalogue() },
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
    if (spoken) return typeof spoken === 'function' ? spoken(this.cardContent()) : spoken;
    return tap && !text && !parts ? this.taps[tap].label : null;
  }

  protected styleOf(part: CardPart) {
    const { artwork, text } = part;
    // Long values are written smaller.
    if (!artwork) return text ? { '--letters': String(this.textOf(part) ?? '').length || 1 } : null;
    const { density = 2, fetchedAs, ink = '#fff', isFixed, isWhole, size } = artwork;
    const url = this.addressOf(artwork.path);
    const picture = isFixed
      ? this.images.resizeCoverW({ url, width: size[0], coefficient: density })
      : this.images.resizeCoverH({
          url,
          height: this.heightOf(artwork, fetchedAs ?? size),
          coefficient: density,
        });
    return {
      width: isFixed ? `${size[0]}px` : null,
      height: `${isFixed ? size[1] : this.heightOf(artwork, size)}px`,
      color: ink,
      'background-image': cssUrl(picture),
      // Such a drawing may be transparent in places.
      'background-color': isWhole ? 'transparent' : null,
      'background-size': isWhole ? 'contain' : 'cover',
      'background-position': isWhole ? null : 'center',
    };
  }

  protected addressOf(path: string): string {
    return this.store + (path.startsWith('/') ? path.slice(1) : this.card().folder + path);
  }

  protected onTap({ tap }: CardPart, event: Event) {
    if (!tap) return;
    // The part around this one may have a tap of its own.
    event.stopPropagation();
    // The space bar would scroll the page.
    event.preventDefault();
    void this.taps[tap].run();
  }

  private heightOf({ margins = 1, defaultMargin = 0 }: Artwork, [width, height]: Artwork['size']): number {
    const margin = this.style.getBlockBalanceHorizontalMargin() || defaultMargin;
    return ((this.platform.width - margins * margin) * height) / width;
  }
}
