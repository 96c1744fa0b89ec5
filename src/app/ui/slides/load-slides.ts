/**
 * Makes the elements `<swiper-container>` and `<swiper-slide>` work. They are fetched when a screen with slides first
 * asks for them; until then the slides stand as they are in the page.
 */
export async function loadSlides(): Promise<void> {
  const { register } = await import('swiper/element/bundle');
  register();
}
