import { addressForPhone, isForFrame, openableAddress } from './addresses';

describe('openableAddress', () => {
  it.each([
    ['https://cafe.example/menu', true],
    ['/menu.pdf', true],
    ['tg://resolve?domain=cafe', true],
    ['whatsapp://send?phone=79991234567', true],
    [' JavaScript:alert(1)', false],
    ['java\nscript:alert(1)', false],
    ['data:text/html,<script>alert(1)</script>', false],
    ['file:///data/app', false],
    ['blob:https://cafe.example/7', false],
    ['https://', false],
  ])('%j: %s', (address, isOpenable) => {
    expect(openableAddress(address)).toBe(isOpenable ? address : undefined);
  });

  it('takes an address without a protocol for what it means', () => {
    expect(openableAddress(' www.cafe.example/menu')).toBe('https://www.cafe.example/menu');
  });
});

describe('addressForPhone', () => {
  it.each([
    ['tel:+7 (495) 123-45-67', 'tel:+7%20(495)%20123-45-67'],
    [
      'https://cafe.example/меню?from=app|menu',
      'https://cafe.example/%D0%BC%D0%B5%D0%BD%D1%8E?from=app%7Cmenu',
    ],
    ['whatsapp://send?text=%2B10%', 'whatsapp://send?text=%2B10%25'],
    ['intent://pay?a=1&b=%20#Intent;scheme=bank;end', 'intent://pay?a=1&b=%20#Intent;scheme=bank;end'],
  ])('%s becomes %s', (address, url) => {
    expect(addressForPhone(address)).toBe(url);
  });
});

describe('isForFrame', () => {
  const phone = new URL('https://localhost/');
  const development = new URL('http://localhost:4200/');

  it.each([
    ['https://bank.example/pay?order=7', phone, true],
    ['http://bank.example/pay', phone, false],
    ['http://localhost/pay', phone, false],
    ['http://localhost:4300/pay', development, true],
    ['http://bank.example/pay', development, false],
    ['javascript:alert(1)', development, false],
    ['data:text/html,<h1>Bank</h1>', phone, false],
    ['/pay', development, false],
  ])('%j: %s', (address, app, expected) => {
    expect(isForFrame(address, app)).toBe(expected);
  });
});
