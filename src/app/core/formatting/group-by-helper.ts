import { readDate } from './dates';

export interface Group<Item> {
  /** The field's value in the first item of the group. */
  key: unknown;
  data: Item[];
}

/** Puts the items of a list together that have the same value in a field, or a date of the same day. */
export class GroupByHelper {
  transform<Item>(list: Item[], field: keyof Item, byDate = false): Group<Item>[] {
    const groups = new Map<string, Group<Item>>();
    for (const item of list) {
      const key = item[field];
      const text = byDate ? readDate(key as string).toDateString() : String(key);
      const group = groups.get(text) ?? { key, data: [] };
      group.data.push(item);
      groups.set(text, group);
    }
    return [...groups.values()];
  }
}
