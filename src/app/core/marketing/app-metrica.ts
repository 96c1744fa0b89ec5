import { registerPlugin } from '@capacitor/core';
import type { AppMetricaPlugin } from './app-metrica-plugin';

/** The analytics kit of the phone shell. In a browser its calls only leave a line in the console. */
export const AppMetrica = registerPlugin<AppMetricaPlugin>('AppMetrica', {
  web: () => import('./app-metrica-web').then(({ AppMetricaWeb }) => new AppMetricaWeb()),
});
