/*
 * Renders the product info with faked services and checks pictures, their appearance and the
 * description. The fake resizer writes the requested size into the address, so one comparison
 * covers both the choice of pictures and the computed box. The helper sets up TestBed on each
 * call, so a test that renders twice has to reset it in between.
 */
import { TestBed } from '@angular/core/testing';
import { type ImageResizeOptions, ImageService } from '../../core/pictures/image-service';
import { PlatformService } from '../../core/platform/platform-service';
import type { ShopProduct } from '../../core/records/catalog';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { StyleStateService } from '../../core/settings/style-state-service';
import { ShopProductInfoComponent } from './shop-product-info-component';

function show(product: Partial<ShopProduct>) {
  // Without a url it answers null, which the component has to filter out. With one, the size comes
  // first: width 390 and ratio 1.5 give "/390x260/a.png".
  const resizeContain = ({ url, width, height }: ImageResizeOptions) =>
    url ? `/${width}x${height}/${url}` : null;
  TestBed.configureTestingModule({
    providers: [
      { provide: ImageService, useValue: { resizeContain } },
      { provide: PlatformService, useValue: { width: 390 } },
      { provide: StyleStateService, useValue: { getContentImageRateProduct: () => 1.5 } },
      { provide: AppSettingsStateService, useValue: { isContainImageDisplayInProductCard: true } },
    ],
  });
  const fixture = TestBed.createComponent(ShopProductInfoComponent);
  // The given fields come last and so replace the defaults.
  fixture.componentRef.setInput('product', { id: '7', name: 'Пицца', price: 500, ...product });
  fixture.detectChanges();
  const element: HTMLElement = fixture.nativeElement;
  const pictures = [...element.querySelectorAll('img')];
  // The attribute holds the address as it was written; the src property would put the origin
  // before it.
  return { fixture, element, pictures, addresses: pictures.map((picture) => picture.getAttribute('src')) };
}

describe('ShopProductInfoComponent', () => {
  // The list wins over the single picture, even when it is empty; only a missing list falls back
  // to image_url. The last number counts slides: a single picture is shown without any.
  it.each([
    [{ images_url: ['a.png', 'b.png'], image_url: 'c.png' }, ['/390x260/a.png', '/390x260/b.png'], 2],
    [{ images_url: ['a.png'] }, ['/390x260/a.png'], 0],
    [{ image_url: 'c.png' }, ['/390x260/c.png'], 0],
    [{ images_url: [], image_url: 'c.png' }, [], 0],
    [{}, [], 0],
  ])('shows the pictures of %o', (product, expected, slides) => {
    const { element, addresses } = show(product);
    expect(addresses).toEqual(expected);
    expect(element.querySelectorAll('swiper-slide')).toHaveLength(slides);
  });

  it('shows all pictures as soon as one is there', () => {
    const { fixture, pictures } = show({ images_url: ['a.png', 'b.png'] });
    const visible = () => pictures.map((picture) => picture.classList.contains('product-image_visible'));
    expect(visible()).toEqual([false, false]);
    // The second picture reports first, to show that any of them will do.
    pictures[1].dispatchEvent(new Event('load'));
    // The signal has changed, but the classes follow only with the next check.
    fixture.detectChanges();
    expect(visible()).toEqual([true, true]);
  });

  it('describes the product, or else tells its size', () => {
    const description = (product: Partial<ShopProduct>) =>
      show(product).element.querySelector('.product-description')!.innerHTML;
    // Formatting stays, the script is taken out together with its text.
    expect(description({ description: '<b>Сыр</b><script>alert(1)</script>' })).toBe('<b>Сыр</b>');
    // TestBed can't be configured again once a component was created from it.
    TestBed.resetTestingModule();
    expect(description({ description: '', price_factor: 100, price_unit: 'г' })).toBe('100 г');
    TestBed.resetTestingModule();
    // The factor may already contain its unit; the missing unit then leaves no space at the end.
    expect(description({ description: '', price_factor: '350 г' })).toBe('350 г');
  });
});
