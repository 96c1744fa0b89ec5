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
  // The oldest that `.browserslistrc` names; Huawei counts in its own way. With an older one comes the page below.
  android: {
    minWebViewVersion: 111,
    minHuaweiWebViewVersion: 15,
    ...(!brand['assets/google-services.json'] && withoutPush),
  },
  ios: { ...(!brand.APPLE_TEAM && withoutPush) },
  server: { errorPath: 'old-web-view.html' },
  plugins: {
    SplashScreen: { launchAutoHide: false },
  },
};

export default config;
