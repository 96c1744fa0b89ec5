import type { IncomingMessage, ServerResponse } from 'node:http';
import { send } from '../send.ts';
import { isBrandPicture } from './brand-picture-paths.ts';
import { brandPicture } from './brand-pictures.ts';
import { gallery } from './gallery.ts';
import { svgOf, type Box, type Picture } from './svg.ts';

/** The size, how the picture fits it, a format, and the picture's own address. */
const resizing = /^\/pictures\/(\d{1,4})x(\d{1,4})(,fit)?(?:\.\w+)?\/(.+)$/;

const shelves = /^\/(pictures|picture-store|brand-pictures)\//;

export const isPicture = ({ pathname }: URL): boolean => shelves.test(pathname);

export async function servePicture(url: URL, request: IncomingMessage, response: ServerResponse) {
  const content = svgAt(url);
  if (!content) return response.writeHead(404).end('No such picture');
  return send(request, response, { type: 'image/svg+xml', caching: 'public, max-age=3600', content });
}

function svgAt({ pathname, host }: URL): string | undefined {
  const resized = resizing.exec(pathname);
  if (!resized) return drawn(pictureAt(pathname));
  const [, width, height, fit, source = ''] = resized;
  const box: Box = { width: Number(width), height: Number(height), fit: fit ? 'contain' : 'cover' };
  return drawn(ownPicture(source, host), box);
}

const drawn = (picture: Picture | undefined, box?: Box) => picture && svgOf(picture, box);

/** Only pictures of this machine: the service must not fetch whatever address it is given. */
function ownPicture(source: string, host: string): Picture | undefined {
  const [, itsHost, path = ''] = /^https?:\/\/?([^/]+)(\/.*)$/.exec(source) ?? [];
  return itsHost === host ? pictureAt(path) : undefined;
}

function pictureAt(path: string): Picture | undefined {
  if (path.startsWith('/brand-pictures/')) return isBrandPicture(path) ? brandPicture(path) : undefined;
  const name = path.replace(/^\/picture-store\/|\.svg$/g, '');
  return Object.hasOwn(gallery, name) ? gallery[name]?.() : undefined;
}
