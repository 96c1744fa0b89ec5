import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { addressAt, findAddress, suggestAddresses } from '../../town/search.ts';
import { installMap } from './map-kit.ts';
import { drawTile } from './tile.ts';

const file = (name: string) => readFileSync(createRequire(import.meta.url).resolve(name), 'utf8');

/** The map service: its script, the squares of its map, and what it knows of addresses. Nothing for other addresses. */
export function answerOfMap({ pathname, searchParams }: URL): { type: string; content: string } | undefined {
  const [what, ...square] = pathname.replace('/outside/', '').replace('.svg', '').split('/');
  const question = searchParams.get('question') ?? '';
  switch (what) {
    case 'map.js':
      return { type: 'text/javascript', content: mapScript() };
    case 'map-tile': {
      const [level = 0, column = 0, row = 0] = square.map(Number);
      return { type: 'image/svg+xml', content: drawTile(level, column, row) };
    }
    case 'map-geocode':
      return { type: 'application/json', content: JSON.stringify(answerOfGeocoder(question)) };
    case 'map-suggest':
      return {
        type: 'application/json',
        content: JSON.stringify(suggestAddresses(question).map(toSuggestion)),
      };
    default:
      return undefined;
  }
}

/** The library that drags and zooms, the looks of both, and the interface that the app knows. */
function mapScript(): string {
  const styles =
    file('leaflet/dist/leaflet.css') + readFileSync(new URL('map-kit.css', import.meta.url), 'utf8');
  return `${file('leaflet/dist/leaflet.js')}
    document.head.append(Object.assign(document.createElement('style'), { textContent: ${JSON.stringify(styles)} }));
    (${installMap})();`;
}

/** Coordinates ask for the house that stands there. */
function answerOfGeocoder(question: string) {
  const [, latitude, longitude] = /^(-?[\d.]+),(-?[\d.]+)$/.exec(question) ?? [];
  if (!latitude || !longitude) return findAddress(question) ?? null;
  return addressAt({ latitude: Number(latitude), longitude: Number(longitude) }) ?? null;
}

const toSuggestion = (value: string) => ({ value });
