import type { Category } from './dish.ts';
import { withCoffee } from './modifiers.ts';

const cups = [
  { id: 'ml250', name: '250 мл', more: 0 },
  { id: 'ml350', name: '350 мл', more: 50 },
  { id: 'ml450', name: '450 мл', more: 90 },
];

export const counter: Category[] = [
  {
    id: 'desserts',
    name: 'Десерты',
    emojis: ['shortcake', 'doughnut'],
    tint: '#F7D7DC',
    dishes: [
      {
        id: 'napoleon',
        name: 'Наполеон',
        about: 'Шестнадцать коржей и заварной крем',
        price: 330,
        emojis: ['shortcake'],
      },
      {
        id: 'waffles',
        name: 'Венские вафли',
        about: 'С мороженым и карамелью',
        price: 340,
        emojis: ['waffle', 'soft-ice-cream'],
      },
      {
        id: 'cupcake',
        name: 'Капкейк с малиной',
        about: 'Печём к полудню',
        price: 190,
        emojis: ['cupcake'],
      },
      { id: 'doughnut', name: 'Пончик', about: 'В розовой глазури', price: 150, emojis: ['doughnut'] },
      {
        id: 'croissant',
        name: 'Круассан',
        about: 'На сливочном масле, с пылу с жару',
        price: 170,
        emojis: ['croissant'],
      },
    ],
  },
  {
    id: 'drinks',
    name: 'Кофе и напитки',
    emojis: ['hot-beverage', 'tropical-drink'],
    tint: '#E4D3C2',
    parts: [
      { id: 'coffee', name: 'Кофе', emojis: ['hot-beverage'], dishes: ['cappuccino', 'latte'] },
      { id: 'tea', name: 'Чай', emojis: ['teapot'], dishes: ['tea'] },
      { id: 'cold-drinks', name: 'Прохладное', emojis: ['tropical-drink'], dishes: ['lemonade', 'mors'] },
    ],
    dishes: [
      {
        id: 'cappuccino',
        name: 'Капучино',
        about: 'Зерно обжариваем сами',
        price: 220,
        emojis: ['hot-beverage'],
        sizes: cups,
        extras: withCoffee,
      },
      {
        id: 'latte',
        name: 'Латте',
        about: 'Мягкий, молочный',
        price: 240,
        emojis: ['hot-beverage', 'glass-of-milk'],
        sizes: cups,
        extras: withCoffee,
      },
      {
        id: 'tea',
        name: 'Чайник чая',
        about: 'Чёрный с чабрецом или зелёный',
        price: 280,
        emojis: ['teapot'],
      },
      {
        id: 'lemonade',
        name: 'Лимонад с маракуйей',
        about: 'Домашний, пол-литра',
        price: 290,
        emojis: ['tropical-drink'],
      },
      {
        id: 'mors',
        name: 'Клюквенный морс',
        about: 'Не слишком сладкий',
        price: 160,
        emojis: ['cup-with-straw', 'cherries'],
      },
    ],
  },
  {
    id: 'combos',
    name: 'Комбо',
    emojis: ['steaming-bowl', 'hamburger', 'hot-beverage'],
    tint: '#E9DDF2',
    dishes: [
      {
        id: 'business-lunch',
        name: 'Обед за 650',
        about: 'Суп, горячее, напиток и десерт на выбор',
        price: 650,
        emojis: ['steaming-bowl', 'spaghetti', 'cup-with-straw'],
        badge: 'bargain',
        kit: [
          { id: 'soup', name: 'Суп', required: true, dishes: ['borscht', 'noodle-soup'] },
          { id: 'main', name: 'Горячее', required: true, dishes: ['carbonara', 'pelmeni', 'burger'] },
          { id: 'drink', name: 'Напиток', required: true, dishes: ['mors', 'cappuccino', 'tea'] },
          { id: 'sweet', name: 'Десерт', required: false, dishes: ['doughnut', 'croissant', 'cupcake'] },
        ],
      },
      {
        id: 'coffee-and-cake',
        name: 'Кофе и десерт',
        about: 'Вместе дешевле',
        price: 390,
        emojis: ['hot-beverage', 'shortcake'],
        kit: [
          { id: 'coffee', name: 'Кофе', required: true, dishes: ['cappuccino', 'latte'] },
          { id: 'cake', name: 'Десерт', required: true, dishes: ['napoleon', 'cupcake', 'waffles'] },
        ],
      },
    ],
  },
  {
    id: 'weighed',
    name: 'К чаю на вес',
    emojis: ['cookie', 'red-apple'],
    tint: '#F1E2C6',
    dishes: [
      {
        id: 'apples',
        name: 'Яблоки антоновка',
        about: 'Из сада под Тулой, от килограмма',
        price: '120.50',
        emojis: ['red-apple', 'green-apple'],
        weighed: { step: 0.5, least: 1 },
      },
      {
        id: 'cookies',
        name: 'Овсяное печенье',
        about: 'С изюмом, цена за килограмм',
        price: '640.00',
        emojis: ['cookie'],
        weighed: { step: 0.25, least: 0.25 },
      },
      {
        id: 'truffles',
        name: 'Трюфели ручной работы',
        about: 'Горький шоколад и сливки, от 300 граммов',
        price: 50,
        emojis: ['chocolate-bar'],
        weighed: { step: 1, least: 3, grams: 100 },
      },
      {
        id: 'cabbage-pie',
        name: 'Пирог с капустой',
        about: 'Режем и взвешиваем при вас',
        price: '590.00',
        emojis: ['pie'],
        weighed: { step: 0.3, least: 0.3 },
      },
    ],
  },
];
