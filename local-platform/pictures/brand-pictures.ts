import { brandNamed, type CafeBrand } from '../cafe/brands.ts';
import { colors } from '../cafe/theme.ts';
import { logo as cafeLogo, words } from './drawings.ts';
import { emblem, emoji } from './emoji.ts';
import { lettering } from './lettering.ts';
import { freePicture, type Picture } from './svg.ts';

/**
 * A picture of a brand's balance card, drawn from nothing but its path: "/tmq-upload/brands/fennick/img/logo.png".
 */
export function brandPicture(path: string): Picture {
  const file = path.split('/').at(-1) ?? '';
  const thing = icons.find(([pattern]) => pattern.test(file))?.[1];
  if (thing) return icon(thing);
  const draw = drawings.find(([pattern]) => pattern.test(path))?.[1] ?? (() => icon('sparkles'));
  return draw(brandOfPicture(path, file));
}

/** Folders that aren't called as the brand is. */
const otherNames: Record<string, string> = {
  dostrelino: 'dostrelov',
  Lindqor: 'lindqorGroup',
  Pordalux: 'pordalux',
  ruduvadedire: 'umbrick',
};

function brandOfPicture(path: string, file: string): CafeBrand {
  const name = /brands\/([\w-]+)/.exec(path)?.[1] ?? file.replace(/[\W_].*/, '');
  return brandNamed(otherNames[name] ?? name);
}

/** The first pattern that fits the path decides. */
const drawings: [RegExp, (brand: CafeBrand) => Picture][] = [
  [/receipt/, receiptInvitation],
  [/arrow-left/, (brand) => arrow(brand, 180)],
  [/arrow/, arrow],
  [/qr[\w-]*\.(svg|png)/i, qrCode],
  [/ellipsis/, dots],
  [/get-code|peskavo_button_2/, (brand) => button(brand, 'Показать код')],
  [/peskavo_button_1/, (brand) => button(brand, 'Профиль')],
  [/quintara_auth_2/, (brand) => button(brand, 'Войти или зарегистрироваться')],
  [/balance_dep/, balanceAndDeposit],
  [/Red\.png/, () => freePicture('<rect width="100%" height="100%" fill="#7a1717"/>')],
  [/twinkling/, stars],
  [/stain/, stain],
  [/yardelo\/auth/, (brand) => button(brand, 'Войти или зарегистрироваться')],
  [/tilvana.*bg|trevolon\/header-bg\.|pelta.*main|header-login\.png/, (brand) => ground(brand)],
  [/tobrazel\/card/, groundWithFields],
  [/varnel\/logo-header|kavrino_auth|new-header-auth|header-bg(?!-auth)|header-auth-bg/, emblemAbove],
  [/logo-out|auth|volteka\/images\/login|logout|registration|image_1/, invitation],
  [/ostraval\/logo/, signOf],
  [/logo|my-volteka/, logo],
  [/maincard|morvesta|vey6|card_balance/, emblemAtTheSide],
  [/card|main|balance|bg|back|header|block/, emblemInTheCorner],
];

const logosOnDrawings = ['ambrelo', 'sovanteq', 'tesmaro', 'trevolon', 'umbrick', 'yardelo'];

/** The cards of these brands are written in black. */
const lightCards = ['fennick', 'hortella', 'vey6'];

const inkOn = ({ id }: CafeBrand) => (lightCards.includes(id) ? colors.coffee : colors.milk);

/** The ground of a card. It takes the shape of whatever box it is shown in, as every brand's card has one of its own. */
function ground(brand: CafeBrand, drawing = ''): Picture {
  const [from, to] = lightCards.includes(brand.id)
    ? brand.card
    : [brand.isDark ? brand.card[0] : brand.accent, '#10131a'];
  const end = lightCards.includes(brand.id) ? 1 : 0.45;
  return freePicture(
    `<defs><linearGradient id="ground" x2="1" y2=".6"><stop stop-color="${to}" stop-opacity="0"/><stop offset="1" stop-color="${to}" stop-opacity="${end}"/></linearGradient>` +
      `<clipPath id="card"><rect width="100%" height="100%" rx="14"/></clipPath></defs>` +
      `<g clip-path="url(#card)"><rect width="100%" height="100%" fill="${from}"/><rect width="100%" height="100%" fill="url(#ground)"/>` +
      `<g fill="#fff" opacity=".08"><circle cx="82%" cy="112%" r="24%"/><circle cx="97%" cy="2%" r="14%"/></g></g>${drawing}`,
  );
}

