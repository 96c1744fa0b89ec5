import { inject, Injectable } from '@angular/core';
import { ApiService } from '../api/api-service';
import { AlertService } from '../dialogs/alert-service';
import { ImageService } from '../pictures/image-service';
import { PlatformService } from '../platform/platform-service';
import type { CatalogProduct, ProductFeature, ProductModifiers, ShopProduct } from '../records/catalog';
import type { Amount, Id } from '../records/common';
import type { PurchaseLine } from '../records/history';
import type { ProductRow } from '../records/pages';
import { StyleStateService } from '../settings/style-state-service';
import { VariablesStateService } from '../texts/variables-state-service';
import { readDate, showDate } from './dates';
import { defaultFeature } from './default-feature';

type DateValue = Date | string | number;

/** Side of the small box in which messages and attachments show a picture. */
const pictureBox = 100;

/** Product records, short texts and sizes that many screens share. */
@Injectable({ providedIn: 'root' })
export class LibraryFunctionsService {
  private readonly alerts = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly images = inject(ImageService);
  private readonly platform = inject(PlatformService);
  private readonly style = inject(StyleStateService);
  private readonly texts = inject(VariablesStateService);

  // Products

  /** A product of the catalogue in the form in which lists and the cart hold it. */
  getProduct(product: CatalogProduct): ProductRow {
    const allowedSalePoints = product.allowed_physical_sale_points ?? [];
    return {
      product: {
        id: product.id,
        name: product.name,
        short_description: product.short_description,
        price_factor: product.price_factor,
        price_unit: product.price_unit,
        price: product.price,
        unit: product.unit,
        quantity_increment: product.quantity_increment,
        quantity_min: product.quantity_min,
        image_url: product.image_url,
        features: product.features,
        modifiers: this.prepareModifiers(product.modifiers),
        modifiers_info: product.modifiers_info,
        available_today: product.available_today,
        allowed_physical_sale_points: allowedSalePoints,
        is_active: product.active,
        is_hidden: product.hidden,
        error_message: product.error_message,
        badge_name: product.badge_name,
        badge_image: product.badge_image,
        badge_is_active: product.badge_is_active,
        badge_style: product.badge_style,
        ...(product.cashbox_group_id && { cashbox_group_id: product.cashbox_group_id }),
      },
      name: product.name,
      defaultFeature: this.getDefaultFeature(product),
      allowed_physical_sale_points: allowedSalePoints,
    };
  }

  /** The catalogue holds modifiers by their ids, lists and the cart hold them one after another. */
  prepareModifiers({ single, groups }: CatalogProduct['modifiers'] = {}): ProductModifiers {
    return {
      ...(single && { single: Object.values(single).filter(Boolean) }),
      ...(groups && { groups: Object.values(groups) }),
    };
  }

  getDefaultFeature(product: Pick<ShopProduct, 'features'>): ProductFeature {
    return defaultFeature(product);
  }

  checkModifiers(row: Pick<ProductRow, 'product'>): boolean {
    return Object.keys(row.product.modifiers ?? {}).length > 0;
  }

  checkKit(row: Partial<Pick<ProductRow, 'product'>>): boolean {
    return !!row.product?.kit?.groups?.length;
  }

  /** Looks through the whole catalogue. A product that isn't there, or a failed request, gives nothing. */
  async getProductFromProductId(productId: Id, showcaseId: Id = ''): Promise<CatalogProduct | undefined> {
    try {
      const request = showcaseId ? { product_showcase_id: showcaseId } : {};
      const categories = Object.values(await this.api.productList(request));
      const product = categories
        .flatMap((category) => (typeof category === 'object' ? Object.values(category?.products ?? {}) : []))
        .find(({ id }) => id === productId);
      return product && this.withPicturesForScreen(product);
    } catch (error) {
      console.error('The catalogue could not be loaded', error);
      return undefined;
    }
  }

  private withPicturesForScreen(product: CatalogProduct): CatalogProduct {
    if (!product.images_url) return product;
    const width = this.platform.width;
    const height = Math.round(width / this.style.getContentImageRateProduct());
    const resize = (url: string) => this.images.resizeCover({ url, width, height, coefficient: 2 }) ?? url;
    return { ...product, images_url: product.images_url.map(resize) };
  }

  // Dates and times

  /** Whether two moments fall into the same minute. */
  equallyTime(a: DateValue, b: DateValue): boolean {
    const [first, second] = [a, b].map((value) => readDate(value).setSeconds(0, 0));
    return first === second;
  }

  getIntervalString(period: { start_period?: string; end_period?: string }): string {
    const from = this.texts.getVariable('helper.periodFrom');
    const to = this.texts.getVariable('helper.periodTo');
    return [from, this.getValidInt(period.start_period), to, this.getValidInt(period.end_period)].join(' ');
  }

  /** The time of day: "09:30". */
  getValidInt(value: DateValue | null | undefined): string {
    return showDate(value, 'HH:mm');
  }

  convertBirthDate(value: DateValue | null | undefined): string {
    return showDate(value, 'yyyy-MM-dd');
  }

  // Texts

  cutText(text: string | null | undefined, max: number): string {
    if (!text) return '';
    return text.length > max ? text.slice(0, max - 3) + '...' : text;
  }

  /** Two decimals: "1" becomes "1.00". */
  cutItemParams(value: Amount | undefined): string {
    return Number(value ?? 0).toFixed(2);
  }

  /** What an item of the history cost: "2 x 150 ₽", "0.50 x 500 ₽" or, for other units, its whole amount. */
  getCorrectWeightOrPiece({ unit_type, quantity, price, amount }: PurchaseLine): string {
    const sign = '\u00a0' + this.texts.getVariable('global.currencySign');
    if (!unit_type || unit_type === 'weight') return `${this.cutItemParams(quantity)} x ${price}${sign}`;
    if (unit_type !== 'piece') return this.cutItemParams(amount) + sign;
    return String(quantity) === '1' ? price + sign : `${quantity} x ${price}${sign}`;
  }

  /** The unit in which a condition of a status level is counted: "заказ(ов)". */
  getCorrectGroupWord(group: number | string): string {
    return this.texts.getVariable(`statusGroupWord.${group}`);
  }

  getCorrectCardName(name: string): string {
    return name.toLowerCase();
  }

  /** A sum that was typed in, as a number; what is too long is cut and stays a text. */
  cutInputValue(text: string, max: number): string | number {
    if (text.length > max) return text.slice(0, max);
    return text && Number(text);
  }

  getCorrectgabarites(width: number, height: number): { width: number; height: number } {
    const longestSide = Math.max(width, height, pictureBox);
    return { width: (width * pictureBox) / longestSide, height: (height * pictureBox) / longestSide };
  }

  /** Tells that the kitchen or the café is closed at the chosen time, and waits until the guest has read it. */
  async alertIfSalePointNotInPeriod(
    deliveryText: string | null | undefined,
    takeAwayText: string | null | undefined,
    isDelivery: boolean,
  ): Promise<void> {
    const message = isDelivery
      ? deliveryText || this.texts.getVariable('helper.deliveryNotWorking')
      : takeAwayText || this.texts.getVariable('helper.takeAwayNotWorking');
    await this.alerts.alert('', message);
  }
}
