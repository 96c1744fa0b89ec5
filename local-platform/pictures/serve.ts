import type { ServerResponse } from 'node:http';
import { gallery } from './gallery.ts';
import { svgOf, type Box, type Picture } from './svg.ts';

const asked = /^\/pictures\/(\d{1,5})x(\d{1,5})(,fit)?(?:\.\w+)?\/(.+)$/;

/** Serves every picture of this platform; false when the address is none of a picture. */
export function servePicture(url: URL, response: ServerResponse): boolean {
  const resized = asked.exec(url.pathname);
  if (resized) {
    const [, width, height, fit, source = ''] = resized;
    const box: Box = { width: Number(width), height: Number(height), fit: fit ? 'contain' : 'cover' };
    return send(response, ownPicture(source, url.host), box);
  }
  if (!isPicture(url.pathname)) return false;
  return send(response, pictureAt(url.pathname));
}

const isPicture = (path: string) => path.startsWith('/picture-store/');

/** Only pictures of this machine: the service must not fetch whatever address it is given. */
function ownPicture(source: string, host: string): Picture | undefined {
  const address = /^https?:\/\/?([^/]+)(\/.*)$/.exec(source);
  return address?.[1] === host ? pictureAt(address[2] ?? '') : undefined;
}

function pictureAt(path: string): Picture | undefined {
  const name = decodeURIComponent(path.replace('/picture-store/', '').replace(/\.svg$/, ''));
  return Object.hasOwn(gallery, name) ? gallery[name]?.() : undefined;
}

function send(response: ServerResponse, picture: Picture | undefined, box?: Box): true {
  if (!picture) {
    response.writeHead(404).end('No such picture');
    return true;
  }
  response.writeHead(200, { 'content-type': 'image/svg+xml', 'cache-control': 'public, max-age=3600' });
  response.end(svgOf(picture, box));
  return true;
}