/** Part of a ground: a drawing that keeps its shape in a place given in parts of the card. */
function within(place: string, viewBox: string, drawing: string, align = 'xMidYMid'): string {
  return `<svg ${place} viewBox="0 0 ${viewBox}" preserveAspectRatio="${align}">${drawing}</svg>`;
}

/** Where cards of an unusual shape leave room for the emblem. */
const places: Record<string, string> = {
  kastilo: 'y="48%" width="100%" height="32%"',
  umbrick: 'y="4%" width="100%" height="14%"',
};

function emblemAbove(brand: CafeBrand): Picture {
  const place = places[brand.id] ?? 'y="5%" width="100%" height="24%"';
  return ground(brand, within(place, '64 64', emblem(brand.emblem, 0, 0, 64)));
}

function emblemAtTheSide(brand: CafeBrand): Picture {
  const drawing = emblem(brand.emblem, 0, 0, 200) + words(brand.name, 224, 126, 72, inkOn(brand), 800);
  return ground(brand, within('x="4%" y="16%" width="52%" height="68%"', '640 200', drawing, 'xMinYMid'));
}

function emblemInTheCorner(brand: CafeBrand): Picture {
  const drawing = emblem(brand.emblem, 0, 0, 64) + words(brand.name, 76, 45, 36, inkOn(brand), 800);
  return ground(brand, within('x="4%" y="7%" width="42%" height="18%"', '300 64', drawing, 'xMinYMin'));
}

/** One line where the card is wide, and everything in the middle where it is high. */
function invitation(brand: CafeBrand): Picture {
  const ink = inkOn(brand);
  const [fill, onFill] = lightCards.includes(brand.id)
    ? [brand.icons, colors.milk]
    : [colors.milk, colors.coffee];
  const login = (x: number, y: number) =>
    `<rect x="${x}" y="${y}" width="250" height="116" rx="58" fill="${fill}"/>` +
    lettering('Войти', x + 42, y + 75, 52, onFill);
  const wide =
    emblem(brand.emblem, 40, 46, 200) +
    lettering('Дарим 100 бонусов', 272, 132, 62, ink) +
    lettering('за знакомство', 274, 198, 46, ink) +
    login(950, 88);
  const high =
    emblem(brand.emblem, 350, 20, 150) +
    lettering('Дарим 100 бонусов', 140, 244, 62, ink) +
    lettering('за знакомство', 272, 304, 46, ink) +
    login(300, 340);
  return ground(
    brand,
    '<style>@media (min-aspect-ratio: 5/2) { .high { display: none } } @media (max-aspect-ratio: 5/2) { .wide { display: none } }</style>' +
      `<g class="wide">${within('width="100%" height="100%"', '1240 292', wide)}</g>` +
      `<g class="high">${within('y="4%" width="100%" height="92%"', '850 470', high)}</g>`,
  );
}

/** The app writes on the two fields what they are for. */
function groundWithFields(brand: CafeBrand): Picture {
  const field = (x: string) =>
    `<rect x="${x}" width="47%" height="34" rx="12" fill="#fff" opacity=".16" style="y: calc(100% - 39px)"/>`;
  return ground(brand, field('1%') + field('52%'));
}

function button({ accent, onAccent }: CafeBrand, text: string): Picture {
  return freePicture(
    `<rect x="1" y="1" width="99%" height="96%" rx="14" fill="${accent}" stroke="#fff" stroke-opacity=".5"/>` +
      `<text x="50%" y="50%" text-anchor="middle" dominant-baseline="central" font-family="sans-serif" font-size="15" font-weight="700" fill="${onAccent}">${text}</text>`,
  );
}

/** The app writes the two sums at the right ends of the fields, in white. */
function balanceAndDeposit({ card }: CafeBrand): Picture {
  const [width, height] = [1146, 400];
  const field = (name: string, y: number, height: number, opacity: number) =>
    `<rect y="${y}" width="${width}" height="${height}" rx="44" fill="${card[0]}" opacity="${opacity}"/>` +
    words(name, 52, y + height / 2 + 19, 54, colors.milk);
  return { width, height, drawing: field('Баланс', 0, 226, 1) + field('Депозит', 240, 160, 0.85) };
}

