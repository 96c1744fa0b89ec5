/*
 * Plans two towns as plain data: each is a web of rings and rays round a middle, with waters,
 * parks and neighbouring places laid over it by coordinates. Nothing is computed here. The fields
 * are tied by position: a ring number is an index into rings, counted from 0, an avenue's index
 * times 16 gives its ray, and the great rings cut the avenues into named stretches. The types
 * don't check these ties, so a change to one list has to be carried through the others by hand.
 */
import type { Coordinates } from '../../src/app/core/geolocation/distance.ts';

/**
 * A town is drawn like a spider's web. Its rings have numbers from the inside to the outside, its rays from 0 (north)
 * clockwise to 127. Eight rays, every sixteenth, are avenues.
 */
export interface TownPlan {
  city: string;
  /**
   * The rings, the outer ring and, through their rings, the stations are placed from this point.
   * Waters, parks, ponds and neighbours have coordinates of their own, so moving the middle shifts
   * the web against them.
   */
  middle: Coordinates;
  /** How far from the middle each ring runs, in metres. */
  rings: number[];
  /** Rings that are broad roads; streets change their names there. */
  greatRings: number[];
  /** The avenues, each with one name between two great rings. */
  avenues: string[][];
  /** Names of stretches of rings, from one avenue to the next: "ring:avenue". */
  arcs: Record<string, string>;
  /** Names of rays between two great rings: "ray:stage". */
  rays: Record<string, string>;
  /** Where the numbers of generated names begin, so that two towns don't read alike. */
  firstName: number;
  /**
   * The points follow the water in order; swapping two would fold its course back on itself. A
   * course may run past the outer ring: the last point of река Москва is more than 20 km from the
   * middle, the ring 15.5 km.
   */
  waters: { name: string; width: number; course: [latitude: number, longitude: number][] }[];
  parks: Area[];
  /**
   * Ponds carry no name. The second one in Moscow lies inside the park Патриаршие пруды, which has
   * one.
   */
  ponds: { width: number; course: [latitude: number, longitude: number][] }[];
  /** The old fortress in the middle. */
  fortress: { name: string; radius: number };
  /**
   * Neighbouring rays are 360 / 128 = 2.8125 degrees apart. Охотный Ряд, with ring 1 and ray 112,
   * is thus 680 m from the middle at 315 degrees, the north-west, on the avenue with index 112 /
   * 16 = 7. A ring inserted further in shifts the numbers in stations, greatRings and arcs.
   */
  stations: { name: string; ring: number; ray: number }[];
  /** The ring road round the city, in metres from the middle; behind it lies the country. */
  outerRing: number;
  /**
   * These places lie farther out than outerRing. The nearest one to Kazan, Верхний Услон, is about
   * 14 km from the middle, where the outer ring is at 9.5 km.
   */
  neighbours: { name: string; place: [latitude: number, longitude: number] }[];
}

/**
 * Reach is half the extent, so doubling it gives the full size: Сокольники with [1150, 950]
 * measures 2300 m from west to east and 1900 m from south to north.
 */
export interface Area {
  name: string;
  /**
   * Latitude comes first here, so north before east, while reach starts with the east. A mix-up of
   * the two orders still compiles, since both are pairs of numbers.
   */
  middle: [latitude: number, longitude: number];
  /** Metres from the middle to the border: to the east and to the north. */
  reach: [number, number];
}

/**
 * Three great rings, at 1500, 2500 and 4850 m, cut an avenue into four stretches, hence four names
 * in each list, from the middle outwards. The lists start in the north and go clockwise: index 6
 * is ray 96, the west. One more great ring would need a further name in all eight. The arc 4:7
 * closes the circle from avenue 7 to avenue 0. Stages of rays count from 0 at the middle, so 24:1
 * runs from 1500 to 2500 m.
 */
