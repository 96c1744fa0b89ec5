/**
 * Makes the elements `<swiper-container>` and `<swiper-slide>` work. They are fetched when a screen with slides first
 * asks for them; until then the slides stand as they are in the page. False when they can't be fetched.
 */
export async function loadSlides(): Promise<boolean> {
  try {
    await import('./slide-elements');
    return true;
  } catch (error) {
    console.warn('Pictures do not slide', error);
    return false;
  }
}
