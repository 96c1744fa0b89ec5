export interface Article {
  id: string;
  title: string;
  summary: string;
  text: string;
  /** Names in the café's picture store. */
  pictures: string[];
  /** Width of the pictures by their height. */
  ratio: number;
  /** Where the links for the way lead. */
  venueId?: number;
  button?: { title: string; action: string; param?: string };
}

export const articlesTitle = 'Новости «Фенека»';

export const articles: Article[] = [
  {
    id: 'breakfast-all-day',
    title: 'Завтрак весь день',
    summary: 'Сырники, омлеты и каши — с открытия до закрытия',
    pictures: ['dishes/syrniki', 'dishes/pancakes', 'dishes/omelette', 'dishes/oatmeal'],
    ratio: 1.25,
    venueId: 7,
    text: `<p>Кто сказал, что завтракать нужно утром? Готовим сырники, омлеты и каши, пока горит свет.</p>
      <p>До полудня к каждому завтраку — фильтр-кофе в&nbsp;подарок. Просто скажите об этом на кассе.</p>
      <p>Раньше всех, в&nbsp;8&nbsp;утра, просыпается «Фенек» на Патриарших. <a class="route">Показать дорогу</a> или
      <a class="yandex-taxi">вызвать такси</a>?</p>
      <p><button class="booking">Забронировать столик</button></p>`,
    button: { title: 'Выбрать завтрак', action: 'shop_group', param: 'breakfast' },
  },
  {
    id: 'bonuses',
    title: 'Как работают бонусы',
    summary: 'Один бонус — один рубль',
    pictures: ['banners/bonuses'],
    ratio: 1.63,
    text: `<p>С каждого заказа возвращаем от 3 до 10&nbsp;%. Чем чаще мы видимся, тем больше.</p>
      <ul><li>Бонусами можно оплатить до половины заказа.</li>
      <li>Покажите код на кассе — и бонусы начислятся сами.</li>
      <li>Подаренные бонусы сгорают через месяц, заработанные — никогда.</li></ul>`,
    button: { title: 'Моя карта', action: 'profile' },
  },
  {
    id: 'farm',
    title: 'Откуда наши яблоки',
    summary: 'Съездили в сад под Тулой и привезли антоновку',
    pictures: ['dishes/apples'],
    ratio: 1.25,
    text: `<p>Антоновку собирает семья Егоровых, у них сорок соток и собака Пуля.
      Яблоки идут в овсянку, в морс и просто так — на вес, к чаю.</p>`,
    button: { title: 'Взять яблок', action: 'shop_group', param: 'weighed' },
  },
];

/** How the texts are set. */
export const articleStyle = `
  .element .text p, .element .text ul { margin: 0 0 12px; }
  .element .text ul { padding-left: 20px; }
  .element .text li { margin-bottom: 6px; }
  .element .text a { font-weight: 600; cursor: pointer; }`;

export const article = (id: string): Article | undefined => articles.find((article) => article.id === id);
