/*
 * Checks the text that themeCss builds from a brand's record; nothing is rendered. The first tests
 * look for single declarations in that text: fallbacks, values handed through, custom rules,
 * cleaned values and colours rewritten as hex. The last one reads colours back out of the CSS for
 * a table of sample themes and measures their contrast, so it keeps holding when the exact shades
 * change.
 */
import type { StyleRecord } from '../../core/records/start';
import { contrast, mix, parseColor, type Rgb } from './contrast';
import { themeCss } from './theme';

describe('themeCss', () => {
  it('falls back where the brand says nothing, and leaves out what it does not set', () => {
    // An empty string counts as not set, like a missing field. The element colour falls back to
    // black and its text wish to #fff, which can be read there and so comes out as #ffffff. Sizes
    // that are missing become NaN while they are parsed and have to be dropped before the CSS is
    // joined.
    const css = themeCss({ navBackgroundColor: '#234', elementTextColor: '' });
    expect(css).toContain('--app-next-button-color: #234;');
    expect(css).toContain('--app-element-text-color: #ffffff;');
    expect(css).not.toContain('--app-max-width');
    expect(css).not.toMatch(/undefined|NaN|null/);
  });

  it('takes over what the brand wishes', () => {
    // Each value occurs once in the whole record, so a wish that gets lost can't hide behind
    // another one with the same value. The colours have six lower-case digits because the element
    // colour is parsed and written anew, and only this form comes back unchanged.
    const colors = {
      navBackgroundColor: '#000011',
      navTextColor: '#000012',
      nextButtonColor: '#000013',
      pageBackgroundColor: '#000014',
      mainPageBackgroundColor: '#000015',
      menuBlockBackgroundColor: '#000016',
      infoButtonBackgroundColor: '#000017',
      elementBackgroundColor: '#000018',
      catalogButtonPriceBackgroundColor: '#000019',
      sideMenuBgColor: '#000021',
      sideMenuTextColor: '#000022',
      sideMenuDividerColor: '#000023',
      sideMenuIconColor: '#000024',
    };
    const bottomMenu = {
      background_color: '#000031',
      button_background_color: '#000032',
      button_border_color: '#000033',
      button_text_color: '#000034',
    };
    const sizes = {
      appMaxWidth: 41,
      sideMenuPaddingTopBottom: 42,
      sideMenuLogoPaddingTop: 43,
      sideMenuIconPaddingLeft: 44,
      sideMenuIconPaddingRight: 45,
    };
    const css = themeCss({ ...colors, ...sizes, bottomMenu });
    const wishes = [
      ...Object.values({ ...colors, ...bottomMenu }),
      ...Object.values(sizes).map((size) => `${size}px`),
    ];
    // Filtering for what is missing makes a failure list the lost values. It proves that a value
    // is set somewhere, not that it stands under the right variable.
    expect(wishes.filter((wish) => !css.includes(`: ${wish};`))).toEqual([]);
  });

  it('ends with the rules of the brand, which call the app ".element"', () => {
    const css = themeCss({ customCss: '<style>.element ion-title { color: red }</style>' });
    // The dollar sign demands that nothing follows the brand's rules, so at equal specificity they
    // win over the declarations before them. The style tags have to be gone as well.
    expect(css).toMatch(/\napp-root ion-title { color: red }$/);
  });

  it('keeps a value inside its declaration', () => {
    const css = themeCss({
      navTextColor: 'red;} body {display:none',
      backgroundImage: 'https://a/");} body{color:red',
    });
    // Semicolons, braces and angle brackets are cut out, so the text can't close the declaration
    // or the block. A picture address keeps them, since they are harmless inside a quoted string
    // as long as its inner quote is escaped.
    expect(css).toContain('--app-nav-text-color: red body display:none;');
    expect(css).toContain(String.raw`--app-mainpage-bg-img: url("https://a/\");} body{color:red");`);
  });

  // A half transparent black is laid over the default page of 246, 246, 247: half of that is 123,
  // 123 and 124 after rounding, thus #7b7b7c. What can't be parsed as a colour becomes black.
  it.each([
    ['#1af', '#11aaff'],
    ['#A1B2C3', '#a1b2c3'],
    ['#A1B2C3FF', '#a1b2c3'],
    ['rgb(161, 178, 195)', '#a1b2c3'],
    ['rgba(0, 0, 0, 0.5)', '#7b7b7c'],
    ['tomato', '#ff6347'],
    ['tomato soup', '#000000'],
  ])('writes the element colour %s with six digits', (elementBackgroundColor, expected) =>
    expect(themeCss({ elementBackgroundColor })).toContain(`--app-element-background-color: ${expected};`),
  );

  const themes: Record<string, StyleRecord> = {
    'nothing chosen': {},
    'warm paper': {
      pageBackgroundColor: '#FBF6EF',
      elementBackgroundColor: '#B4492C',
      blackColor: '#2E231D',
    },
    dark: { pageBackgroundColor: '#16181D', elementBackgroundColor: '#2E5BFF', whiteColor: '#F2F4F8' },
    'dark, in other words': {
      pageBackgroundColor: 'rgb(22, 24, 29)',
      elementBackgroundColor: 'rgba(46, 91, 255, 0.9)',
      whiteColor: 'ghostwhite',
    },
    'dark with a light accent': { pageBackgroundColor: '#0B0B0C', elementBackgroundColor: '#FFD60A' },
    'a light accent': { pageBackgroundColor: '#FFFFFF', elementBackgroundColor: '#FFE15A' },
    'an accent like the page': { pageBackgroundColor: '#F6F6F7', elementBackgroundColor: '#F6F6F7' },
    'a strong page': { pageBackgroundColor: '#C8102E', elementBackgroundColor: '#FFFFFF' },
    'a grey page': { pageBackgroundColor: '#808080', elementBackgroundColor: '#777777' },
    'unreadable wishes': { elementBackgroundColor: '#FF9F1C', elementTextColor: '#FFF', blackColor: '#AAA' },
  };

  it.each(Object.keys(themes))('can be read everywhere: %s', (name) => {
    const css = themeCss(themes[name]);
    const color = (variable: string): Rgb => {
      // Takes only values of six digits, the form in which the theme writes the colours it has
      // computed. A missing variable throws with its name instead of failing later in the
      // arithmetic.
      const found = parseColor(new RegExp(`--app-${variable}: (#\\w{6})`).exec(css)?.[1]);
      if (!found) throw new Error(`${variable} is missing`);
      return found;
    };
    // The page can't be read with color(), because the CSS repeats it in the brand's own notation
    // or leaves it out. The fallback has to stay equal to lightPage in the theme.
    const page = parseColor(themes[name]?.pageBackgroundColor) ?? [246, 246, 247];
    const surface = color('surface-color');
    const element = color('element-background-color');
    // The ground of a chosen entry: the theme appends 31 to the element colour as its alpha, and
    // hexadecimal 31 is 49 of 255, about 0.19.
    const chosen = mix(surface, element, 0x31 / 255);
    const pairs: [text: string, ground: Rgb][] = [
      ...['text', 'muted', 'link', 'danger', 'success'].flatMap((text): [string, Rgb][] => [
        [`page-${text}-color`, page],
        [`surface-${text}-color`, surface],
      ]),
      ['surface-text-color', chosen],
      ['surface-muted-color', chosen],
      ['element-text-color', element],
    ];
    // WCAG asks for at least 4.5 to 1 for normal text at level AA. The pairs that remain name the
    // text and the ground that failed.
    const tooFaint = pairs.filter(([text, ground]) => contrast(color(text), ground) < 4.5);
    expect(tooFaint).toEqual([]);
  });
});
