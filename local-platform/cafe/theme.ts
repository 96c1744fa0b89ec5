/*
 * Turns a brand's few colours into the long style record of the app. `theme` builds a new record
 * on each call from the origin and the brand alone, and keeps no state. The fixed palette next to
 * it plays no part in that: it serves whatever must look the same under any brand.
 */
import type { StyleRecord } from '../../src/app/core/records/start.ts';
import { storedPicture } from '../pictures/store.ts';
import type { CafeBrand } from './brands.ts';

/** The colours of the café's pictures, whatever brand it bears. */
export const colors = {
  milk: '#FFFFFF',
  oat: '#F1E7DA',
  clay: '#B4492C',
  coffee: '#2E231D',
  pine: '#3E5C4B',
  ash: '#7C6E64',
};

/** The theme that a brand would set up on the platform. */
export function theme(origin: string, brand: CafeBrand): StyleRecord {
  // Ink and page trade places in a dark brand: the page colour then serves as `blackColor` and the
  // ink as `whiteColor`. In a light one the ink is the black and the surface the white.
  const { accent, ink, isDark, line, onAccent, page, surface } = brand;
  // The brand's id is part of the picture's path, so renaming an id changes which logo is asked
  // for.
  const logo = storedPicture(origin, `logos/${brand.id}`);
  return {
    appMaxWidth: 480,
    mainColor: accent,
    blackColor: isDark ? page : ink,
    whiteColor: isDark ? ink : surface,
    pageBgColor: page,
    blockBgColor: surface,
    elementBackgroundColor: accent,
    elementTextColor: onAccent,
    navBackgroundColor: page,
    navTextColor: ink,
    nextButtonColor: accent,
    mainPageBackgroundColor: page,
    pageBackgroundColor: page,
    menuBlockBackgroundColor: surface,
    infoButtonBackgroundColor: ink,
    catalogSliderTextColor: ink,
    catalogButtonPriceBackgroundColor: accent,
    mainMenuButtonsOpacity: 1,
    contentImageRateArticle: 1.6,
    contentImageRateProduct: 1.25,
    blockBalanceHorizontalMargin: 16,
    blockBalanceVerticalMargin: 8,
    notBalanceBlockHorizontalMargin: 16,
    notBalanceBlockVerticalMargin: 8,
    sideMenuLogoImage: logo,
    sideMenuLogoImageResized: logo,
    sideMenuLogoPaddingTop: 24,
    sideMenuBgColor: surface,
    sideMenuTextColor: ink,
    sideMenuIconColor: brand.icons,
    sideMenuVerticalAlign: 'top',
    sideMenuPaddingTopBottom: 14,
    sideMenuIconPaddingLeft: 20,
    sideMenuIconPaddingRight: 16,
    sideMenuDividerColor: line,
    sideMenuShowDivider: false,
    sideMenuShowDevelopedBy: false,
    bottomMenu: {
      background_color: surface,
      button_text_color: ink,
      button_background_color: surface,
      button_border_color: accent,
      icon_size: 24,
      icon_padding: 4,
      text_size: 11,
    },
  };
}
