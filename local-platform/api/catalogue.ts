/*
 * Answers what the guest can browse: the full catalogue, the list of categories, one category's
 * page, search results and suggestions for a cart. Except for the suggestions, which use the
 * café's standard categories, each handler first asks menuFor which menu applies under the chosen
 * scenarios. Dishes then leave as records keyed by id or as the slides of a slider.
 */
import type { ProductListReply } from '../../src/app/core/records/catalog.ts';
import type { ProductPageReply, RootCategoriesReply } from '../../src/app/core/records/pages.ts';
import { leastPrice, type Category, type Dish } from '../cafe/menu/dish.ts';
import { categories, dishesOf, dishOf, kitchens, longMenu } from '../cafe/menu/menu.ts';
import { catalogProduct, categoryRecord } from '../cafe/menu/products.ts';
import { Refusal, textOf, type Call, type Handlers, type Payload } from './call.ts';

/** What the guest may choose from, in the showcase that the app names. */
function menuFor({ body, scenarios }: Call): Category[] {
  // A brand's kitchen comes first, but only in the 'brands' scenario and for a showcase id that
  // kitchens knows. Otherwise this is false or undefined, and the choice falls to the long menu or
  // the usual categories.
  const ofBrand = scenarios.has('brands') && kitchens[textOf(body, 'product_showcase_id')];
  return ofBrand || (scenarios.has('long-menu') ? longMenu : categories);
}

function wholeCatalogue(call: Call): Payload<ProductListReply> {
  return Object.fromEntries(
    menuFor(call).map(({ id, name, dishes }) => [
      id,
      { id, name, products: productsById(dishes, call.origin) },
    ]),
  );
}

function rootCategories(call: Call): Payload<RootCategoriesReply> {
  return { category_list: menuFor(call).map((category) => categoryRecord(category, call.origin)) };
}

/** What the bonuses of promotions buy, where a brand's card leads there. */
const forDeposit: Record<string, string> = { 'df6eaff2-8c83-fc61-611c-da2f22597f87': 'desserts' };

function categoryPage(call: Call): Payload<ProductPageReply> {
  const { body, origin } = call;
  const asked = textOf(body, 'category_id');
  // Some ids stand for a category under another name; an id without an entry in forDeposit is used
  // as it came.
  const id = forDeposit[asked] ?? asked;
  const menu = menuFor(call);
  const category = menu.find((category) => category.id === id);
  // The id may also name a part within a category. A category with the same id wins, because part
  // is used only when category is undefined.
  const part = menu.flatMap(({ parts }) => parts ?? []).find((part) => part.id === id);
  const found = category ?? part;
  if (!found) throw new Refusal('Такого раздела в меню нет');
  // A category shows its parts and its own dishes. A part has nothing below it, so category_list
  // is empty and its dishes come from dishesOf.
  return {
    category: categoryRecord(found, origin),
    category_list: (category?.parts ?? []).map((part) => categoryRecord(part, origin)),
    product_list: productsById(category?.dishes ?? (part ? dishesOf(part) : []), origin),
  };
}

function search(call: Call) {
  const { body, origin } = call;
  const wanted = textOf(body, 'product_name').toLowerCase();
  // The test for an empty query is needed because includes('') is true for every name, and the
  // whole menu would be found. Case does not matter: both sides are in lower case.
  const matches = ({ name }: { name: string }) => !!wanted && name.toLowerCase().includes(wanted);
  const menu = menuFor(call);
  // Categories are matched by their own names, but their parts are not searched. A dish is found
  // by its name even when its category does not match.
  return {
    category_list: menu.filter(matches).map((category) => categoryRecord(category, origin)),
    product_list: productsById(menu.flatMap(({ dishes }) => dishes).filter(matches), origin),
  };
}

/**
 * Keys are category ids and values are dish ids, in the order in which they are suggested.
 */
const goWell: Record<string, string[]> = {
  breakfast: ['cappuccino', 'tea'],
  pizza: ['lemonade', 'green-salad'],
  hot: ['mors', 'green-salad', 'napoleon'],
  salads: ['noodle-soup', 'lemonade'],
  desserts: ['cappuccino', 'latte', 'tea'],
  drinks: ['croissant', 'napoleon', 'doughnut'],
  combos: ['doughnut', 'lemonade'],
  weighed: ['tea', 'mors'],
};

function recommendations({ body, origin }: Call) {
  // The ids become strings so that numbers in the body can match; anything that is not a list
  // counts as no products, which leaves the slider empty.
  const chosen = (Array.isArray(body['products_ids']) ? body['products_ids'] : []).map(String);
  const ids = categories
    .filter(({ dishes }) => dishes.some(({ id }) => chosen.includes(id)))
    .flatMap(({ id }) => goWell[id] ?? [])
    .filter((id) => !chosen.includes(id));
  // The Set drops repeats and keeps the first place. A cart with dishes from pizza and hot, in
  // that order, gives lemonade, green-salad, mors and napoleon, with green-salad only once. Ids
  // unknown to the menu vanish in the flatMap.
  const dishes = [...new Set(ids)].flatMap((id) => dishOf(id) ?? []);
  return { data: { title: 'С этим хорошо', block: productSlider(dishes, origin) } };
}

/**
 * Each slide opens its dish: action_code says what to do, and action_params carries the dish id.
 */
export function productSlider(dishes: Dish[], origin: string) {
  return {
    type: 'slider' as const,
    slider_options: { slides_per_view: '2', slides_offset: '30', space_between: '12', show_slide_name: true },
    style: { marginVertical: 8, marginHorizontal: 0, borderWidthHorizontal: 0 },
    image_param: { width: 200, height: 160 },
    slider_content: dishes.map((dish) => ({
      file: catalogProduct(dish, origin).image_url,
      name: dish.name,
      price: leastPrice(dish),
      action_code: 'shop_product',
      action_params: dish.id,
    })),
  };
}

/**
 * A dish that occurs twice appears once, as the later entry replaces the earlier. Keys keep the
 * order of the dishes, except that ids that look like whole numbers would move to the front.
 */
const productsById = (dishes: Dish[], origin: string) =>
  Object.fromEntries(dishes.map((dish) => [dish.id, catalogProduct(dish, origin)]));

export const catalogueEndpoints = {
  'product-list-no-auth-hierarchical': wholeCatalogue,
  'shop-root-category-list-page': rootCategories,
  'shop-product-list-page': categoryPage,
  'shop-product-search-list-page': search,
  'related-products-recommendation': recommendations,
} satisfies Handlers;
