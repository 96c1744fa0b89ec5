import { findContacts } from './find-contacts';
import { localNumber, wholeNumber } from './friend-number';

const seven = '+7 (***) ***-**-**';
const belarus = '+375 (**) ***-**-**';

describe('wholeNumber', () => {
  it.each([
    ['9161234567', '79161234567'],
    ['89161234567', '79161234567'],
    ['+7 916 123-45-67', '79161234567'],
    ['7916123456', null],
    ['8916123456', null],
    ['Анна', null],
    ['59161234567', null],
  ])('in Russia, %s is %s', (text, number) => expect(wholeNumber(text, seven, true)).toBe(number));

  it.each([
    ['7011234567', seven, '77011234567'],
    ['87011234567', seven, '77011234567'],
    ['291234567', belarus, '375291234567'],
    ['375291234', belarus, null],
    ['+375291234567', belarus, '375291234567'],
  ])('elsewhere, %s under %s is %s', (text, mask, number) =>
    expect(wholeNumber(text, mask, false)).toBe(number),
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
