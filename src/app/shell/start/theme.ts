import { cssUrl } from '../../core/outside/addresses';
import { StyleRecord } from '../../core/records/start';
import { cssFor } from '../../core/styling/inline-css-component-base';
import { hex, isNight, legibleOn, legibleShade, mix, parseColor, type Rgb } from './contrast';

/** The brand's theme as CSS: the variables that every screen reads, followed by the brand's own rules. */
export function themeCss(style: StyleRecord): string {
  const page = parseColor(style.pageBackgroundColor) ?? lightPage;
  const element = parseColor(style.elementBackgroundColor, page) ?? black;
  const declarations = Object.entries({
    ...themeVariables(style, element),
    ...textColors(style, page, element),
  })
    .filter(([, value]) => value !== undefined && value !== null && value !== '')
    .map(([name, value]) => `--app-${name}: ${declarationValue(value)};`);
  const scheme = isNight(page) ? 'dark' : 'light';
  return `app-root {\ncolor-scheme: ${scheme};\n${declarations.join('\n')}\n}\n${cssFor('app-root', style.customCss)}`;
}

function themeVariables(style: StyleRecord, element: Rgb): Record<string, string | number | undefined> {
  const bottomMenu = style.bottomMenu ?? {};
  const iconSize = parseInt(String(bottomMenu.icon_size ?? ''), 10);
  return {
    'max-width': px(style.appMaxWidth),
    'nav-background-color': style.navBackgroundColor,
    'next-button-color': style.nextButtonColor || style.navBackgroundColor,
    'leftmenu-background-color': style.sideMenuBgColor,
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
    'bottommenu-icon-size': px(iconSize + 2),
    'bottommenu-icon-size-font': px(iconSize - 2),
    'bottommenu-icon-padding-top': px(bottomMenu.icon_padding),
    'bottommenu-text-size': px(bottomMenu.text_size),
    'bottommenu-selected-background-color': bottomMenu.button_background_color,
    'bottommenu-selected-border-color': bottomMenu.button_border_color,
    'opacited-element-background-color': `${hex(element)}31`,
    'element-background-color': hex(element),
    'element-tapped-background-color': hex(tapped(element)),
    'mainpage-background-color': style.mainPageBackgroundColor,
    'mainpage-info-background-color': style.infoButtonBackgroundColor,
    'mainpage-bg-img': picture(style.backgroundImage),
    'catalog-button-price-background-color': style.catalogButtonPriceBackgroundColor || hex(element),
    'page-background-color': style.pageBackgroundColor,
    'menu-block-background-color': style.menuBlockBackgroundColor,
  };
}

const black: Rgb = [0, 0, 0];
const white: Rgb = [255, 255, 255];
const lightPage: Rgb = [246, 246, 247];
const danger: Rgb = [201, 48, 44];
const success: Rgb = [43, 122, 68];

/**
 * The colours of texts, each named for what it lies on, with a contrast of at least 4.5. The brand's own choice holds
 * where it can be read; in the title bar and the menus it holds in any case.
 *
 * Surfaces are the cards, sheets and dialogs over a page: white, or in a dark theme a little lighter than the page.
 */
function textColors(style: StyleRecord, page: Rgb, element: Rgb): Record<string, string> {
  const own = [parseColor(style.blackColor), parseColor(style.whiteColor)];
  const textOn = (ground: string | undefined, wish?: string) =>
    hex(legibleOn(parseColor(ground, page) ?? white, parseColor(wish), ...own));

  const surface = isNight(page) ? mix(page, white, 0.08) : white;
  const grounds = { page, surface, mainpage: parseColor(style.mainPageBackgroundColor, page) ?? page };
  const onGrounds = Object.entries(grounds).flatMap(([name, ground]) => {
    const text = legibleOn(ground, ...own);
    // Texts also lie on what is pressed or still empty, and in the dark on cards.
    const shades = [ground, mix(ground, text, 0.08)];
    const chosen = mix(ground, element, 0.19);
    return [
      [`${name}-text-color`, hex(text)],
      [`${name}-text-rgb`, text.join(', ')],
      [`${name}-muted-color`, hex(legibleShade(mix(text, ground, 0.4), text, [...shades, chosen]))],
      [`${name}-link-color`, hex(legibleShade(element, text, shades))],
      [`${name}-danger-color`, hex(legibleShade(danger, text, shades))],
      [`${name}-success-color`, hex(legibleShade(success, text, shades))],
    ] as const;
  });

  const navText = style.navTextColor || textOn(style.navBackgroundColor);
  return {
    ...Object.fromEntries(onGrounds),
    'surface-color': hex(surface),
    // The icons of the side menu, where they stand on a card.
    'surface-icon-color': hex(
      legibleShade(parseColor(style.sideMenuIconColor) ?? element, legibleOn(surface, ...own), [surface]),
    ),
    'surface-rgb': surface.join(', '),
    'element-text-color': textOn(hex(element), style.elementTextColor || '#fff'),
    'mainpage-info-text-color': textOn(style.infoButtonBackgroundColor, style.elementTextColor),
    'nav-text-color': navText,
    // The names of the categories lie on the title bar's colours, turned round.
    'catalog-slider-text-color': textOn(navText, style.catalogSliderTextColor || style.navBackgroundColor),
    'catalog-button-price-text-color': textOn(
      style.catalogButtonPriceBackgroundColor || hex(element),
      style.elementTextColor,
    ),
    'leftmenu-text-color': style.sideMenuTextColor || textOn(style.sideMenuBgColor),
    'bottommenu-text-color':
      style.bottomMenu?.button_text_color || textOn(style.bottomMenu?.background_color),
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

function tapped(color: Rgb): Rgb {
  const [red, green, blue] = color.map((part) => Math.round(part > 20 ? part * 0.92 : part + 5.1));
  return [red, green, blue];
}
