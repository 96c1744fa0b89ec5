import type { Category, Dish } from './dish.ts';

const size = 500;
const styles = [
  'по-домашнему',
  'от шефа',
  'с травами',
  'по-московски',
  'для двоих',
  'к празднику',
  'по-деревенски',
  'с дымком',
  'по-летнему',
  'из печи',
  'по-старинке',
  'с перчинкой',
  'на каждый день',
  'для гурманов',
  'с секретом',
  'по рецепту бабушки из Тулы',
  'с огоньком',
];

/** The café's own menu, and its dishes again and again in other styles, until there are 500 of them. */
export function lengthened(categories: Category[]): Category[] {
  let missing = size - categories.flatMap(({ dishes }) => dishes).length;
  const additions = new Map<Category, Dish[]>();
  for (const [index, style] of styles.entries()) {
    for (const category of categories) {
      const more = category.dishes.filter(({ kit }) => !kit).slice(0, missing);
      missing -= more.length;
      const inStyle = more.map((dish) => ({
        ...dish,
        id: `${dish.id}-${index + 1}`,
        name: `${dish.name} ${style}`,
        price: typeof dish.price === 'number' ? dish.price + 10 * (index + 1) : dish.price,
      }));
      additions.set(category, [...(additions.get(category) ?? []), ...inStyle]);
    }
  }
  return categories.map((category) => ({
    ...category,
    dishes: [...category.dishes, ...(additions.get(category) ?? [])],
  }));
}
