/*
 * Checks the addresses that the image service builds for a fixed screen of 390 by 844 and a
 * picture service given by each test. `imagesFrom` supplies both through the injector. An empty
 * service address means that pictures keep their own address.
 */
import { TestBed } from '@angular/core/testing';
import { GLOBAL_WINDOW } from '../platform/global-window';
import { PlatformService } from '../platform/platform-service';
import { type ImageResizeOptions, ImageService } from './image-service';

type Operation = 'resizeCover' | 'resizeContain' | 'resizeCoverW' | 'resizeCoverH';

const url = 'https://media.cafe.ru/a b.png?v=1';

describe('ImageService', () => {
  function imagesFrom(pictureServiceAddress: string): ImageService {
    TestBed.configureTestingModule({
      providers: [
        { provide: GLOBAL_WINDOW, useValue: { DEPLOYMENT: { pictureServiceAddress } } },
        { provide: PlatformService, useValue: { width: 390, height: 844 } },
      ],
    });
    return TestBed.inject(ImageService);
  }

  // A side of -32 is the screen's 390 less 32, so 358, doubled to 716. A coefficient below 1
  // counts as 1, and 168.25 doubled is 336.5, rounded to 337. The last two operations send 0 for
  // the free side and drop the format, so no ".jpg" follows.
  it.each<[Operation, Omit<ImageResizeOptions, 'url'>, string]>([
    ['resizeCover', { width: 200, height: 200, coefficient: 4, format: 'jpg' }, '800x800.jpg'],
    ['resizeCover', { width: 0, height: 0, coefficient: 1 }, '390x844'],
    ['resizeCover', { width: -32, height: 100, coefficient: 2 }, '716x200'],
    ['resizeCover', { width: 100, height: 50, coefficient: 0.5 }, '100x50'],
    ['resizeContain', { width: 150, height: 150, coefficient: 2 }, '300x300,fit'],
    ['resizeContain', { width: 337.5, height: 168.25, coefficient: 2, format: 'png' }, '675x337,fit.png'],
    ['resizeCoverW', { width: -32, height: 100, coefficient: 2, format: 'jpg' }, '716x0'],
    ['resizeCoverH', { width: 100, height: 255.5, coefficient: 2, format: 'jpg' }, '0x511'],
  ])('%s of %o asks for %s', (operation, options, size) => {
    const images = imagesFrom('https://pictures/');
    // The picture's address is appended as it is, with its blank and query unescaped.
    expect(images[operation]({ ...options, url })).toBe(`https://pictures/${size}/${url}`);
    expect(images[operation]({ ...options, url: '' })).toBeNull();
  });

  it('leaves pictures as they are where nobody resizes them', () => {
    expect(imagesFrom('').resizeCover({ url })).toBe(url);
  });
});
