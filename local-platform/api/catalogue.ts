import type { ProductListReply } from '../../src/app/core/records/catalog.ts';
import type { ProductPageReply, RootCategoriesReply } from '../../src/app/core/records/pages.ts';
import type { Dish } from '../cafe/menu/dish.ts';
import { categories, categoryOf, dishOf } from '../cafe/menu/menu.ts';
import { catalogProduct, categoryRecord } from '../cafe/menu/products.ts';
import { Refusal, textOf, type Call, type Handler, type Payload } from './call.ts';

function wholeCatalogue({ origin }: Call): Payload<ProductListReply> {
  return Object.fromEntries(
    categories.map(({ id, name, dishes }) => [id, { id, name, products: productsById(dishes, origin) }]),
  );
}

function rootCategories({ origin }: Call): Payload<RootCategoriesReply> {
  return { category_list: categories.map((category) => categoryRecord(category, origin)) };
}

function categoryPage({ body, origin }: Call): Payload<ProductPageReply> {
  const category = categoryOf(textOf(body, 'category_id'));
  if (!category) throw new Refusal('Такого раздела в меню нет');
  return {
    category: categoryRecord(category, origin),
    category_list: [],
    product_list: productsById(category.dishes, origin),
  };
}

function search({ body, origin }: Call) {
  const wanted = textOf(body, 'product_name').toLowerCase();
  const matches = ({ name }: { name: string }) => !!wanted && name.toLowerCase().includes(wanted);
  const dishes = categories.flatMap((category) => category.dishes).filter(matches);
  return {
    category_list: categories.filter(matches).map((category) => categoryRecord(category, origin)),
    product_list: productsById(dishes, origin),
  };
}

const goWell: Record<string, string[]> = {
  breakfast: ['cappuccino', 'tea'],
  pizza: ['lemonade', 'green-salad'],
  hot: ['mors', 'green-salad', 'napoleon'],
  salads: ['noodle-soup', 'lemonade'],
  desserts: ['cappuccino', 'latte', 'tea'],
  drinks: ['croissant', 'napoleon', 'doughnut'],
  combos: ['doughnut', 'lemonade'],
  weighed: ['tea'],
};

function recommendations({ body, origin }: Call) {
  const chosen = (Array.isArray(body['products_ids']) ? body['products_ids'] : []).map(String);
  const ids = categories
    .filter(({ dishes }) => dishes.some(({ id }) => chosen.includes(id)))
    .flatMap(({ id }) => goWell[id] ?? [])
    .filter((id) => !chosen.includes(id));
  const dishes = [...new Set(ids)].flatMap((id) => dishOf(id) ?? []);
  return { data: { title: 'С этим хорошо', block: productSlider(dishes, origin) } };
}

export function productSlider(dishes: Dish[], origin: string) {
  return {
    type: 'slider' as const,
    slider_options: { slides_per_view: '2', slides_offset: '30', space_between: '12', show_slide_name: true },
    style: { marginVertical: 8, marginHorizontal: 0, borderWidthHorizontal: 0 },
    image_param: { width: 200, height: 160 },
    slider_content: dishes.map((dish) => ({
      file: catalogProduct(dish, origin).image_url,
      name: dish.name,
      price: dish.price,
      action_code: 'shop_product',
      action_params: dish.id,
    })),
  };
}

const productsById = (dishes: Dish[], origin: string) =>
  Object.fromEntries(dishes.map((dish) => [dish.id, catalogProduct(dish, origin)]));

export const catalogueEndpoints: Record<string, Handler> = {
  'product-list-no-auth-hierarchical': wholeCatalogue,
  'shop-root-category-list-page': rootCategories,
  'shop-product-list-page': categoryPage,
  'shop-product-search-list-page': search,
  'related-products-recommendation': recommendations,
};