function receiptInvitation(): Picture {
  return {
    width: 720,
    height: 840,
    drawing:
      `<rect x="40" y="40" width="640" height="760" rx="48" fill="${colors.milk}"/>` +
      emoji('receipt', 220, 100, 280) +
      words('Чеки — на почту', 112, 480, 62, colors.coffee, 800) +
      words('Включите их в профиле,', 112, 556, 40, colors.ash, 500) +
      words('и бумага не понадобится', 112, 610, 40, colors.ash, 500) +
      `<rect x="112" y="664" width="496" height="92" rx="28" fill="${colors.clay}"/>` +
      words('Открыть профиль', 178, 723, 40, colors.milk),
  };
}

/** On a plate of its own where it lies on a drawing. */
function logo(brand: CafeBrand): Picture {
  const { drawing, height, width } = cafeLogo(brand, brand.ink);
  if (!logosOnDrawings.includes(brand.id)) return { width, height, drawing };
  return {
    width,
    height,
    drawing: `<rect width="${width}" height="${height}" rx="28" fill="${colors.milk}"/>${drawing}`,
  };
}

function arrow({ accent }: CafeBrand, turned = 0): Picture {
  return {
    width: 32,
    height: 32,
    drawing: `<circle cx="16" cy="16" r="15" fill="${accent}"/><path transform="rotate(${turned} 16 16)" d="M9 16h13m-6-6 6 6-6 6" fill="none" stroke="#fff" stroke-width="2.5" stroke-linecap="round" stroke-linejoin="round"/>`,
  };
}

function qrCode(): Picture {
  const corner = (x: number, y: number) =>
    `<path d="M${x} ${y}h7v7h-7zm1 1v5h5v-5zm1 1h3v3h-3z" fill-rule="evenodd"/>`;
  return {
    width: 25,
    height: 25,
    drawing:
      `<rect width="25" height="25" rx="3" fill="#fff"/><g fill="#222">${corner(3, 3)}${corner(15, 3)}${corner(3, 15)}` +
      '<path d="M12 3h1v3h-1zm-1 5h2v2h-2zm-8 4h3v1H3zm5 0h4v2H8zm6-1h2v2h-2zm4 1h4v1h-4zm-6 4h2v3h-2zm4-1h2v2h-2zm3 2h3v2h-3zm-4 3h3v2h-3zm5 0h2v2h-2z"/></g>',
  };
}

function dots(): Picture {
  const row = [4, 12, 20, 28].map((x) => `<circle cx="${x}" cy="4" r="2.5"/>`);
  return { width: 32, height: 8, drawing: `<g fill="#8b909c">${row.join('')}</g>` };
}

function stars(): Picture {
  const places = Array.from({ length: 60 }, (_, star) => [
    (star * 37) % 100,
    (star * 61 + 13) % 100,
    (star % 3) + 1,
  ]);
  const sky = places.map(([x, y, size]) => `<circle cx="${x}%" cy="${y}%" r="${size! / 2}"/>`);
  return freePicture(`<g fill="#fff" opacity=".7">${sky.join('')}</g>`);
}

function stain({ accent }: CafeBrand): Picture {
  return freePicture(`<ellipse cx="50%" cy="55%" rx="48%" ry="44%" fill="${accent}" opacity=".25"/>`);
}

function signOf(brand: CafeBrand): Picture {
  return { width: 64, height: 64, drawing: emblem(brand.emblem, 0, 0, 64) };
}

const icon = (name: string): Picture => ({ width: 64, height: 64, drawing: emoji(name, 0, 0, 64) });

/** By the name of the file. */
const icons: [RegExp, string][] = [
  [/big-star|gift|present/, 'wrapped-gift'],
  [/star/, 'star'],
  [/money|(bonus|balance)-?\w*\.svg/, 'coin'],
  [/brv/, 'hot-beverage'],
  [/user/, 'bust-in-silhouette'],
  [/hand-/, 'waving-hand'],
  [/look-/, 'winking-face'],
  [/status-/, 'trophy'],
  [/pizza/, 'pizza'],
  [/mini-logo/, 'sparkles'],
];
