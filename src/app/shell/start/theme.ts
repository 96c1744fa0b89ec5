import { cssUrl } from '../../core/outside/addresses';
import { StyleRecord } from '../../core/records/start';
import { cssFor } from '../../core/styling/inline-css-component-base';

/** The brand's theme as CSS: the variables that every screen reads, followed by the brand's own rules. */
export function themeCss(style: StyleRecord): string {
  const declarations = Object.entries(themeVariables(style))
    .filter(([, value]) => value !== undefined && value !== null && value !== '')
    .map(([name, value]) => `--app-${name}: ${declarationValue(value)};`);
  return `app-root {\n${declarations.join('\n')}\n}\n${cssFor('app-root', style.customCss)}`;
}

function themeVariables(style: StyleRecord): Record<string, string | number | undefined> {
  const bottomMenu = style.bottomMenu ?? {};
  const iconSize = parseInt(String(bottomMenu.icon_size ?? ''), 10);
  const element = sixDigits(style.elementBackgroundColor ?? '#000');
  return {
    'max-width': px(style.appMaxWidth),
    'nav-background-color': style.navBackgroundColor,
    'nav-text-color': style.navTextColor,
    'next-button-color': style.nextButtonColor || style.navBackgroundColor,
    'leftmenu-background-color': style.sideMenuBgColor,
    'leftmenu-text-color': style.sideMenuTextColor,
    'leftmenu-vertical-align': style.sideMenuVerticalAlign,
    'leftmenu-item-padding-top-bottom': px(style.sideMenuPaddingTopBottom),
    'leftmenu-item-padding-left': px(style.sideMenuIconPaddingLeft),
    'leftmenu-item-padding-right': px(style.sideMenuIconPaddingRight),
    'leftmenu-divider-color': style.sideMenuDividerColor,
    'leftmenu-icon-color': style.sideMenuIconColor,
    'leftmenu-icon-padding-left': px(style.sideMenuIconPaddingLeft),
    'leftmenu-icon-padding-right': px(style.sideMenuIconPaddingRight),
    'leftmenu-logo-padding-top': px(style.sideMenuLogoPaddingTop),
    'leftmenu-logo-image': picture(style.sideMenuLogoImageResized),
    'bottommenu-background-color': bottomMenu.background_color,
    'bottommenu-text-color': bottomMenu.button_text_color,
    'bottommenu-icon-size': px(iconSize + 2),
    'bottommenu-icon-size-font': px(iconSize - 2),
    'bottommenu-icon-padding-top': px(bottomMenu.icon_padding),
    'bottommenu-text-size': px(bottomMenu.text_size),
    'bottommenu-selected-background-color': bottomMenu.button_background_color,
    'bottommenu-selected-border-color': bottomMenu.button_border_color,
    'opacited-element-background-color': `${element}31`,
    'element-background-color': element,
    'element-tapped-background-color': darker(element, 0.02),
    'element-text-color': style.elementTextColor || '#FFF',
    'mainpage-background-color': style.mainPageBackgroundColor,
    'mainpage-info-background-color': style.infoButtonBackgroundColor,
    'mainpage-bg-img': picture(style.backgroundImage),
    'catalog-slider-text-color': style.catalogSliderTextColor,
    'catalog-button-price-background-color': style.catalogButtonPriceBackgroundColor,
    'page-background-color': style.pageBackgroundColor,
    'menu-block-background-color': style.menuBlockBackgroundColor,
  };
}

const px = (value: unknown) => {
  const size = parseFloat(String(value ?? ''));
  return Number.isFinite(size) ? `${size}px` : undefined;
};

const picture = (address: string | undefined) => (address ? cssUrl(address) : undefined);

/** A value from the server ends where its declaration ends; picture addresses are quoted already. */
const declarationValue = (value: unknown) =>
  String(value).startsWith('url("') ? String(value) : String(value).replace(/[;{}<>]/g, '');

/** "#1af" as "#11aaff", so that the digits of an opacity can follow. Anything else is taken as black. */
export function sixDigits(color: string): string {
  const short = /^#([\da-f])([\da-f])([\da-f])$/i.exec(color);
  if (short)
    return `#${short
      .slice(1)
      .map((digit) => digit + digit)
      .join('')}`;
  return /^#[\da-f]{6}/i.test(color) ? color.slice(0, 7) : '#000000';
}

function darker(color: string, share: number): string {
  const parts = [1, 3, 5].map((start) => parseInt(color.slice(start, start + 2), 16));
  const moved = parts.map((part) => Math.round(part > 20 ? part * (1 - share * 4) : part + 255 * share));
  return `#${moved.map((part) => part.toString(16).padStart(2, '0')).join('')}`;
}
