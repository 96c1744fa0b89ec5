import type { SwiperOptions } from 'swiper/types';
import type { SliderBlock } from '../../../core/records/main-page';

/** Where the slider stands: that decides what a slide shows and how far the platform's wishes go. */
export type SliderPlace = 'main' | 'main-recommendation' | 'cart' | 'product';

export interface SliderOptions extends SwiperOptions {
  slidesPerView: number;
  spaceBetween: number;
}

/** How long a slide takes to give way to the next one, in milliseconds. */
const speed = 400;

const withoutWishes: SliderOptions = {
  speed,
  slidesPerView: 1,
  spaceBetween: 0,
  autoplay: true,
  pagination: { clickable: true },
};

/** The settings of the slides as the platform wishes them. It sends numbers as texts; `slides_offset` is a percentage. */
export function sliderOptions(
  { slider_options: wishes, slider_content: slides }: SliderBlock,
  place: SliderPlace,
) {
  if (!wishes) return withoutWishes;
  const isOne = slides?.length === 1;
  const isAmongProducts = place === 'cart' || place === 'product';
  const perView = (wholeNumber(wishes.slides_per_view) || 1) + wholeNumber(wishes.slides_offset) / 100;
  // The bullets have their place below the slides, whatever element the platform names for them.
  const { el, ...bullets } = wishes.pagination ?? {};
  const hasBullets = !!wishes.pager && place !== 'cart' && place !== 'main-recommendation';
  return {
    speed,
    slidesPerView: isOne && isAmongProducts ? 1 : perView,
    spaceBetween: wholeNumber(wishes.space_between),
    autoplay: !isOne && (wishes.autoplay || false),
    loop: !isOne && !!wishes.loop,
    freeMode: wishes.free_mode ? { enabled: true, momentumRatio: 0 } : false,
    pagination: hasBullets && { clickable: true, ...bullets },
  } satisfies SliderOptions;
}

const wholeNumber = (value: unknown) => parseInt(String(value), 10) || 0;
