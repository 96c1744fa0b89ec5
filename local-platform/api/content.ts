/*
 * Serves the pages of text and pictures: lists of articles, the menu that bonuses can buy, and
 * single pages for an article, a venue or a dish. Both lookups try the special ids first and fall
 * back to articles. The ids in the lists are what the app sends back to open an item, so the
 * functions that write them and those that read them must agree.
 */
import type { ContentCategoryReply, ContentItemReply } from '../../src/app/core/records/pages.ts';
import { article, articles, articleStyle, articlesTitle } from '../cafe/articles.ts';
import { articleOf, bonusMenuId, courses, dishForBonuses } from '../cafe/bonus-menu.ts';
import { venues } from '../cafe/places.ts';
import type { Dish } from '../cafe/menu/dish.ts';
import { dishesOf } from '../cafe/menu/menu.ts';
import { salePoint } from '../cafe/sale-points.ts';
import { storedPicture } from '../pictures/store.ts';
import { Refusal, textOf, type Call, type Handlers, type Payload } from './call.ts';

function contentCategory({ body, origin }: Call): Payload<ContentCategoryReply> {
  const id = textOf(body, 'id');
  if (id === bonusMenuId) return bonusMenu(origin);
  const course = courses.find(({ categoryId }) => id === categoryId);
  if (course) return courseForBonuses(course, origin);
  // An id that is neither the bonus menu nor one of its courses gets the list of all articles, so
  // this request is never refused for an unknown id.
  const list = articles.map(({ id, title, summary, pictures }) => ({
    id,
    title,
    text: summary,
    images: pictures.map((name) => storedPicture(origin, name)),
  }));
  return { category: { title: articlesTitle }, list };
}

function bonusMenu(origin: string): Payload<ContentCategoryReply> {
  // An entry carries articleId, while its picture is filed under categoryId. The two are not
  // interchangeable: contentCategory finds a course by categoryId alone.
  const list = courses.map(({ articleId, categoryId, name }) => ({
    id: articleId,
    title: name,
    images: [storedPicture(origin, `courses/${categoryId}`)],
  }));
  return { category: { title: 'Потратить бонусы' }, list };
}

function courseForBonuses(course: (typeof courses)[number], origin: string): Payload<ContentCategoryReply> {
  // The id made by articleOf also names the picture, and contentItem passes such an id to
  // dishForBonuses to find the dish again.
  const list = dishesOf(course).map((dish) => ({
    id: articleOf(dish),
    title: dish.name,
    images: [storedPicture(origin, `courses/${articleOf(dish)}`)],
  }));
  return { category: { title: course.name }, list };
}

function contentItem(call: Call): Payload<ContentItemReply> {
  const { body, origin } = call;
  const id = textOf(body, 'id');
  // Venue pages have no stored article; their ids are built from a prefix, so venue 3 answers to
  // venue-3. This is tried before dishes and articles.
  const venue = venues.find((venue) => id === `venue-${venue.id}`);
  if (venue) return { item: venuePage(salePoint(venue, call)) };
  const dish = dishForBonuses(id);
  if (dish) return { item: dishPage(dish, origin) };
  const found = article(id);
  if (!found) throw new Refusal('Эта страница больше не показывается');
  const { title, text, pictures, ratio, venueId, button } = found;
  // An article need not belong to a venue. When none is found, the spread below leaves
  // physical_sale_point out altogether.
  const nearby = venues.find(({ id }) => id === venueId);
  // An article without a button sends three empty strings, so those fields are present in either
  // case.
  return {
    item: {
      title,
      show_title: true,
      text,
      images: pictures.map((name) => storedPicture(origin, name)),
      image_ratio: ratio,
      button_text: button?.title ?? '',
      button_action: button?.action ?? '',
      button_action_param: button?.param ?? '',
      custom_css: articleStyle,
      ...(nearby && { physical_sale_point: whereabouts(salePoint(nearby, call)) }),
    },
  };
}

function venuePage(point: ReturnType<typeof salePoint>): ContentItemReply['item'] {
  // The street is wrapped in a paragraph here, but the description is appended as it is and has to
  // bring its own markup.
  return {
    title: point.name,
    show_title: true,
    text: `<p>${point.address_street}</p>${point.mobile_app_description}`,
    images: [],
    physical_sale_point: whereabouts(point),
  };
}

function dishPage({ about, id, name, price }: Dish, origin: string): ContentItemReply['item'] {
  // The dish's price is shown as a number of bonuses without conversion: a price of 250 reads as
  // 250 bonuses.
  return {
    title: name,
    show_title: true,
    text: `<p>${about}</p><p>${price} бонусов. Покажите код на кассе, и мы принесём.</p>`,
    images: [storedPicture(origin, `dishes/${id}`)],
    image_ratio: 1.25,
    custom_css: articleStyle,
  };
}

/** The café is one brand, so its venues name none. */
const whereabouts = ({ address_coord }: ReturnType<typeof salePoint>) => ({
  address_coord,
  organization_brand_ids: '{}',
});

/**
 * Two endpoints share contentCategory, so a change there reaches both. cross-url and recipes-list
 * do not look at the body and need only the origin for their addresses.
 */
export const contentEndpoints = {
  'content-category': contentCategory,
  'content-list': contentCategory,
  'content-item': contentItem,
  'cross-url': ({ origin }) => ({ url: `${origin}/outside/partners` }),
  'recipes-list': ({ origin }) => ({
    list: ['syrniki', 'lemonade'].map((dish) => ({ card_image: storedPicture(origin, `recipes/${dish}`) })),
  }),
} satisfies Handlers;
