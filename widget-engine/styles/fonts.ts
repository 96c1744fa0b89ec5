import { ownFont } from '../names.ts';

interface Series {
  family: string;
  file: string;
  /** The name of each weight; the regular one has none. */
  weights: Record<string, number>;
  width?: string;
  hasItalic?: boolean;
}

const openSans = {
  file: 'open-sans',
  weights: { Light: 300, '': 400, Medium: 500, 'Semi-bold': 600, Bold: 700, 'Extra-bold': 800 },
  hasItalic: true,
};

const { Light, '': regular, ...heavy } = openSans.weights;

const series: Series[] = [
  {
    family: 'Roboto',
    file: 'roboto',
    weights: { Thin: 100, Light: 300, '': 400, Medium: 500, Bold: 700, Black: 900 },
    hasItalic: true,
  },
  { ...openSans, family: 'Open Sans' },
  { ...openSans, family: 'Open Sans Condensed', width: '75%' },
  { ...openSans, family: 'Open Sans Semi-condensed', width: '87.5%', weights: { Light, '': regular } },
  // So the widgets that are out there spell it.
  { ...openSans, family: 'Open Sans Semi-cndensed', width: '87.5%', weights: heavy },
  { family: 'Lobster', file: 'lobster', weights: { '': 400 } },
];

const alphabets = {
  latin: 'U+0000-00FF, U+2000-206F, U+20AC, U+2122, U+2212',
  cyrillic: 'U+0301, U+0400-045F, U+0490-0491, U+04B0-04B1, U+2116',
};

/**
 * Each weight is a family of its own, "Roboto Bold italic", since a widget names nothing but the family. All have names
 * of the engine's: the host's page may use the same fonts, from elsewhere.
 */
export function fontStyles(): string {
  const faces = series.flatMap(({ family, file, weights, width = '100%', hasItalic }) =>
    Object.entries(weights).flatMap(([weightName, weight]) =>
      (hasItalic ? ['normal', 'italic'] : ['normal']).flatMap((style) =>
        Object.entries(alphabets).map(([alphabet, range]) => {
          const name = [family, weightName, style === 'italic' ? style : ''].filter(Boolean).join(' ');
          return `@font-face { font-family: ${ownFont(name)}; font-weight: ${weight}; font-stretch: ${width};
            font-style: ${style}; font-display: swap; unicode-range: ${range};
            src: url('../fonts/${file}-${alphabet}-${style}.woff2') format('woff2'); }`;
        }),
      ),
    ),
  );
  return faces.join('\n');
}
