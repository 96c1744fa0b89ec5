export interface Group<Item> {
  key: unknown;
  data: Item[];
}

export class GroupByHelper {
  transform<Item>(_list: Item[], _field: keyof Item, _byDate = false): Group<Item>[] {
    return [];
  }
}
