/*
 * Renders an article's media and text, and passes taps and key presses in it to ContentTaps. The
 * item input drives everything: the picture addresses are computed from it, and after rendering,
 * an effect turns the tappable elements of the text into buttons for the keyboard. A key press on
 * such an element becomes a click, which bubbles back to the host and takes the same path as a
 * finger's tap.
 */
import {
  afterRenderEffect,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { ImageService } from '../../core/pictures/image-service';
import { PlatformService } from '../../core/platform/platform-service';
import type { ContentItem } from '../../core/records/pages';
import { LinkyHtmlExtPipe } from '../../ui/html/linky-html-ext-pipe';
import { AppMedia } from '../../ui/media/app-media';
import { ContentTaps } from './content-taps';

/**
 * An article of the brand: pictures or a video, and a text, in which a tap may start something. The platform's CSS for
 * single articles knows its parts by their classes.
 */
@Component({
  selector: 'app-content-article',
  imports: [AppMedia, LinkyHtmlExtPipe],
  template: `
    <app-media
      [class.image-block]="images().length"
      [embedCode]="item().video_url"
      [images]="images()"
      [ratio]="item().image_ratio"
      [wholeImages]="wholeImages()"
    />
    <div class="content-item">
      <div class="content-item-block">
        @if (item().show_title && item().title) {
          <h2 class="content-item-title">{{ item().title }}</h2>
        }
        <div
          #text
          class="app-brand-text text content-item-text"
          [innerHTML]="item().text | linkyHtmlExt: taps.classes"
        ></div>
      </div>
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    h2 {
      margin: 0 0 var(--app-space-8);
      font-size: var(--app-text-title);
      font-weight: 700;
      line-height: 1.3;
      text-wrap: balance;
    }

    .text {
      line-height: 1.5;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    '(click)': 'onCustomContentClick($event)',
    '(keydown.enter)': 'press($event)',
    '(keydown.space)': 'press($event)',
  },
})
export class ContentArticle {
  private readonly imageService = inject(ImageService);
  private readonly platform = inject(PlatformService);
  /**
   * Not provided here: the page or sheet around the article must do so, and its injector decides
   * whether a tap finds a sheet to close.
   */
  protected readonly taps = inject(ContentTaps);

  readonly item = input.required<Partial<ContentItem>>();
  /** For an opener that has shown the pictures itself. */
  readonly hidesImages = input(false);
  /** A page has room for pictures of any shape. */
  readonly wholeImages = input(false, { transform: booleanAttribute });

  private readonly text = viewChild.required<ElementRef<HTMLElement>>('text');

  protected readonly images = computed(() => {
    if (this.hidesImages()) return [];
    // resized may give null for an address, and such pictures are left out.
    return (this.item().images ?? []).map((url) => this.resized(url)).filter((address) => address !== null);
  });

  constructor() {
    // The text arrives through innerHTML, so its elements exist only after rendering. Reading
    // item() here makes the effect run again when another item comes.
    afterRenderEffect(() => {
      if (this.item().text) this.taps.makeButtons(this.text().nativeElement);
    });
  }

  protected onCustomContentClick(tap: Event) {
    void this.taps.run(tap, this.item());
  }

  /** Buttons of the brand's own making don't listen to keys. */
  protected press(event: Event) {
    const element = event.target as HTMLElement;
    // Real buttons and links have no role attribute set by makeButtons, and the browser itself
    // turns their keys into clicks. Going on for them would run the action twice.
    if (element.role !== 'button') return;
    // Keeps the space bar from scrolling the page.
    event.preventDefault();
    element.click();
  }

  /**
   * Crops to the item's ratio: at a width of 360 and a ratio of 2 it asks for 360 by 180 with
   * coefficient 2. Where the ratio is missing, zero or no number, or whole pictures are wanted,
   * only the width is fitted.
   */
  private resized(url: string): string | null {
    const ratio = Number(this.item().image_ratio);
    if (!ratio || this.wholeImages()) return this.imageService.resizeCoverW({ url, coefficient: 2 });
    const { width } = this.platform;
    return this.imageService.resizeCover({ url, width, height: Math.round(width / ratio), coefficient: 2 });
  }
}
