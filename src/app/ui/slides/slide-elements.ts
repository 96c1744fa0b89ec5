import * as elements from 'swiper/element';
// @ts-expect-error The package's types say nothing of the text of its styles.
import bulletStyles from 'swiper/element/css/pagination' with { loader: 'text' };
// @ts-expect-error As above.
import freeModeStyles from 'swiper/element/css/free-mode' with { loader: 'text' };
// @ts-expect-error As above.
import readerStyles from 'swiper/element/css/a11y' with { loader: 'text' };
import { A11y, Autoplay, FreeMode, Pagination } from 'swiper/modules';
import type { SwiperOptions } from 'swiper/types';

type ElementClass<Fields = unknown> = new () => HTMLElement & Fields;

/** These are classes: the types speak of their instances alone. */
const { SwiperContainer, SwiperSlide } = elements as unknown as {
  SwiperContainer: ElementClass<SwiperOptions>;
  SwiperSlide: ElementClass;
};

/** Slides with those abilities that the app's screens use. With all others the package is twice as large. */
class Slides extends SwiperContainer {
  constructor() {
    super();
    this.modules = [A11y, Autoplay, FreeMode, Pagination];
    this.injectStyles = [bulletStyles, freeModeStyles, readerStyles];
  }
}

// Here, and in no function: an element is defined once, however many slides ask for it at the same time.
customElements.define('swiper-container', Slides);
customElements.define('swiper-slide', SwiperSlide);
