/** They run code or read what is on the device. Any other scheme belongs to a browser, a messenger, a map … */
const refused = ['javascript:', 'data:', 'vbscript:', 'file:', 'blob:'];

/**
 * An address from the platform, as it can be opened; nothing when it must not be. People write "www.cafe.ru" and mean no
 * page of this app.
 */
export function openableAddress(address: string | null | undefined): string | undefined {
  if (!address) return undefined;
  const { baseURI } = document;
  const complete = address.trim().replace(/^www\./i, 'https://$&');
  const isOpenable =
    URL.canParse(complete, baseURI) && !refused.includes(new URL(complete, baseURI).protocol);
  return isOpenable ? complete : undefined;
}

/**
 * As phones open it. A browser leaves some characters in an address that don't belong there: blanks in
 * "tel:+7 (495) 123-45-67", bars in a query, the sign in "10%". An iPhone before iOS 17 opens no such address.
 */
export function addressForPhone(address: string): string {
  const { href } = new URL(address, document.baseURI);
  return href.replace(/[ "<>\\^`{|}]|%(?![\da-f]{2})/gi, encodeURIComponent);
}

/**
 * Whether a page of others may be shown inside the app: over https only, so that nobody on the way reads or changes what
 * is typed there. In development the app itself comes over http, and so do the pages of the machine that serves it.
 */
export function isForFrame(address: string, app: Pick<URL, 'protocol' | 'hostname'> = location): boolean {
  if (!URL.canParse(address)) return false;
  const { protocol, hostname } = new URL(address);
  return (
    protocol === 'https:' || (protocol === 'http:' && app.protocol === protocol && app.hostname === hostname)
  );
}

/** The path of a page of this app, empty for the app itself; nothing for every address outside. */
export function ownPageAt(address: string): string | undefined {
  const { baseURI } = document;
  const [page = '', path = ''] = new URL(address, baseURI).href.split('#');
  if (page !== baseURI.split(/[?#]/)[0]) return undefined;
  // People write "50%" as they say it; an address can't be read then.
  return path.replace(/%(?![\da-f]{2})/gi, '%25');
}

/** Marks the links of a text: `OutsideLinks` opens them. Dialogs leave an element nothing but its classes. */
export const linkClass = 'outside-link';

/** A picture address inside a CSS `url(…)`: quoted, so that it can't end the declaration it stands in. */
export function cssUrl(address: string | null | undefined): string {
  return address ? `url(${JSON.stringify(address).replaceAll('<', '%3C')})` : 'none';
}
