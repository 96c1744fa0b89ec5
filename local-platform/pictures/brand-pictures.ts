import { brandNamed, type CafeBrand } from '../cafe/brands.ts';
import { colors } from '../cafe/theme.ts';
import { words } from './drawings.ts';
import { emoji } from './emoji.ts';
import type { Picture } from './svg.ts';

const cardSize = { width: 1240, height: 292 };

/**
 * A picture of a brand's balance card, drawn from nothing but its path: "/tmq-upload/brands/fennick/img/logo.png".
 * Every path gets one, so that no card ever shows a hole.
 */
export function brandPicture(path: string): Picture {
  const file = path.split('/').at(-1) ?? '';
  const brand = brandNamed(/brands\/([\w-]+)/.exec(path)?.[1] ?? file.replace(/\W.*/, ''));
  if (/receipt/.test(file)) return receiptInvitation();
  if (/big-star/.test(file)) return icon('wrapped-gift');
  if (/star/.test(file)) return icon('star');
  if (/logo/.test(file)) return logo(brand);
  if (/auth|login|reg/.test(file)) return loginCard(brand);
  if (/card|main|balance|bg|back|profile/.test(file)) return card(brand);
  return icon(iconFor(file));
}

/** The right side stays quiet: that is where the cards write their numbers. */
function card(brand: CafeBrand): Picture {
  return {
    ...cardSize,
    drawing:
      ground(brand) + emoji(brand.emblem, 52, 46, 200) + words(brand.name, 284, 172, 84, brand.ink, 800),
  };
}

function loginCard(brand: CafeBrand): Picture {
  return {
    ...cardSize,
    drawing:
      ground(brand) +
      emoji(brand.emblem, 52, 46, 200) +
      words('Дарим 100 бонусов', 284, 132, 62, brand.ink, 800) +
      words('за знакомство', 286, 198, 46, brand.ink, 500) +
      `<rect x="930" y="88" width="250" height="116" rx="58" fill="${brand.accent}"/>` +
      words('Войти', 984, 163, 48, brand.onAccent),
  };
}

function ground({ card: [from, to] }: CafeBrand): string {
  const { width, height } = cardSize;
  return (
    `<defs><linearGradient id="ground" x2="1" y2=".4"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>` +
    `<clipPath id="card"><rect width="${width}" height="${height}" rx="56"/></clipPath></defs>` +
    `<g clip-path="url(#card)"><rect width="${width}" height="${height}" fill="url(#ground)"/>` +
    `<g fill="#fff" opacity=".16"><circle cx="1010" cy="330" r="250"/><circle cx="1190" cy="10" r="150"/></g></g>`
  );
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

function logo({ ink, name }: CafeBrand): Picture {
  return { width: 420, height: 120, drawing: words(name, 20, 84, 72, ink, 800) };
}

const icon = (name: string): Picture => ({ width: 64, height: 64, drawing: emoji(name, 0, 0, 64) });

const icons: [RegExp, string][] = [
  [/gift|present/, 'wrapped-gift'],
  [/coin|bonus|money/, 'coin'],
  [/code|qr|scan/, 'mobile-phone'],
  [/cup|coffee/, 'hot-beverage'],
  [/user|person/, 'bust-in-silhouette'],
];

const iconFor = (file: string) => icons.find(([pattern]) => pattern.test(file))?.[1] ?? 'sparkles';
