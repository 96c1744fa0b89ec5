import { isOpenable } from './addresses';

describe('isOpenable', () => {
  it.each([
    ['https://cafe.example/menu', true],
    ['/menu.pdf', true],
    ['tg://resolve?domain=cafe', true],
    ['whatsapp://send?phone=79991234567', true],
    [' JavaScript:alert(1)', false],
    ['java\nscript:alert(1)', false],
    ['data:text/html,<script>alert(1)</script>', false],
    ['file:///data/app', false],
    ['https://', false],
  ])('%j: %s', (address, expected) => {
    expect(isOpenable(address)).toBe(expected);
  });
});
