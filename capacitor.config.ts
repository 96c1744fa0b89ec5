import { existsSync } from 'node:fs';
import type { CapacitorConfig } from '@capacitor/cli';
import project from './package.json' with { type: 'json' };
import { readBrand } from './tools/shells/brand.ts';

if (existsSync('.env')) process.loadEnvFile();
const brand = readBrand();

/** Push notifications need an account of the brand. Their plugin would end the app without it, so it stays out then. */
const withoutPush = {
  includePlugins: Object.keys(project.dependencies).filter(
    (name) => name !== '@capacitor/push-notifications',
  ),
};

const config: CapacitorConfig = {
  appId: brand.APP_ID ?? 'app.guest.cafe',
  appName: brand.APP_NAME ?? 'Кафе',
  webDir: 'dist/app',
  // Of the oldest phones that `.browserslistrc` names. Anything older shows the page.
  android: { minWebViewVersion: 92, ...(!brand['assets/google-services.json'] && withoutPush) },
  ios: { ...(!brand.APPLE_TEAM && withoutPush) },
  server: { errorPath: 'old-web-view.html' },
  plugins: {
    SplashScreen: { launchAutoHide: false },
  },
};

export default config;
