import { computed, type Signal, untracked } from '@angular/core';

/**
 * One signal for each field of a store. Whoever reads a field hears of that field's changes only, so an effect may
 * follow one field and lead to a change of another.
 */
export function fieldSignals<State extends object>(
  state: Signal<State>,
): { readonly [Field in keyof State]: Signal<State[Field]> } {
  const fields = Object.keys(untracked(state)) as (keyof State)[];
  const signals = fields.map((field) => [field, computed(() => state()[field])]);
  return Object.fromEntries(signals);
}
