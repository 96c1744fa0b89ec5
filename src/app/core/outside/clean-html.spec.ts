import { cleanHtml, cleanStyledHtml } from './clean-html';

describe('cleanHtml', () => {
  it.each([
    [
      '<b class="order-delivery" style="color: red">Суп</b>',
      '<b class="order-delivery" style="color: red">Суп</b>',
    ],
    [
      '<a class="b" href="https://cafe.ru" target="_blank">Меню</a>',
      '<a class="b outside-link" href="https://cafe.ru" target="_blank">Меню</a>',
    ],
    ['<img src="a.png" onerror="alert(1)">', '<img src="a.png">'],
    ['<iframe srcdoc="<script>alert(1)</script>"></iframe><script>alert(1)</script>Суп', 'Суп'],
    // Nobody but the app asks for anything, a password least of all.
    ['<form action="https://evil.example">Код: <input><button>Войти</button></form>', 'Код: Войти'],
    ['<button><b onclick="alert(1)">Войти</b><button>!</button></button>', '<b>Войти</b>!'],
    ['<textarea>Отзыв</textarea><select>5</select>', 'Отзыв5'],
    ['<style>body { display: none }</style>Суп', 'Суп'],
    [null, ''],
  ])('%s', (html, clean) => {
    expect(cleanHtml(html)).toBe(clean);
  });

  it('keeps buttons that mean something to who shows the text', () => {
    const html =
      '<button class="a booking" type="submit" formaction="//evil.example">Стол <i>у окна</i></button>';
    expect(cleanHtml(html, ['menu', 'booking'])).toBe(
      '<button class="a booking" type="button">Стол <i>у окна</i></button>',
    );
    expect(cleanHtml(html, ['menu'])).toBe('Стол <i>у окна</i>');
    expect(cleanHtml(html)).toBe('Стол <i>у окна</i>');
  });

  it('keeps styles and buttons of a text that stands apart, but nothing that runs or asks', () => {
    const style = '<style>b > i { color: red }</style>';
    const form =
      '<form action="//evil.example"><input><button formaction="//evil.example">Войти</button></form>';
    const code = '<script>alert(1)</script><b onclick="alert(1)">Суп</b>';
    expect(cleanStyledHtml(style + form + code)).toBe(
      `${style}<button type="button">Войти</button><b>Суп</b>`,
    );
  });

  it('keeps styles that draw a picture', () => {
    const html = `<style>i { background: url('data:image/svg+xml,<svg></svg>') }</style>`;
    expect(cleanStyledHtml(html)).toBe(html.replace('<svg></svg>', '\\3c svg>\\3c /svg>'));
  });

  it('keeps all rules of styles in comment signs, and the comments of drawn pictures', () => {
    const rules = (picture: string) =>
      ` b { color: red } i { background: url("data:image/svg+xml,${picture}") } `;
    expect(cleanStyledHtml(`<style><!--${rules('<!-- Чашка --><svg/>')}--></style>`)).toBe(
      `<style>${rules('\\3c !-- Чашка -->\\3c svg/>')}</style>`,
    );
  });

  it.each([
    ['whatsapp://send?phone=79991234567', true],
    ['tg://resolve?domain=cafe', true],
    ['geo:55.7,37.6', true],
    ['the-next-messenger:7', true],
    ['javascript:alert(1)', false],
    ['Java\nScript:alert(1)', false],
    ['vbscript:alert(1)', false],
    [' data:text/html,<script>alert(1)</script>', false],
  ])('a link to %j keeps its address: %s', (address, isKept) => {
    const text = document.createElement('div');
    text.innerHTML = cleanHtml(`<a href="${address}">Мы</a>`);
    expect(text.querySelector('a')?.getAttribute('href')).toBe(isKept ? address : null);
  });

  it('keeps the players of videos, and decides itself what they may do', () => {
    const text = document.createElement('div');
    text.innerHTML = cleanHtml(
      '<p>Рецепт</p><iframe src="//video.example/7" width="560" height="315" allow="camera" onload="alert(1)"></iframe>',
    );
    const player = text.querySelector('iframe');
    expect(player?.src).toBe('https://video.example/7');
    expect(player?.getAttribute('sandbox')).not.toContain('top-navigation');
    expect(player?.getAttribute('allow')).not.toContain('camera');
    expect(player?.getAttribute('style')).toContain('560 / 315');
    expect(player?.hasAttribute('onload')).toBe(false);
  });

  it.each([
    ['width="100%" height="200"', '', /aspect-ratio: 16 \/ 9/],
    ['width="560px" height="315px"', '', /aspect-ratio: 560 \/ 315/],
    ['style="position:absolute;top:0;height:100%"', 'padding:56.25% 0 0 0;position:relative', /absolute/],
    ['style="position:absolute;top:0;height:100%"', 'padding:8px;position:relative', /16 \/ 9/],
    ['style="position:absolute;top:0;height:100%"', 'padding-bottom:56%', /16 \/ 9/],
    ['width="4" height="3"', 'padding-bottom:56%;position:relative', /4 \/ 3/],
  ])('gives a player with %s in a box with "%s" its shape: %s', (player, box, shape) => {
    const text = document.createElement('div');
    text.innerHTML = cleanHtml(
      `<div style="${box}"><iframe src="//video.example/7" ${player}></iframe></div>`,
    );
    expect(text.querySelector('iframe')?.getAttribute('style')).toMatch(shape);
  });
});
