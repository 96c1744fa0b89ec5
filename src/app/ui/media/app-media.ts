import {
  ChangeDetectionStrategy,
  Component,
  computed,
  CUSTOM_ELEMENTS_SCHEMA,
  effect,
  inject,
  input,
  signal,
} from '@angular/core';
import { TrustedHtml } from '../../core/outside/trusted-html';
import { loadSlides } from '../slides/load-slides';

/**
 * What an article of the brand begins with: its video, or else its pictures, several of them as slides. Without both
 * it takes no room.
 *
 *     <app-media [embedCode]="item.video_url" [images]="addresses()" [ratio]="item.image_ratio" />
 */
@Component({
  selector: 'app-media',
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `
    @if (videoUrl(); as address) {
      <iframe
        class="media"
        title="Видео"
        sandbox="allow-scripts allow-same-origin allow-presentation allow-popups"
        allow="autoplay; encrypted-media; fullscreen; picture-in-picture"
        [style.aspect-ratio]="shape() || 1"
        [src]="address"
      ></iframe>
    } @else if (images().length) {
      <div
        class="media bg-img"
        [class.loaded]="imgWasLoad()"
        [class.own-shape]="wholeImages() || !shape()"
        [style.--shape]="shape()"
      >
        @if (images().length > 1) {
          <swiper-container pagination="true">
            @for (address of images(); track $index) {
              <swiper-slide>
                <img alt="" [class.no-img]="!imgWasLoad()" [src]="address" (load)="imgWasLoad.set(true)" />
              </swiper-slide>
            }
          </swiper-container>
        } @else {
          <img alt="" [class.no-img]="!imgWasLoad()" [src]="images()[0]" (load)="imgWasLoad.set(true)" />
        }
      </div>
    }
  `,
  styleUrl: './app-media.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppMedia {
  private readonly trustedHtml = inject(TrustedHtml);

  readonly images = input<string[]>([]);
  /** Of the player, as the platform sends it. */
  readonly embedCode = input<string>();
  /** Width divided by height. Without it each picture has its own shape. */
  readonly ratio = input<number | null>();
  /** The ratio only keeps the place of the pictures until they are there: nothing of them is cut off. */
  readonly wholeImages = input(false);

  protected readonly shape = computed(() => Number(this.ratio()) || null);
  protected readonly videoUrl = computed(() => this.trustedHtml.player(this.embedCode()));
  /** The pictures appear together, as soon as the first one is there. */
  protected readonly imgWasLoad = signal(false);

  constructor() {
    effect(() => {
      if (this.images().length > 1) void loadSlides();
    });
  }
}
