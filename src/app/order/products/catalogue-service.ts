import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { ApiService } from '../../core/api/api-service';
import { AlertService } from '../../core/dialogs/alert-service';
import type { ProductListReply, ProductRecord, ShopProduct } from '../../core/records/catalog';
import { type Id, isSameId } from '../../core/records/common';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { OrderService } from '../flow/order-service';
import { ShowcaseService } from '../params/showcase-service';
import { StatefullService } from '../state/statefull-service';
import { toShopProduct } from './shop-product';

/** Looks products up of which only the id is known. The whole catalogue is loaded for it, as a rule from the cache. */
@Injectable({ providedIn: 'root' })
export class CatalogueService {
  private readonly api = inject(ApiService);
  private readonly alert = inject(AlertService);
  private readonly orders = inject(OrderService);
  private readonly router = inject(Router);
  private readonly showcase = inject(ShowcaseService);
  private readonly statefull = inject(StatefullService);
  private readonly texts = inject(VariablesStateService);

  /** Gives nothing when the showcase doesn't have the product. */
  async getProductFromProductId(productId: Id, showcaseId: Id = ''): Promise<ShopProduct | undefined> {
    const request = showcaseId ? { product_showcase_id: showcaseId } : {};
    return productOf(await this.api.productList(request), productId);
  }

  /**
   * The product as it is sold where the guest orders, for a tap that puts it into the cart. The guest is told when it
   * can't be had.
   */
  async getProductForOrder(productId: Id): Promise<ShopProduct | undefined> {
    const tell = this.tellHere();
    const catalogue = await this.getCatalogueForOrder(tell);
    const product = catalogue && productOf(catalogue, productId);
    if (catalogue && !product) tell(this.texts.getVariable('shop.product.notFoundError'));
    return product;
  }

  /** What the products are called there, by their ids. */
  async getNamesForOrder(): Promise<Map<string, string> | undefined> {
    const catalogue = await this.getCatalogueForOrder();
    return catalogue && new Map(productsOf(catalogue).map(({ id, name }) => [String(id), name]));
  }

  private async getCatalogueForOrder(tell = this.tellHere()): Promise<ProductListReply | undefined> {
    const showCaseId = this.showcase.menuShowCaseId;
    this.statefull.set({ showcase_id: showCaseId });
    const request = {
      ...this.orders.getOrderParams(),
      ...(showCaseId && { product_showcase_id: showCaseId }),
    };
    try {
      return await this.api.productList(request);
    } catch (error) {
      tell(error);
      return undefined;
    }
  }

  /** Of a failure, as long as the guest is on this page: whoever has gone on needs it no more. */
  private tellHere(): (error: unknown) => void {
    const page = this.router.url;
    return (error) => {
      if (this.router.url === page) void this.alert.error(error);
    };
  }
}

function productOf(catalogue: ProductListReply, productId: Id): ShopProduct | undefined {
  const product = productsOf(catalogue).find(({ id }) => isSameId(id, productId));
  return product && toShopProduct(product);
}

/** A product can stand in several categories. */
function productsOf(catalogue: ProductListReply): ProductRecord[] {
  return Object.values(catalogue).flatMap((category): ProductRecord[] =>
    typeof category === 'object' ? Object.values(category?.products ?? {}) : [],
  );
}
