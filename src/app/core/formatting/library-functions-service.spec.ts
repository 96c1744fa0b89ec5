import { TestBed } from '@angular/core/testing';
import { ApiService } from '../api/api-service';
import { AlertService } from '../dialogs/alert-service';
import { ImageService } from '../pictures/image-service';
import { PlatformService } from '../platform/platform-service';
import type { CatalogProduct } from '../records/catalog';
import { StyleStateService } from '../settings/style-state-service';
import { defaultTexts } from '../texts/default-texts';
import { VariablesStateService } from '../texts/variables-state-service';
import { LibraryFunctionsService } from './library-functions-service';

const pizza: CatalogProduct = { id: '7', name: 'Пицца', price: 500 };

describe('LibraryFunctionsService', () => {
  const productList = vi.fn();
  const alert = vi.fn();
  let library: LibraryFunctionsService;

  beforeEach(() => {
    vi.resetAllMocks();
    const resizeCover = ({ url, width, height }: Record<string, unknown>) => `${width}x${height}/${url}`;
    TestBed.configureTestingModule({
      providers: [
        { provide: ApiService, useValue: { productList } },
        { provide: AlertService, useValue: { alert } },
        { provide: ImageService, useValue: { resizeCover } },
        { provide: PlatformService, useValue: { width: 390, height: 844 } },
        { provide: StyleStateService, useValue: { getContentImageRateProduct: () => 1.5 } },
        { provide: VariablesStateService, useValue: { getVariable: (key: string) => defaultTexts[key] } },
      ],
    });
    library = TestBed.inject(LibraryFunctionsService);
  });

  it('turns a product of the catalogue into a row of a list', () => {
    const size = (feature_id: string, is_default = false) => ({ feature_id, is_default, price_diff: 0 });
    const cheese = { id: 'cheese', name: 'Сыр' };
    const group = { id: 'g', name: 'Соусы', modifiers: [] };
    const { product, defaultFeature } = library.getProduct({
      ...pizza,
      active: true,
      hidden: false,
      features: { 7: size('7'), 3: size('3') },
      modifiers: { single: { cheese }, groups: { g: group } },
      cashbox_group_id: 0,
    });

    expect(defaultFeature.feature_id).toBe('3');
    expect(product).toMatchObject({ id: '7', is_active: true, is_hidden: false });
    expect(product.modifiers).toEqual({ single: [cheese], groups: [group] });
    expect(product.allowed_physical_sale_points).toEqual([]);
    expect(product).not.toHaveProperty('cashbox_group_id');
  });

  it('knows what may be chosen for a product', () => {
    const { product } = library.getProduct({ ...pizza, modifiers: {} });
    expect(library.checkModifiers({ product })).toBe(false);
    expect(library.checkModifiers({ product: { ...product, modifiers: { groups: [] } } })).toBe(true);
    expect(library.checkKit({ product })).toBe(false);
    expect(library.checkKit({})).toBe(false);
    expect(library.checkKit({ product: { ...product, kit: { groups: [{ id: 'g', items: [] }] } } })).toBe(
      true,
    );
  });

  it.each([
    [{ features: {} }, ''],
    [{}, ''],
    [
      {
        features: {
          a: { feature_id: 'a', is_default: false, price_diff: 0 },
          b: { feature_id: 'b', is_default: true, price_diff: 9 },
        },
      },
      'b',
    ],
  ])('takes the default variant of %o', (product, featureId) => {
    expect(library.getDefaultFeature(product).feature_id).toBe(featureId);
  });

  describe('getProductFromProductId', () => {
    const stored = { ...pizza, images_url: ['a.png'] };
    const reply = {
      success: true,
      1: { id: '1', name: 'Пусто' },
      2: { id: '2', name: 'Пицца', products: { 7: stored } },
    };

    it('finds a product and sizes its pictures, but leaves the cached catalogue alone', async () => {
      productList.mockResolvedValue(reply);
      expect(await library.getProductFromProductId('7', 5)).toEqual({
        ...pizza,
        images_url: ['390x260/a.png'],
      });
      expect(productList).toHaveBeenCalledWith({ product_showcase_id: 5 });
      expect(stored.images_url).toEqual(['a.png']);
    });

    it('gives nothing for another product or a failed request', async () => {
      vi.spyOn(console, 'error').mockImplementation(() => {});
      productList.mockResolvedValueOnce(reply).mockRejectedValueOnce({});
      expect(await library.getProductFromProductId(7)).toBeUndefined();
      expect(await library.getProductFromProductId('7')).toBeUndefined();
      expect(productList).toHaveBeenCalledWith({});
    });
  });

  it.each([
    [{ unit_type: 'weight', quantity: 0.5, price: 500 }, '0.50 x 500 ₽'],
    [{ unit_type: 'piece', quantity: '1', price: 150 }, '150 ₽'],
    [{ unit_type: 'piece', quantity: '2', price: 150 }, '2 x 150 ₽'],
    [{ quantity: 1, price: '90' }, '1.00 x 90 ₽'],
    [{ unit_type: 'portion', quantity: 3, amount: '70' }, '70.00 ₽'],
  ])('tells the price of %o', (line, text) => {
    expect(library.getCorrectWeightOrPiece({ name: '', ...line }).replace('\u00a0', ' ')).toBe(text);
  });

  it.each([
    [50, 200, 25, 100],
    [300, 300, 100, 100],
    [80, 100, 80, 100],
    [400, 100, 100, 25],
  ])('fits a picture of %i × %i', (width, height, fittedWidth, fittedHeight) => {
    expect(library.getCorrectgabarites(width, height)).toEqual({ width: fittedWidth, height: fittedHeight });
  });

  it('cuts texts and sums', () => {
    expect(library.cutText('x'.repeat(25), 20)).toBe('x'.repeat(17) + '...');
    expect(library.cutText('x'.repeat(20), 20)).toBe('x'.repeat(20));
    expect(library.cutText(null, 20)).toBe('');
    expect(['12345678901', '150', ''].map((text) => library.cutInputValue(text, 10))).toEqual([
      '1234567890',
      150,
      '',
    ]);
  });

  it('tells times and days in the device’s own time', () => {
    const period = { start_period: '2024-01-31 09:05:00', end_period: '2024-01-31T23:30:00' };
    expect(library.getIntervalString(period)).toBe('c 09:05 до 23:30');
    expect(library.convertBirthDate('1990-05-01')).toBe('1990-05-01');
    expect(library.equallyTime('2024-01-31 09:05:01', new Date(2024, 0, 31, 9, 5, 59))).toBe(true);
    expect(library.equallyTime('2024-01-31 09:05:59', '2024-01-31 09:06:00')).toBe(false);
  });

  it.each([
    [true, 'Кухня закрыта', 'Кухня закрыта'],
    [true, '', defaultTexts['helper.deliveryNotWorking']],
    [false, 'Кухня закрыта', defaultTexts['helper.takeAwayNotWorking']],
  ])('says that the kitchen is closed (delivery: %s)', async (isDelivery, deliveryText, message) => {
    await library.alertIfSalePointNotInPeriod(deliveryText, null, isDelivery);
    expect(alert).toHaveBeenCalledWith('', message);
  });
});
