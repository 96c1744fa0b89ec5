const openable = ['http:', 'https:', 'tel:', 'mailto:', 'sms:', 'geo:', 'maps:'];

/** Whether an address from the platform may be opened at all; `javascript:` and its like open nothing. */
export function isOpenable(address: string, base: string = document.baseURI): boolean {
  return URL.canParse(address, base) && openable.includes(new URL(address, base).protocol);
}

/** A picture address inside a CSS `url(…)`: quoted, so that it can't end the declaration it stands in. */
export function cssUrl(address: string | null | undefined): string {
  return address ? `url(${JSON.stringify(address).replaceAll('<', '%3C')})` : 'none';
}
