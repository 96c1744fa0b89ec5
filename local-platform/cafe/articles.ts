export interface Article {
  id: string;
  title: string;
  summary: string;
  text: string;
  /** Name in the café's picture store. */
  picture: string;
  button?: { title: string; action: string; param?: string };
}

export const articlesTitle = 'Новости «Фенека»';

export const articles: Article[] = [
  {
    id: 'breakfast-all-day',
    title: 'Завтрак весь день',
    summary: 'Сырники, омлеты и каши — с открытия до закрытия',
    picture: 'banners/breakfast',
    text: `<p>Кто сказал, что завтракать нужно утром? Готовим сырники, омлеты и каши, пока горит свет.</p>
      <p>До полудня к каждому завтраку — фильтр-кофе в&nbsp;подарок. Просто скажите об этом на кассе.</p>`,
    button: { title: 'Выбрать завтрак', action: 'shop_group', param: 'breakfast' },
  },
  {
    id: 'bonuses',
    title: 'Как работают бонусы',
    summary: 'Один бонус — один рубль',
    picture: 'banners/bonuses',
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
    picture: 'banners/farm',
    text: `<p>Антоновку собирает семья Егоровых, у них сорок соток и собака Пуля.
      Яблоки идут в овсянку, в морс и просто так — на вес, к чаю.</p>`,
    button: { title: 'Взять яблок', action: 'shop_group', param: 'weighed' },
  },
];

export const article = (id: string): Article | undefined => articles.find((article) => article.id === id);
