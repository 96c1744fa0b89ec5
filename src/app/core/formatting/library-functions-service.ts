import { Injectable } from '@angular/core';
import type { CatalogProduct, ProductFeature, ShopProduct } from '../records/catalog';
import type { Amount, Id } from '../records/common';
import type { PurchaseLine } from '../records/history';
import type { ProductRow } from '../records/pages';

/** Short texts, sizes and product records that many screens share. */
@Injectable({ providedIn: 'root' })
export class LibraryFunctionsService {
  equallyTime(_a: Date | string | number, _b: Date | string | number): boolean {
    return false;
  }

  prepareModifiers(_modifiers: CatalogProduct['modifiers']): NonNullable<ShopProduct['modifiers']> {
    return {};
  }

  getDefaultFeature(_product: Pick<ShopProduct, 'features'>): ProductFeature {
    return { feature_id: '', is_default: false, price_diff: 0 };
  }

  getProduct(product: CatalogProduct): ProductRow {
    return {
      product: product as ShopProduct,
      name: product.name,
      defaultFeature: this.getDefaultFeature(product),
      allowed_physical_sale_points: product.allowed_physical_sale_points ?? [],
    };
  }

  getIntervalString(_period: { start_period?: string; end_period?: string }): string {
    return '';
  }

  getValidInt(_value: Date | string | number): string {
    return '';
  }

  getCorrectgabarites(width: number, height: number): { width: number; height: number } {
    return { width, height };
  }

  /** Settles once the guest has pressed the button. */
  async alertIfSalePointNotInPeriod(
    _deliveryText: string | null | undefined,
    _takeAwayText: string | null | undefined,
    _isDelivery: boolean,
  ): Promise<void> {}

  getCorrectGroupWord(_group: number | string): string {
    return '';
  }

  checkModifiers(_row: Pick<ProductRow, 'product'> | null | undefined): boolean {
    return false;
  }

  checkKit(_row: Pick<ProductRow, 'product'> | null | undefined): boolean {
    return false;
  }

  convertBirthDate(_value: Date | string | number): string {
    return '';
  }

  cutText(_text: string | null | undefined, _max: number): string {
    return '';
  }

  cutItemParams(_value: Amount | null | undefined): string {
    return '';
  }

  getCorrectWeightOrPiece(_item: PurchaseLine): string {
    return '';
  }

  async getProductFromProductId(_productId: Id, _showcaseId: Id = ''): Promise<CatalogProduct | undefined> {
    return undefined;
  }

  getCorrectCardName(name: string): string {
    return name;
  }

  cutInputValue(text: string, _max: number): string | number {
    return text;
  }
}
