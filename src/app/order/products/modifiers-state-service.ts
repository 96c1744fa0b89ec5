import { inject, Injectable } from '@angular/core';
import { createActionGroup, createFeature, createReducer, on, props, Store } from '@ngrx/store';
import type { ModifiersInfo, ShopProduct } from '../../core/records/catalog';
import { modifiersInfoOf, withKnownModifiers } from './chosen-modifiers';

export const modifiersActions = createActionGroup({
  source: 'Modifiers',
  events: { 'Set modifiers': props<{ productId: string; modifier: ModifiersInfo }>() },
});

const defaults: { modifiers: Readonly<Record<string, ModifiersInfo>> } = { modifiers: {} };

export const modifiersState = createFeature({
  name: 'ModifiersState',
  reducer: createReducer(
    defaults,
    on(modifiersActions.setModifiers, ({ modifiers }, { productId, modifier }) => ({
      modifiers: { ...modifiers, [productId]: modifier },
    })),
  ),
});

/**
 * The first names and prices that a product's card has shown for its modifiers. Later records of the same product don't
 * always tell them.
 */
@Injectable({ providedIn: 'root' })
export class ModifiersStateService {
  private readonly store = inject(Store);
  private readonly modifiers = this.store.selectSignal(modifiersState.selectModifiers);

  getModifiers() {
    return this.modifiers();
  }

  setModifiers(productId: string, modifier: ModifiersInfo) {
    if (this.modifiers()[productId] || !Object.keys(modifier).length) return;
    this.store.dispatch(modifiersActions.setModifiers({ productId, modifier }));
  }

  remember({ id, modifiers }: ShopProduct) {
    this.setModifiers(id, modifiersInfoOf(modifiers));
  }

  /** The product with the names and prices that it doesn't tell itself. */
  complete(product: ShopProduct): ShopProduct {
    const known = this.modifiers()[product.id] ?? {};
    return { ...product, modifiers: withKnownModifiers(product.modifiers, known) };
  }
}
