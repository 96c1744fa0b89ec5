import { Injectable } from '@angular/core';
import type { Id } from '../../core/records/common';
import type { ShopProduct } from '../../core/records/catalog';
import type { Present, PresentSalePointFilter } from './present';

/** The guest's presents: those still to be had, and those that lie in the cart. */
@Injectable({ providedIn: 'root' })
export class PresentService {
  get fullPresentList(): readonly Present[] {
    return [];
  }

  get localPresentList(): readonly Present[] {
    return [];
  }

  get presentsInCart(): readonly Present[] {
    return [];
  }

  async loadAndPreparePresentList(): Promise<readonly Present[]> {
    return [];
  }

  getCountPresentInFullList(productId: Id, cartChannelsOnly = false): number {
    return cartChannelsOnly ? 0 : Number(!productId);
  }

  filterCartProducts() {}

  deleteFromLocalPresentList(_product: ShopProduct) {}

  addToLocalPresentList(_product: ShopProduct) {}

  setSalePointsForPresent(_filter: PresentSalePointFilter) {}

  getSalePointsForPresent(): PresentSalePointFilter {
    return { id: null, external_id: null, physical_sale_point_ids: null };
  }

  cancelSalePointsForPresent() {}
}
