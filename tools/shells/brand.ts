import { existsSync } from 'node:fs';

export type Platform = 'android' | 'ios';

interface Contribution {
  /** What the guests of a brand miss that doesn't bring it. The app runs all the same. */
  without: string;
  only?: Platform;
}

/** What each brand brings for the shells: settings in `.env`, files in `assets/`. */
const contributions = {
  APP_ID: { without: 'the app replaces that of any other brand without one' },
  APP_NAME: { without: 'it is called “Кафе”' },
  'assets/icon.png': { without: 'it has the icon of Capacitor' },
  'assets/splash.png': { without: 'it starts with the picture of Capacitor' },
  LINK_HOST: { without: 'the codes on the tables open a browser' },
  APPLE_TEAM: { without: 'no push notifications, no links into the app, no store', only: 'ios' },
  'assets/google-services.json': { without: 'no push notifications', only: 'android' },
  'assets/notice-icon.png': { without: 'push notifications have a white square', only: 'android' },
} satisfies Record<string, Contribution>;

type Name = keyof typeof contributions;

/** The values of the settings, the paths of the files. */
export type ShellBrand = Partial<Record<Name, string>>;

export function readBrand(): ShellBrand {
  const read = (name: string) => (name.startsWith('assets/') ? existsSync(name) && name : process.env[name]);
  return Object.fromEntries(Object.keys(contributions).map((name) => [name, read(name) || undefined]));
}

/** A line for each thing that the brand doesn't bring yet. */
export function missingFrom(brand: ShellBrand, platform: Platform): string[] {
  return Object.entries<Contribution>(contributions)
    .filter(([name, { only = platform }]) => only === platform && !brand[name as Name])
    .map(([name, { without }]) => `  ${name.padEnd(29)}${without}`);
}
