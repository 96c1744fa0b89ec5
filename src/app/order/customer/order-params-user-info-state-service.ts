/*
 * Holds the name, phone, number of persons and cutlery of an order in one NgRx slice. Setters
 * dispatch actions that a single reducer case merges into the state, and getters read the fields
 * through signals; the number of persons can also be had as an observable. The full name, its
 * check against the shop's settings and the formatted phone are computed on each call and not
 * stored.
 */
import { inject, Injectable } from '@angular/core';
import { createActionGroup, createFeature, createReducer, on, props, Store } from '@ngrx/store';
import type { Observable } from 'rxjs';
import { fieldSignals } from '../../core/field-signals';
import type { CutleryCounts } from '../../core/records/cart';
import { ShopSettingsStore } from '../settings/shop-settings-store';

interface OrderParamsUserInfoState {
  name: string;
  surname: string;
  middleName: string;
  /** Digits only, with the country's code. */
  phone: string;
  persons: number;
  cutlery: CutleryCounts;
}

/**
 * The key in each payload must be the name of a state field, because the reducer copies payloads
 * over as they are: "Set count of persons" carries persons, not count.
 */
export const orderParamsUserInfoActions = createActionGroup({
  source: 'OrderParamsUserInfo',
  events: {
    'Set user name': props<{ name: string }>(),
    'Set user surname': props<{ surname: string }>(),
    'Set user middle name': props<{ middleName: string }>(),
    'Set user phone': props<{ phone: string }>(),
    'Set count of persons': props<{ persons: number }>(),
    'Set cutlery': props<{ cutlery: CutleryCounts }>(),
  },
});

/**
 * The initial state holds this very object, so code that needs other counts should make a copy and
 * leave this one unchanged.
 */
export const noCutlery: CutleryCounts = { spoon: 0, fork: 0, knife: 0, sticks: 0 };

const defaults: OrderParamsUserInfoState = {
  name: '',
  surname: '',
  middleName: '',
  phone: '',
  persons: 1,
  cutlery: noCutlery,
};

/**
 * One case serves all the setters. Taking type out of the action first keeps the action's own name
 * from landing in the state; what remains, such as { phone }, replaces that one field.
 */
export const orderParamsUserInfoState = createFeature({
  name: 'OrderParamsUserInfoState',
  reducer: createReducer(
    defaults,
    on(
      orderParamsUserInfoActions.setUserName,
      orderParamsUserInfoActions.setUserSurname,
      orderParamsUserInfoActions.setUserMiddleName,
      orderParamsUserInfoActions.setUserPhone,
      orderParamsUserInfoActions.setCountOfPersons,
      orderParamsUserInfoActions.setCutlery,
      (state, { type, ...field }) => ({ ...state, ...field }),
    ),
  ),
});

/** What the guest tells about themselves for this order. */
@Injectable({ providedIn: 'root' })
export class OrderParamsUserInfoStateService {
  private readonly store = inject(Store);
  private readonly settings = inject(ShopSettingsStore);
  private readonly state = fieldSignals(
    this.store.selectSignal(orderParamsUserInfoState.selectOrderParamsUserInfoStateState),
  );
  /**
   * A store selection gives a new subscriber the current number first, then a value when the
   * number changes; other fields' changes don't make it emit.
   */
  private readonly persons$ = this.store.select(orderParamsUserInfoState.selectPersons);

  getName(): string {
    return this.state.name();
  }

  getSurname(): string {
    return this.state.surname();
  }

  getMiddleName(): string {
    return this.state.middleName();
  }

  getPhone(): string {
    return this.state.phone();
  }

  getPersons(): number {
    return this.state.persons();
  }

  getPersonsObservable(): Observable<number> {
    return this.persons$;
  }

  getCutlery(): CutleryCounts {
    return this.state.cutlery();
  }

  getFullName(): string {
    // Dropping empty parts before the join avoids stray spaces: with no surname or middle name,
    // "Анна" comes out alone.
    return [this.getSurname(), this.getName(), this.getMiddleName()].filter(Boolean).join(' ');
  }

  /** Every part of the name that the shop requires is there. */
  checkValidFullName(): boolean {
    const settings = this.settings;
    // A part counts as missing when it is an empty string; a single space would pass. Parts that
    // the shop doesn't require may stay empty.
    if (settings.customer_name_is_required && !this.getName()) return false;
    if (settings.customer_surname_is_required && !this.getSurname()) return false;
    return !settings.customer_middle_name_is_required || !!this.getMiddleName();
  }

  /** "+7 (912) 345-67-89"; a phone that isn't complete comes as it stands. */
  getFormattedPhone(): string {
    // The pattern needs exactly eleven characters: 79123456789 splits into 7, 912, 345, 67 and 89.
    // The dots accept any character, so the result relies on the phone being stored as digits
    // only.
    return this.state.phone().replace(/^(.)(...)(...)(..)(..)$/, '+$1 ($2) $3-$4-$5');
  }

  setName(name: string) {
    this.store.dispatch(orderParamsUserInfoActions.setUserName({ name }));
  }

  setSurname(surname: string) {
    this.store.dispatch(orderParamsUserInfoActions.setUserSurname({ surname }));
  }

  setMiddleName(middleName: string) {
    this.store.dispatch(orderParamsUserInfoActions.setUserMiddleName({ middleName }));
  }

  setPhone(phone: string) {
    this.store.dispatch(orderParamsUserInfoActions.setUserPhone({ phone }));
  }

  setPersons(persons: number) {
    this.store.dispatch(orderParamsUserInfoActions.setCountOfPersons({ persons }));
  }

  setCutlery(cutlery: CutleryCounts) {
    this.store.dispatch(orderParamsUserInfoActions.setCutlery({ cutlery }));
  }
}
