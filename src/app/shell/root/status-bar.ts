import { SystemBars, SystemBarsStyle, SystemBarType } from '@capacitor/core';
import { hex, legibleOn, parseColor } from '../start/contrast';

/** Clock and battery stand on the title bar's colour, and can be read there whatever theme the phone itself has. */
export async function matchStatusBar(titleBarColor: string): Promise<void> {
  const { StatusBar, Style } = await import('@capacitor/status-bar');
  const ground = parseColor(titleBarColor);
  if (!ground) return;
  await StatusBar.setBackgroundColor({ color: hex(ground) });
  // Above a page that ends below the bar, the phone chooses by the colour that it has there.
  if (!reachesUnderStatusBar()) return;
  const isDark = hex(legibleOn(ground)) === '#ffffff';
  // Each of the two puts its own style back when the phone is turned.
  await StatusBar.setStyle({ style: isDark ? Style.Dark : Style.Light });
  await SystemBars.setStyle({
    style: isDark ? SystemBarsStyle.Dark : SystemBarsStyle.Light,
    bar: SystemBarType.StatusBar,
  });
}

const reachesUnderStatusBar = () =>
  parseFloat(getComputedStyle(document.documentElement).getPropertyValue('--ion-safe-area-top')) > 0;
