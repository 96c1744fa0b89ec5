/*
 * Turns the description of a brand's card into the styles, labels, picture addresses and taps that
 * its template uses. Conditions and texts are worked out from the page's content, so the card
 * follows when a guest's page becomes a buyer's. Two signals keep track of pictures: one holds the
 * drawings that have come, the other the pictures that couldn't be had. A part has the height of
 * its drawing from the start, but takes on the drawing's colours only after it has come. Taps run
 * methods inherited from the base class, and finished elements are measured to mark texts that
 * don't fit.
 */
import { NgComponentOutlet, NgTemplateOutlet } from '@angular/common';
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  signal,
} from '@angular/core';
import { cssUrl } from '../core/outside/addresses';
import { PhonePipe } from '../core/phone/phone-pipe';
import { ImageService } from '../core/pictures/image-service';
import { GLOBAL_WINDOW } from '../core/platform/global-window';
import { PlatformService } from '../core/platform/platform-service';
import { StyleStateService } from '../core/settings/style-state-service';
import { BalanceBlockBase } from './balance-block-base';
import type { Artwork, BrandCard, CardPart, CardTap } from './brand-card';
import { contentOf } from './card-fields';

/** Draws the balance card of a brand from its description. */
@Component({
  selector: 'block-card-brand',
  imports: [NgComponentOutlet, NgTemplateOutlet],
  providers: [PhonePipe],
  templateUrl: './brand-card-component.html',
  styleUrl: './brand-card-component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.without-pictures]': '!store', '(window:resize)': 'markCutTexts()' },
})
export class BrandCardComponent extends BalanceBlockBase {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly images = inject(ImageService);
  private readonly phone = inject(PhonePipe);
  protected readonly store = inject(GLOBAL_WINDOW).DEPLOYMENT?.brandPicturesAddress;
  private readonly platform = inject(PlatformService);
  private readonly style = inject(StyleStateService);

  readonly card = input.required<BrandCard>();

  /**
   * Drawings are recognised by identity, so a description has to hand out the same object each
   * time; an equal copy would count as not arrived.
   */
  private readonly arrived = signal<readonly Artwork[]>([]);
  private readonly missing = signal<readonly string[]>([]);

  private readonly cardContent = computed(() =>
    contentOf(this.content(), this.phone.transform(this.content().phone)),
  );

  /**
   * The type demands an entry for each kind of tap, so a new kind doesn't compile until it has a
   * label and a method here.
   */
  private readonly taps: Record<CardTap, { label: string; run: () => Promise<unknown> }> = {
    login: { label: 'Войти', run: () => this.login() },
    profile: { label: 'Профиль', run: () => this.profile() },
    purchases: { label: 'Мои покупки', run: () => this.purchases() },
    code: { label: 'Показать код', run: () => this.showPaymentCode() },
    deposit: { label: 'Депозит', run: () => this.depositCatalogue() },
  };

  constructor() {
    super();
    // Measuring needs the finished layout, so it happens after rendering. Reading the content
    // makes the effect run again when the content changes.
    afterRenderEffect(() => {
      if (this.cardContent()) this.markCutTexts();
    });
  }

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
    // Words given for the screen reader win, even over a visible text. A part with the tap "code"
    // and neither text nor parts is called "Показать код".
    if (spoken) return typeof spoken === 'function' ? spoken(this.cardContent()) : spoken;
    return tap && !text && !parts ? this.taps[tap].label : null;
  }

  protected styleOf(part: CardPart) {
    const { artwork } = part;
    // A missing text counts as an empty one, not as the word "undefined".
    if (!artwork) return part.text ? lengthsOf(String(this.textOf(part) ?? '')) : null;
    const { ink = '#fff', isFixed, isWhole, size } = artwork;
    const isThere = this.hasArrived(artwork);
    return {
      width: isFixed ? `${size[0]}px` : null,
      height: `${isFixed ? size[1] : this.heightOf(artwork, size)}px`,
      color: isThere ? ink : null,
      'background-image': isThere ? cssUrl(this.drawingOf(artwork)) : null,
      // It may be transparent in places.
      'background-color': isThere ? 'transparent' : null,
      'background-size': isWhole ? 'contain' : 'cover',
      'background-position': isWhole ? null : 'center',
    };
  }

  protected drawingOf({ density = 2, fetchedAs, isFixed, path, size, ...artwork }: Artwork): string | null {
    const url = this.addressOf(path);
    // A fixed part is fetched by its width, any other by the height it has on this screen. A
    // height of 88.306 with density 2 asks for about 177 pixels.
    if (isFixed) return this.images.resizeCoverW({ url, width: size[0], coefficient: density });
    const height = this.heightOf(artwork, fetchedAs ?? size);
    return this.images.resizeCoverH({ url, height, coefficient: density });
  }

  protected hasArrived(artwork: Artwork): boolean {
    return this.arrived().includes(artwork);
  }

  protected isAwaited(artwork: Artwork): boolean {
    return !!artwork.path && !this.hasArrived(artwork);
  }

  protected onArrival(artwork: Artwork) {
    this.arrived.update((arrived) => [...arrived, artwork]);
  }

  /** None in a build without a store of brand pictures. */
  protected addressOf(path?: string): string | null {
    if (!this.store || !path) return null;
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

  /** Where a tap has nothing else to show, a button takes the picture's place. */
  protected isMissing(picture: string): boolean {
    return !this.store || this.missing().includes(picture);
  }

  protected onMissing(picture: string) {
    // A new array is needed, since a signal doesn't report a change inside the old one. A picture
    // listed twice does no harm: finding it removes both entries.
    this.missing.update((missing) => [...missing, picture]);
  }

  protected onFound(picture: string) {
    this.missing.update((missing) => missing.filter((other) => other !== picture));
  }

  /** For the style sheet, which can't see whether a text has more lines than it shows. */
  protected markCutTexts() {
    const ends = '.card-end.card-words, .card-end :is(.card-value, .card-words)';
    for (const text of this.element.querySelectorAll(ends)) {
      // The mark comes off first, so that the text is measured without the looks the mark may give
      // it.
      text.classList.remove('card-cut');
      // Up to two pixels of overflow are tolerated: 40 in a box of 38 isn't cut, 41 is.
      text.classList.toggle('card-cut', text.scrollHeight > text.clientHeight + 2);
    }
  }

  private heightOf(
    { margins = 1, defaultMargin = 0 }: Pick<Artwork, 'margins' | 'defaultMargin'>,
    [width, height]: Artwork['size'],
  ): number {
    // A theme margin of 0 also falls back to the card's default. On a screen of 375 with two
    // margins of 16, a drawing of 343 by 100 becomes (375 - 32) * 100 / 343 = 100 high.
    const margin = this.style.getBlockBalanceHorizontalMargin() || defaultMargin;
    return ((this.platform.width - margins * margin) * height) / width;
  }
}

/** For the style sheet: long values are written smaller. */
function lengthsOf(text: string) {
  // "Анна-Мария Петрова" has 18 letters and a longest word of 7. An empty text gives 1 for both,
  // so neither is ever 0.
  const words = text.split(/[\s-]/).map(({ length }) => length);
  return { '--letters': text.length || 1, '--longest-word': Math.max(...words) || 1 };
}
