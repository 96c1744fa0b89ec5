import { sixDigits, themeCss } from './theme';

describe('themeCss', () => {
  it('falls back where the brand says nothing, and leaves out what it does not set', () => {
    const css = themeCss({ navBackgroundColor: '#234', elementTextColor: '' });
    expect(css).toContain('--app-next-button-color: #234;');
    expect(css).toContain('--app-element-text-color: #FFF;');
    expect(css).not.toContain('--app-max-width');
    expect(css).not.toMatch(/undefined|NaN|null/);
  });

  it('ends with the rules of the brand, which call the app ".element"', () => {
    const css = themeCss({ customCss: '<style>.element ion-title { color: red }</style>' });
    expect(css).toMatch(/\napp-root ion-title { color: red }$/);
  });

  it('keeps a value inside its declaration', () => {
    const css = themeCss({
      navTextColor: 'red;} body {display:none',
      backgroundImage: 'https://a/");} body{color:red',
    });
    expect(css).toContain('--app-nav-text-color: red body display:none;');
    expect(css).toContain(String.raw`--app-mainpage-bg-img: url("https://a/\");} body{color:red");`);
  });

  it.each([
    ['#1af', '#11aaff'],
    ['#A1B2C3', '#A1B2C3'],
    ['#A1B2C3FF', '#A1B2C3'],
    ['tomato', '#000000'],
  ])('writes %s with six digits', (color, expected) => expect(sixDigits(color)).toBe(expected));
});
