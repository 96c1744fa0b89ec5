/*
 * Checks in tables how a typed number gets its country code or is refused, how it is shown again,
 * and how contacts are found and ordered.
 */
import { findContacts } from './find-contacts';
import { localNumber, wholeNumber } from './friend-number';

const seven = '+7 (***) ***-**-**';
const belarus = '+375 (**) ***-**-**';
/**
 * The empty mask leads to the branch that merely counts digits: 9989076543 has ten and is refused,
 * 998907654321 has twelve and passes.
 */
const masks = { RU: seven, KZ: seven, BY: belarus, UZ: '' };

describe('wholeNumber', () => {
  it.each([
    ['RU', '9161234567', '79161234567'],
    ['RU', '89161234567', '79161234567'],
    ['RU', '+7 916 123-45-67', '79161234567'],
    ['RU', '7916123456', null],
    ['RU', '8916123456', null],
    ['RU', 'Анна', null],
    ['RU', '59161234567', null],
    ['RU', '+4512345678', null],
    ['KZ', '7011234567', '77011234567'],
    ['KZ', '87011234567', '77011234567'],
    ['BY', '291234567', '375291234567'],
    ['BY', '375291234', null],
    ['BY', '+375291234567', '375291234567'],
    ['BY', '802912345', null],
    ['BY', '80291234567', '375291234567'],
    ['BY', '8 (029) 123-45-67', '375291234567'],
    ['BY', '79161234567', null],
    ['UZ', '9989076543', null],
    ['UZ', '+998 90 765-43-21', '998907654321'],
  ] as const)('in %s, %s is %s', (country, text, number) =>
    expect(wholeNumber(text, masks[country], country)).toBe(number),
  );

  it('is shown without the 7 only where that is the country code', () => {
    expect(localNumber('79167234567', seven)).toBe('9167234567');
    expect(localNumber('375297234567', belarus)).toBe('375297234567');
  });
});

describe('findContacts', () => {
  const contacts = ['Лена', 'Алексей', 'Саша Лебедев'].map((name, index) => ({
    name,
    phone: `7916${index}00`,
  }));

  // The contacts are handed over in reverse, so the expected order can only come from sorting:
  // "ле" stands at 0 in the first name, at 1 in the second and at 5 in the third. An empty text
  // and "+7" must return the list as it came.
  it.each([
    ['', ['Лена', 'Алексей', 'Саша Лебедев']],
    ['61', ['Алексей']],
    ['ЛЕ', ['Лена', 'Алексей', 'Саша Лебедев']],
    ['ле', ['Лена', 'Алексей', 'Саша Лебедев']],
    ['са', ['Саша Лебедев']],
    ['+7', ['Лена', 'Алексей', 'Саша Лебедев']],
  ])('by "%s"', (text, names) =>
    expect(findContacts(contacts.toReversed(), text).map(({ name }) => name)).toEqual(
      text && !text.startsWith('+') ? names : names.toReversed(),
    ),
  );
});
