import { organizations, ownBrand, type Brand } from '../../src/app/core/deployment/organizations.ts';

/** One café under many names: what a brand calls itself, and the colours from which its whole look is made. */
export interface CafeBrand {
  id: string;
  name: string;
  /** An emoji of the picture set: stands on the logo. */
  emblem: string;
  page: string;
  surface: string;
  /** Texts and icons. */
  ink: string;
  /** Small print, with enough contrast on page and surface. */
  ash: string;
  line: string;
  /** What can be pressed, and what is written on it. */
  accent: string;
  onAccent: string;
  /** Icons of the side menu. */
  icons: string;
  /** The ground of the bonus card, from left to right. */
  card: [from: string, to: string];
  isDark?: boolean;
}

/** Warm paper, dark coffee, one strong colour for everything that can be pressed. */
const fennick: CafeBrand = {
  id: 'fennick',
  name: 'Фенек',
  emblem: 'fox',
  page: '#FBF6EF',
  surface: '#FFFFFF',
  ink: '#2E231D',
  ash: '#7C6E64',
  line: '#F1E7DA',
  accent: '#B4492C',
  onAccent: '#FFFFFF',
  icons: '#B4492C',
  card: ['#FFFFFF', '#FBE3DA'],
};

/** For looking at every screen in the dark. */
const plumeta: CafeBrand = {
  id: 'plumeta',
  name: 'Плюмета',
  emblem: 'peacock',
  page: '#14161C',
  surface: '#22252E',
  ink: '#F1F3F8',
  ash: '#A3A9B8',
  line: '#333845',
  accent: '#6C8CFF',
  onAccent: '#0E1016',
  icons: '#6C8CFF',
  card: ['#2B3350', '#4A5FA8'],
  isDark: true,
};

/** For looking at every screen with an accent in which nobody could read a word. */
const hortella: CafeBrand = {
  id: 'hortella',
  name: 'Хортелла',
  emblem: 'lemon',
  page: '#F6F8F1',
  surface: '#FFFFFF',
  ink: '#1F2A1C',
  ash: '#667060',
  line: '#ECEFE8',
  accent: '#FFDD3C',
  onAccent: '#1F2A1C',
  icons: '#4F7A3A',
  card: ['#FFF9D6', '#FFE873'],
};

/** A coffee bar with a profile of its own. */
const brulavo: CafeBrand = {
  id: 'brulavo',
  name: 'Брулаво',
  emblem: 'hot-beverage',
  page: '#F3F5F2',
  surface: '#FFFFFF',
  ink: '#1D2620',
  ash: '#65706A',
  line: '#E5EAE5',
  accent: '#23703F',
  onAccent: '#FFFFFF',
  icons: '#23703F',
  card: ['#DDEFE2', '#A9D3B6'],
};

/** An evening bar, dark as well, and with a profile of its own. */
const galvoria: CafeBrand = {
  id: 'galvoria',
  name: 'Galvoria',
  emblem: 'wine-glass',
  page: '#17110F',
  surface: '#271E1A',
  ink: '#F8F1E9',
  ash: '#B9AA9D',
  line: '#3D312B',
  accent: '#D9A45F',
  onAccent: '#1D130B',
  icons: '#D9A45F',
  card: ['#4A2A22', '#8A5530'],
  isDark: true,
};

const drawnByHand: Record<string, CafeBrand> = { fennick, plumeta, hortella, brulavo, galvoria };

/** The brand of an organisation. Those without a look of their own get a colour that follows from their name. */
export function brandOf(organizationId: unknown): CafeBrand {
  const brands = Object.keys(organizations) as Brand[];
  return brandNamed(brands.find((brand) => organizations[brand] === organizationId) ?? ownBrand);
}

export function brandNamed(name: string): CafeBrand {
  const own = Object.hasOwn(drawnByHand, name) && drawnByHand[name];
  if (own) return own;
  const hue = [...name].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 360, 7);
  return {
    id: name,
    name: name.charAt(0).toUpperCase() + name.slice(1),
    emblem: 'hot-beverage',
    page: hex(hue, 30, 97),
    surface: '#FFFFFF',
    ink: hex(hue, 25, 14),
    ash: hex(hue, 8, 42),
    line: hex(hue, 25, 91),
    accent: hex(hue, 55, 32),
    onAccent: '#FFFFFF',
    icons: hex(hue, 55, 32),
    card: [hex(hue, 70, 90), hex(hue + 24, 66, 76)],
  };
}

function hex(hue: number, saturation: number, lightness: number): string {
  const light = lightness / 100;
  const spread = (saturation / 100) * Math.min(light, 1 - light);
  const parts = [0, 8, 4].map((offset) => {
    const place = (offset + hue / 30) % 12;
    return Math.round(255 * (light - spread * Math.max(-1, Math.min(place - 3, 9 - place, 1))));
  });
  return `#${parts.map((part) => part.toString(16).padStart(2, '0')).join('')}`;
}

/** The café's own texts speak of «Фенек»; under another brand they bear its name. */
export const inTheNameOf = ({ name }: CafeBrand, text: string) =>
  name === fennick.name ? text : text.replace(/Фенек(а|е|у|ом)?(?![а-яё])/g, name);
