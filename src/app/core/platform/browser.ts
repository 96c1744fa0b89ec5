/** The more special names first: most browsers also call themselves Chrome and Safari. */
const browsers: [name: string, version: RegExp][] = [
  ['Yandex', /YaBrowser\/([\d.]+)/],
  ['Edge', /Edg\w*\/([\d.]+)/],
  ['Opera', /OPR\/([\d.]+)/],
  ['Samsung', /SamsungBrowser\/([\d.]+)/],
  ['Firefox', /(?:Firefox|FxiOS)\/([\d.]+)/],
  ['Chrome', /(?:Chrome|CriOS)\/([\d.]+)/],
  ['Safari', /(?:Version|AppleWebKit)\/([\d.]+)/],
];

export function describeBrowser(userAgent: string): { name: string; version: string } {
  for (const [name, pattern] of browsers) {
    const version = pattern.exec(userAgent)?.[1];
    if (version) return { name, version };
  }
  return { name: '', version: '' };
}
