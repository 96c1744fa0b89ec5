/*
 * Replaces both status bar plugins with mocks and checks which colour and style they receive for a
 * given title bar. The height that the page reads is set as a CSS property on the root element.
 */
import { SystemBars } from '@capacitor/core';
import { StatusBar } from '@capacitor/status-bar';
import { matchStatusBar } from './status-bar';

vi.mock('@capacitor/core', async (original) => ({
  ...(await original<object>()),
  SystemBars: { setStyle: vi.fn() },
}));
vi.mock('@capacitor/status-bar', async (original) => ({
  ...(await original<object>()),
  StatusBar: { setBackgroundColor: vi.fn(), setStyle: vi.fn() },
}));

describe('matchStatusBar', () => {
  const heightOfBar = '--ion-safe-area-top';
  // The root element is shared by all cases, so the height would carry over.
  afterEach(() => document.documentElement.style.removeProperty(heightOfBar));

  // The last two rows are the same colour, as b1, 47 and 2b are 177, 71 and 43. Only the height of
  // 0px leaves the style unset.
  it.each([
    ['#fbf6ef', '48px', ['LIGHT']],
    ['rgb(177, 71, 43)', '48px', ['DARK']],
    // The phone knows best what lies under a bar that the page doesn't reach.
    ['#b1472b', '0px', []],
  ])('title bar %s, %s of it under the status bar: %j', async (color, height, styles) => {
    vi.clearAllMocks();
    document.documentElement.style.setProperty(heightOfBar, height);
    await matchStatusBar(color);
    // The phone takes digits only.
    expect(StatusBar.setBackgroundColor).toHaveBeenCalledWith({ color: expect.stringMatching(/^#\w{6}$/) });
    // Both plugins must get the same styles, or none.
    for (const bar of [StatusBar, SystemBars]) {
      expect(vi.mocked(bar.setStyle).mock.calls.map(([{ style }]) => style)).toEqual(styles);
    }
  });
});
