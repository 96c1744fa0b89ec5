import { Directive, ElementRef, inject } from '@angular/core';

/**
 * A picture in a list: `<img appTilePicture alt="" [src]="address" />`. It is fetched when it comes near the screen and appears
 * when it is whole, with the opacity that the brand's CSS may give it. Until then, and when it can't be had, one sees
 * what lies behind it.
 */
@Directive({
  selector: 'img[appTilePicture]',
  host: { loading: 'lazy', decoding: 'async' },
})
export class TilePicture {
  constructor() {
    const picture: HTMLImageElement = inject(ElementRef).nativeElement;
    picture.style.opacity = '0';
    picture.style.transition = 'opacity 0.2s';
    // Not in the template: a picture that arrives is no reason to check the whole page.
    picture.addEventListener('load', () => (picture.style.opacity = ''));
  }
}
