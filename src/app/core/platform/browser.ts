/** On a wider one the app stands in a frame, unless the brand wants it otherwise. */
export const widestScreen = 800;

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

/** The device, as a browser knows it. */
export function describeDevice({ navigator, innerWidth, innerHeight }: Window) {
  const { name: browserName, version: browserVersion } = describeBrowser(navigator.userAgent);
  return {
    platform: 'web',
    version: systemVersion(navigator),
    width: Math.min(innerWidth, widestScreen),
    height: innerHeight,
    browserName,
    browserVersion,
  };
}

function describeBrowser(userAgent: string): { name: string; version: string } {
  for (const [name, pattern] of browsers) {
    const version = pattern.exec(userAgent)?.[1];
    if (version) return { name, version };
  }
  return { name: '', version: '' };
}

/** Version of the operating system, as far as a browser tells: "Android 14", "17.5" on an iPhone. */
function systemVersion({ userAgent, oscpu }: { userAgent: string; oscpu?: string }): string {
  const system = /\((.*?)\) (?:AppleWebKit|Gecko)/.exec(userAgent)?.[1] ?? '';
  const parts = system.split('; ');
  if (userAgent.includes('Android')) return parts[1] ?? '';
  if (oscpu) return oscpu;
  if (userAgent.includes('Windows')) return system;
  const words = (parts.at(-1) ?? '').replace(' like Mac OS X', '').split(' ');
  return (words.at(-1) ?? '').replaceAll('_', '.');
}
