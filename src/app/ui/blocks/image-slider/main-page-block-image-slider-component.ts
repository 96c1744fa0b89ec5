import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  CUSTOM_ELEMENTS_SCHEMA,
  ElementRef,
  input,
  output,
  viewChild,
} from '@angular/core';
import type { SwiperContainer } from 'swiper/element';
import { injectForTap } from '../../../core/app-state/inject-behind-page';
import type { Id } from '../../../core/records/common';
import type { Slide, SliderBlock } from '../../../core/records/main-page';
import { VarTextPipe } from '../../../core/texts/var-text-pipe';
import { AppMetricaIdDirective } from '../../analytics/app-metrica-id-directive';
import { TilePicture } from '../../pictures/tile-picture';
import { loadSlides } from '../../slides/load-slides';
import { BlockFrame } from '../block-frame';
import { sliderOptions, type SliderPlace } from './slider-options';

/**
 * Pictures that slide: of the brand on its main page, or of products that are recommended there, in the cart and on a
 * product's card. The flags tell which.
 */
@Component({
  selector: 'main-page-block-image-slider',
  imports: [AppMetricaIdDirective, TilePicture, VarTextPipe],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  templateUrl: './main-page-block-image-slider-component.html',
  styleUrl: './main-page-block-image-slider-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MainPageBlockImageSliderComponent extends BlockFrame<SliderBlock> {
  private readonly taps = injectForTap(async () => (await import('./slide-taps')).SlideTaps);

  readonly isFromCart = input(false);
  readonly isFromItemPage = input(false);
  readonly isFromMainRecommendation = input(false);

  /** The guest wants the product of a slide. */
  readonly putInCart = output<{ productId: Id; sliderId: Id }>();
  /** What a slide has opened leads elsewhere: a sheet around the slider should close. */
  readonly closeSliderModal = output();

  private readonly slider = viewChild.required<ElementRef<SwiperContainer>>('slider');

  protected readonly place = computed<SliderPlace>(() => {
    if (this.isFromCart()) return 'cart';
    if (this.isFromItemPage()) return 'product';
    return this.isFromMainRecommendation() ? 'main-recommendation' : 'main';
  });
  /** For the brand's own CSS. */
  protected readonly showSlideName = computed(() => this.block().slider_options?.show_slide_name ?? true);
  protected readonly factor = computed(() => this.ratio() ?? 2);
  private readonly options = computed(() => sliderOptions(this.block(), this.place()));
  protected readonly hasBullets = computed(() => !!this.options().pagination && this.slides().length > 1);

  protected readonly slides = computed<Slide[]>(() => {
    const { slidesPerView, spaceBetween } = this.options();
    const width = Math.round(this.width() / slidesPerView - spaceBetween);
    const height = Math.round(width / this.factor());
    return (this.block().slider_content ?? []).map((slide) => ({
      ...slide,
      file: this.images.resizeCover({ url: slide.file, width, height, coefficient: 2 }) ?? undefined,
    }));
  });

  /** A slider keeps to the way in which it began to slide: for another one there is a new slider. */
  protected readonly wayOfSliding = computed(() => JSON.stringify([this.slides().length, this.options()]));

  constructor() {
    super();
    afterRenderEffect(() => {
      if (this.slides().length) void this.show(this.slider().nativeElement);
    });
  }

  protected override contentCss(): string {
    const { slidesPerView, spaceBetween } = this.options();
    return `
      border-block-width: 0;
      --slides: ${slidesPerView};
      --gap: ${spaceBetween}px;`;
  }

  /** By it the brand's own CSS and outside tools know what a picture leads to. */
  protected pictureId({ action_code, action_params = '' }: Slide): string | null {
    return action_code ? `${action_code}-_-_-${action_params}` : null;
  }

  protected async onSlideClick(slide: Slide) {
    const leadsToCatalogue = !this.isFromCart() && !this.isFromItemPage();
    const taps = await this.taps();
    const isLedOn = await taps?.run(slide, { title: this.block().title, leadsToCatalogue });
    if (isLedOn) this.closeSliderModal.emit();
  }

  private async show(container: SwiperContainer) {
    // Without a wait where there is nothing to wait for: until it begins to slide, nothing of it can be seen.
    if (!customElements.get('swiper-container') && !(await loadSlides())) return;
    // Of a page that the guest has left meanwhile, it is still a plain element.
    customElements.upgrade(container);
    if (container.swiper) return container.swiper.update();
    const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches;
    const options = { ...this.options(), ...(isCalm && { autoplay: false }) };
    Object.assign(container, options);
    container.initialize();
    if (options.autoplay) this.playWhileSeen(container);
  }

  /** Slides that change by themselves ask for every frame: below another page they would keep the phone awake. */
  private playWhileSeen(container: SwiperContainer) {
    const { swiper } = container;
    let isInSight = false;
    const follow = () => {
      if (!isInSight || document.hidden) return swiper.autoplay.stop();
      // A change that began where nothing is drawn never ends, and the next one would wait for it.
      swiper.wrapperEl.dispatchEvent(new Event('transitionend'));
      return swiper.autoplay.start();
    };
    const sight = new IntersectionObserver((changes) => {
      isInSight = !!changes.at(-1)?.isIntersecting;
      follow();
    });
    sight.observe(container);
    // After another app or a touch they go on by themselves, but not always from the last one.
    document.addEventListener('visibilitychange', follow);
    swiper.on('touchEnd', () => swiper.autoplay.running && follow());
    swiper.on('destroy', () => {
      sight.disconnect();
      document.removeEventListener('visibilitychange', follow);
    });
  }
}
