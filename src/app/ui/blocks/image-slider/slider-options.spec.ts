/*
 * Checks how sliderOptions turns the platform's wishes into settings for the slides, first for the
 * main page, then under the limits that the place and a single slide bring, and last without any
 * wishes.
 */
import type { SliderBlock } from '../../../core/records/main-page';
import { sliderOptions, type SliderPlace } from './slider-options';

describe('slider options', () => {
  const wishes = {
    autoplay: true,
    loop: true,
    pager: true,
    free_mode: '1',
    slides_per_view: '2',
    slides_offset: '20',
    space_between: '10',
  };
  // The slides are empty objects, since only their number matters to sliderOptions.
  const options = (place: SliderPlace, slides: number, slider_options?: SliderBlock['slider_options']) =>
    sliderOptions({ type: 'slider', slider_options, slider_content: Array(slides).fill({}) }, place);

  it('are what the platform wishes', () => {
    // The texts become numbers: "2" slides and an offset of "20" percent give 2 + 20 / 100 = 2.2
    // slides per view.
    expect(options('main', 3, wishes)).toEqual({
      speed: 400,
      slidesPerView: 2.2,
      spaceBetween: 10,
      autoplay: true,
      loop: true,
      freeMode: { enabled: true, momentumRatio: 0 },
      pagination: { clickable: true },
    });
    // Empty wishes are not the same as none: here autoplay and bullets are off, while a missing
    // object turns both on.
    expect(options('main', 3, {})).toMatchObject({ slidesPerView: 1, autoplay: false, pagination: false });
    const pagination = { el: '.swiper-pagination', type: 'progressbar' };
    // The element named by the platform is dropped, the type is kept.
    expect(options('main', 3, { ...wishes, pagination }).pagination).toEqual({
      clickable: true,
      type: 'progressbar',
    });
  });

  // One slide never plays or loops, but on the main page it keeps the width of 2.2 per view; in
  // the cart and on a product it fills the view.
  it.each<[SliderPlace, number, object]>([
    ['main', 1, { autoplay: false, loop: false, slidesPerView: 2.2 }],
    ['cart', 1, { autoplay: false, loop: false, slidesPerView: 1, pagination: false }],
    ['product', 1, { slidesPerView: 1, pagination: { clickable: true } }],
    ['main-recommendation', 3, { autoplay: true, pagination: false }],
  ])('on "%s" with %i slides have their limits', (place, slides, expected) => {
    expect(options(place, slides, wishes)).toMatchObject(expected);
  });

  it('show one picture after the other where the platform wishes nothing', () => {
    // Without wishes the defaults return before the place or the number of slides is looked at, so
    // even one slide in the cart gets autoplay and bullets.
    expect(options('cart', 1)).toMatchObject({
      slidesPerView: 1,
      autoplay: true,
      pagination: { clickable: true },
    });
  });
});