export const moscow: TownPlan = {
  city: 'Москва',
  middle: { latitude: 55.7525, longitude: 37.62 },
  rings: [450, 680, 900, 1200, 1500, 1800, 2150, 2500, 2850, 3200, 3600, 4000, 4400, 4850, 5300, 5800, 6300],
  greatRings: [4, 7, 13],
  avenues: [
    ['Петровка', 'Неглинная', 'проспект Мира', 'Ярославское шоссе'],
    ['Никольская', 'Мясницкая', 'Краснопрудная', 'Русаковская'],
    ['Варварка', 'Воронцово поле', 'Николоямская', 'шоссе Энтузиастов'],
    ['Раушская', 'Таганская', 'Марксистская', 'Волгоградский проспект'],
    ['Болотная', 'Большая Ордынка', 'Люсиновская', 'Варшавское шоссе'],
    ['Волхонка', 'Остоженка', 'Комсомольский проспект', 'Ленинский проспект'],
    ['Воздвиженка', 'Новый Арбат', 'Кутузовский проспект', 'Рублёвское шоссе'],
    ['Охотный Ряд', 'Тверская', 'Тверская-Ямская', 'Ленинградский проспект'],
  ],
  arcs: {
    '4:0': 'Сретенский бульвар',
    '4:1': 'Чистопрудный бульвар',
    '4:2': 'Яузский бульвар',
    '4:5': 'Гоголевский бульвар',
    '4:6': 'Никитский бульвар',
    '4:7': 'Страстной бульвар',
    '7:0': 'Садовая-Сухаревская',
    '7:1': 'Садовая-Черногрязская',
    '7:2': 'Земляной Вал',
    '7:3': 'Краснохолмская',
    '7:4': 'Зацепский Вал',
    '7:5': 'Крымский Вал',
    '7:6': 'Смоленский бульвар',
    '7:7': 'Садовая-Триумфальная',
  },
  rays: {
    '24:1': 'Покровка',
    '24:2': 'Бауманская',
    '108:1': 'Малая Бронная',
    '104:1': 'Спиридоновка',
    '100:1': 'Поварская',
    '8:1': 'Большая Лубянка',
    '20:3': 'Стромынка',
    '88:1': 'Арбат',
    '72:1': 'Пятницкая',
  },
  firstName: 0,
  waters: [
    {
      name: 'река Москва',
      width: 120,
      course: [
        [55.8, 37.4],
        [55.779, 37.425],
        [55.761, 37.455],
        [55.768, 37.505],
        [55.752, 37.53],
        [55.754, 37.558],
        [55.742, 37.566],
        [55.728, 37.548],
        [55.712, 37.543],
        [55.707, 37.562],
        [55.717, 37.585],
        [55.732, 37.596],
        [55.742, 37.604],
        [55.7475, 37.613],
        [55.748, 37.626],
        [55.746, 37.641],
        [55.737, 37.652],
        [55.724, 37.662],
        [55.708, 37.66],
        [55.699, 37.677],
        [55.697, 37.7],
        [55.684, 37.716],
        [55.66, 37.72],
        [55.635, 37.79],
        [55.6, 37.86],
      ],
    },
    {
      name: 'Яуза',
      width: 36,
      course: [
        [55.86, 37.655],
        [55.826, 37.652],
        [55.803, 37.664],
        [55.788, 37.69],
        [55.772, 37.694],
        [55.762, 37.682],
        [55.756, 37.667],
        [55.749, 37.655],
        [55.745, 37.643],
      ],
    },
  ],
  parks: [
    { name: 'Сокольники', middle: [55.8005, 37.678], reach: [1150, 950] },
    { name: 'Парк Горького', middle: [55.7265, 37.6035], reach: [420, 560] },
    { name: 'Александровский сад', middle: [55.7528, 37.6132], reach: [90, 330] },
    { name: 'Патриаршие пруды', middle: [55.7642, 37.5922], reach: [130, 110] },
    { name: 'Сад «Эрмитаж»', middle: [55.7712, 37.6105], reach: [130, 100] },
    { name: 'Краснопресненский парк', middle: [55.7575, 37.5475], reach: [330, 250] },
    { name: 'Лефортовский парк', middle: [55.765, 37.69], reach: [330, 420] },
    { name: 'Лужники', middle: [55.7155, 37.559], reach: [700, 420] },
    { name: 'Екатерининский парк', middle: [55.7838, 37.6182], reach: [210, 300] },
    { name: 'Лосиный Остров', middle: [55.872, 37.79], reach: [3300, 3600] },
    { name: 'Измайловский парк', middle: [55.771, 37.79], reach: [1900, 1500] },
    { name: 'Кузьминки', middle: [55.688, 37.795], reach: [1700, 1200] },
    { name: 'Битцевский лес', middle: [55.604, 37.555], reach: [1300, 3100] },
    { name: 'Воробьёвы горы', middle: [55.7115, 37.523], reach: [900, 400] },
    { name: 'Филёвский парк', middle: [55.748, 37.474], reach: [750, 1300] },
    { name: 'Ботанический сад', middle: [55.842, 37.605], reach: [1300, 1300] },
    { name: 'Покровское-Стрешнево', middle: [55.82, 37.47], reach: [1000, 900] },
    { name: 'Таганский парк', middle: [55.739, 37.676], reach: [240, 170] },
  ],
  ponds: [
    {
      width: 22,
      course: [
        [55.7594, 37.6421],
        [55.7581, 37.6434],
      ],
    },
    {
      width: 70,
      course: [
        [55.7643, 37.5917],
        [55.7641, 37.5928],
      ],
    },
  ],
  fortress: { name: 'Кремль', radius: 330 },
  stations: [
    { name: 'Охотный Ряд', ring: 1, ray: 112 },
    { name: 'Китай-город', ring: 2, ray: 24 },
    { name: 'Чистые пруды', ring: 4, ray: 16 },
    { name: 'Пушкинская', ring: 4, ray: 112 },
    { name: 'Арбатская', ring: 4, ray: 96 },
    { name: 'Маяковская', ring: 7, ray: 112 },
    { name: 'Баррикадная', ring: 7, ray: 104 },
    { name: 'Красные Ворота', ring: 7, ray: 16 },
    { name: 'Курская', ring: 7, ray: 28 },
    { name: 'Таганская', ring: 7, ray: 48 },
    { name: 'Бауманская', ring: 11, ray: 24 },
    { name: 'Красносельская', ring: 13, ray: 16 },
    { name: 'Сокольники', ring: 15, ray: 16 },
    { name: 'Белорусская', ring: 10, ray: 112 },
    { name: 'Проспект Мира', ring: 10, ray: 0 },
    { name: 'Павелецкая', ring: 7, ray: 60 },
  ],
  outerRing: 15_500,
  neighbours: [
    { name: 'Химки', place: [55.905, 37.4] },
    { name: 'Мытищи', place: [55.925, 37.75] },
    { name: 'Балашиха', place: [55.8, 37.97] },
    { name: 'Люберцы', place: [55.67, 37.92] },
    { name: 'Домодедово', place: [55.44, 37.77] },
    { name: 'Подольск', place: [55.42, 37.54] },
    { name: 'Одинцово', place: [55.67, 37.25] },
    { name: 'Красногорск', place: [55.83, 37.3] },
    { name: 'Зеленоград', place: [55.99, 37.19] },
    { name: 'Пушкино', place: [56.01, 37.85] },
    { name: 'Звенигород', place: [55.73, 36.86] },
    { name: 'Апрелевка', place: [55.55, 37.07] },
  ],
};

