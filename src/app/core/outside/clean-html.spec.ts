import { cleanHtml } from './clean-html';

describe('cleanHtml', () => {
  it.each([
    [
      '<b class="order-delivery" style="color: red">Суп</b>',
      '<b class="order-delivery" style="color: red">Суп</b>',
    ],
    [
      '<a href="https://cafe.ru" target="_blank">Меню</a>',
      '<a href="https://cafe.ru" target="_blank">Меню</a>',
    ],
    ['<img src="a.png" onerror="alert(1)">', '<img src="a.png">'],
    ['<iframe src="https://evil.example"></iframe><script>alert(1)</script>Суп', 'Суп'],
    // Nobody but the app asks for anything, a password least of all.
    ['<form action="https://evil.example">Код: <input><button>Войти</button></form>', 'Код: Войти'],
    ['<textarea>Отзыв</textarea><select>5</select>', 'Отзыв5'],
    ['<style>body { display: none }</style>Суп', 'Суп'],
    [null, ''],
  ])('%s', (html, clean) => {
    expect(cleanHtml(html)).toBe(clean);
  });
});
