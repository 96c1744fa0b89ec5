// Capacitor's command line runs this after each `npx cap add` and `npx cap sync`, once for each platform.
import { readFileSync } from 'node:fs';
import { completeAndroid } from './android.ts';
import { missingFrom, readBrand, type Platform } from './brand.ts';
import { completeIos } from './ios.ts';

const platform = process.env['CAPACITOR_PLATFORM_NAME'];
// It counts the browser among them.
if (platform === 'android' || platform === 'ios') complete(platform);

function complete(platform: Platform) {
  const brand = readBrand();
  const { version } = JSON.parse(readFileSync('package.json', 'utf8')) as { version: string };
  if (platform === 'android') completeAndroid(platform, brand, version);
  else completeIos(platform, brand, version);

  const missing = missingFrom(brand, platform);
  if (missing.length)
    console.log(`\nThe brand still has to bring (see the README):\n${missing.join('\n')}\n`);
}