/**
 * Two great rings, at 1200 and 2250 m, leave three stretches, so an avenue has three names here
 * and not four. The arc 3:2 is the ring at 1200 m between avenue 2 on ray 32, the east, and avenue
 * 3 on ray 48, the south-east.
 */
export const kazan: TownPlan = {
  city: 'Казань',
  middle: { latitude: 55.7945, longitude: 49.111 },
  rings: [420, 650, 900, 1200, 1500, 1850, 2250, 2650, 3050],
  greatRings: [3, 6],
  avenues: [
    ['Батурина', 'Декабристов', 'проспект Ибрагимова'],
    ['Кремлёвская', 'Чистопольская', 'проспект Ямашева'],
    ['Карла Маркса', 'Бутлерова', 'Сибирский тракт'],
    ['Баумана', 'Петербургская', 'Павлюхина'],
    ['Профсоюзная', 'Татарстан', 'Эсперанто'],
    ['Чернышевского', 'Московская', 'Габдуллы Тукая'],
    ['Кремлёвская набережная', 'Саид-Галеева', 'Портовая'],
    ['Вишневского', 'Клары Цеткин', 'Горьковское шоссе'],
  ],
  arcs: { '3:2': 'Пушкина', '3:3': 'Островского', '3:1': 'Горького', '6:2': 'Ершова', '6:3': 'Достоевского' },
  rays: {},
  firstName: 41,
  waters: [
    {
      name: 'Казанка',
      width: 300,
      course: [
        [55.85, 49.26],
        [55.832, 49.21],
        [55.814, 49.17],
        [55.808, 49.13],
        [55.803, 49.105],
        [55.802, 49.075],
        [55.795, 49.045],
      ],
    },
    {
      name: 'Волга',
      width: 2300,
      course: [
        [55.87, 48.93],
        [55.82, 49.0],
        [55.77, 49.035],
        [55.7, 49.02],
        [55.62, 49.06],
      ],
    },
    {
      name: 'озеро Кабан',
      width: 330,
      course: [
        [55.7815, 49.1215],
        [55.775, 49.13],
        [55.765, 49.142],
      ],
    },
  ],
  parks: [
    { name: 'Чёрное озеро', middle: [55.7955, 49.1245], reach: [150, 210] },
    { name: 'Парк Победы', middle: [55.8265, 49.116], reach: [420, 380] },
    { name: 'Парк Горького', middle: [55.8, 49.1505], reach: [380, 260] },
    { name: 'Сад Эрмитаж', middle: [55.7868, 49.1385], reach: [140, 120] },
  ],
  ponds: [],
  fortress: { name: 'Кремль', radius: 300 },
  stations: [
    { name: 'Кремлёвская', ring: 0, ray: 32 },
    { name: 'Площадь Тукая', ring: 3, ray: 48 },
    { name: 'Суконная слобода', ring: 6, ray: 48 },
    { name: 'Козья слобода', ring: 6, ray: 0 },
  ],
  outerRing: 9500,
  neighbours: [
    { name: 'Зеленодольск', place: [55.85, 48.53] },
    { name: 'Иннополис', place: [55.752, 48.745] },
    { name: 'Высокая Гора', place: [55.91, 49.32] },
    { name: 'Лаишево', place: [55.41, 49.55] },
    { name: 'Верхний Услон', place: [55.73, 48.92] },
    { name: 'Столбище', place: [55.65, 49.24] },
  ],
};

/**
 * A new plan has to be added here as well; exporting it doesn't put it in the list.
 */
export const towns = [moscow, kazan];
