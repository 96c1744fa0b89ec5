/*
 * Keeps an order's comment, and whether one is required, in a slice of the NgRx store. The setters
 * dispatch actions, the reducer answers with a new state object, and the getters read the fields
 * back through signals, so a template or computed value that reads a getter follows later changes.
 */
import { inject, Injectable } from '@angular/core';
import { createActionGroup, createFeature, createReducer, emptyProps, on, props, Store } from '@ngrx/store';
import { fieldSignals } from '../../core/field-signals';

interface OrderCommentState {
  comment: string;
  /** The order can't go without a comment, such as a table's number. */
  requiredComment: boolean;
}

export const orderCommentActions = createActionGroup({
  source: 'OrderComment',
  events: {
    'Set Comment': props<{ comment: string }>(),
    'Set Required Comment': props<{ requiredComment: boolean }>(),
    Reset: emptyProps(),
  },
});

const defaults: OrderCommentState = { comment: '', requiredComment: false };

/**
 * A reset returns the defaults object itself, so the requirement goes along with the text; where a
 * comment is still needed, the flag has to be set again afterwards.
 */
export const orderCommentState = createFeature({
  name: 'OrderCommentState',
  reducer: createReducer(
    defaults,
    on(orderCommentActions.setComment, (state, { comment }) => ({ ...state, comment })),
    on(orderCommentActions.setRequiredComment, (state, { requiredComment }) => ({
      ...state,
      requiredComment,
    })),
    on(orderCommentActions.reset, () => defaults),
  ),
});

@Injectable({ providedIn: 'root' })
export class OrderCommentStateService {
  private readonly store = inject(Store);
  /**
   * createFeature builds this selector's name from the feature's name: "select", then
   * "OrderCommentState", then "State". Renaming the feature renames the selector.
   */
  private readonly state = fieldSignals(
    this.store.selectSignal(orderCommentState.selectOrderCommentStateState),
  );

  get comment(): string {
    return this.state.comment();
  }

  get requiredComment(): boolean {
    return this.state.requiredComment();
  }

  setComment(comment: string) {
    this.store.dispatch(orderCommentActions.setComment({ comment }));
  }

  setRequiredComment(requiredComment: boolean) {
    this.store.dispatch(orderCommentActions.setRequiredComment({ requiredComment }));
  }

  reset() {
    this.store.dispatch(orderCommentActions.reset());
  }
}
