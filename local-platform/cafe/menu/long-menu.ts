import type { Category, Dish } from './dish.ts';

const size = 600;
const partSize = 20;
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
  'по-морски',
  'под соусом',
];

/** The café's own menu, and its dishes again in other styles: 600 of them in 40 categories. */
export function lengthened(categories: Category[]): Category[] {
  let missing = size - categories.flatMap(({ dishes }) => dishes).length;
  const more = new Map<Category, Dish[]>();
  for (const [index, style] of styles.entries()) {
    for (const category of categories) {
      const dishes = category.dishes.filter(({ kit }) => !kit).slice(0, missing);
      missing -= dishes.length;
      const inStyle = dishes.map((dish) => ({
        ...dish,
        id: `${dish.id}-${index + 1}`,
        name: `${dish.name} ${style}`,
        price: typeof dish.price === 'number' ? dish.price + 10 * (index + 1) : dish.price,
      }));
      more.set(category, [...(more.get(category) ?? []), ...inStyle]);
    }
  }
  return categories.flatMap((category) => {
    const dishes = more.get(category) ?? [];
    const parts = Array.from({ length: Math.ceil(dishes.length / partSize) }, (_, part) => ({
      ...category,
      id: `${category.id}-${part + 2}`,
      name: `${category.name} ${part + 2}`,
      parts: [],
      dishes: dishes.slice(part * partSize, (part + 1) * partSize),
    }));
    return [category, ...parts];
  });
}
