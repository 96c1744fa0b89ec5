import { Maskito, type MaskitoOptions, maskitoTransform } from '@maskito/core';
import { maskedInput } from './masked-input';
import { codeMask, defaultPhoneMask } from './phone-mask';

function field(mask: MaskitoOptions | null, value = '') {
  const input = document.createElement('input');
  input.value = value;
  document.body.append(input);
  new Maskito(input, mask!);
  input.focus();
  return input;
}

/** Types or pastes at the caret, as a browser does. */
function enter(input: HTMLInputElement, data: string) {
  const event = { data, inputType: 'insertText', bubbles: true, cancelable: true };
  if (!input.dispatchEvent(new InputEvent('beforeinput', event))) return;
  input.setRangeText(data, input.selectionStart!, input.selectionEnd!, 'end');
  input.dispatchEvent(new InputEvent('input', event));
}

function eraseBeforeCaret(input: HTMLInputElement) {
  const event = { inputType: 'deleteContentBackward', bubbles: true, cancelable: true };
  if (!input.dispatchEvent(new InputEvent('beforeinput', event))) return;
  input.setRangeText('', input.selectionStart! - 1, input.selectionStart!, 'end');
  input.dispatchEvent(new InputEvent('input', event));
}

/** As a browser does with a number that it knows. */
function fillIn(input: HTMLInputElement, value: string) {
  input.value = value;
  input.dispatchEvent(new Event('input', { bubbles: true }));
}

describe('the phone field', () => {
  const masks = { RU: defaultPhoneMask, KZ: defaultPhoneMask, BY: '+375 (**) ***-**-**' };

  it.each([
    ['RU', '9991234567', '+7 (999) 123-45-67'],
    ['RU', '89991234567', '+7 (999) 123-45-67'],
    ['RU', '79991234567', '+7 (999) 123-45-67'],
    ['RU', '+79991234567', '+7 (999) 123-45-67'],
    ['RU', '8 (999) 123-45-67', '+7 (999) 123-45-67'],
    ['RU', '+8 999 123-45-67', '+7 (999) 123-45-67'],
    ['RU', '0079991234567', '+7 (999) 123-45-67'],
    ['KZ', '87011234567', '+7 (701) 123-45-67'],
    ['BY', '80297654321', '+375 (29) 765-43-21'],
    ['BY', '8 (029) 765-43-21', '+375 (29) 765-43-21'],
    ['BY', '375297654321', '+375 (29) 765-43-21'],
    ['BY', '+375 (029) 765-43-21', '+375 (29) 765-43-21'],
  ] as const)('in %s takes %s from the browser or the clipboard as %s', (country, number, whole) => {
    const mask = maskedInput(masks[country], { country })!;
    expect(maskitoTransform(number, mask)).toBe(whole);

    const input = field(mask);
    enter(input, number);
    expect(input.value).toBe(whole);
  });

  it.each([
    ['RU', '+375 29 765-43-21', '+7 (91'],
    ['RU', '+7 701 123-45-67', '+7 (91'],
    ['RU', '+1 202 555-01-23', '+7 (91'],
    ['BY', '+7 999 123-45-67', '+375 (91'],
    ['BY', '+998907654321', '+375 (91'],
  ] as const)('in %s stays as it was when %s comes from another country', (country, number, before) => {
    const input = field(maskedInput(masks[country], { country }));
    enter(input, '91');
    enter(input, number);
    expect(input.value).toBe(before);
    input.select();
    enter(input, number);
    expect(input.value).toBe(before);
    fillIn(input, number);
    expect(input.value).toBe(before);
  });

  it.each([
    ['RU', '89991234567', '+7 (999) 123-45-67'],
    ['KZ', '87011234567', '+7 (701) 123-45-67'],
    ['BY', '80297654321', '+375 (29) 765-43-21'],
  ] as const)('in %s can be typed as %s', (country, digits, whole) => {
    const input = field(maskedInput(masks[country], { country }));
    [...digits].forEach((digit) => enter(input, digit));
    expect(input.value).toBe(whole);
  });

  it.each([false, true])('keeps the number that it has opened with, too (guide: %s)', (guide) => {
    const input = field(maskedInput(defaultPhoneMask, { country: 'RU', guide }), '+7 (999) 123-45-67');
    fillIn(input, '+375297654321');
    expect(input.value).toBe('+7 (999) 123-45-67');
  });

  it('refuses a first digit that no number begins with', () => {
    const input = field(maskedInput(defaultPhoneMask, { country: 'RU' }));
    enter(input, '9');
    input.setSelectionRange(4, 5);
    enter(input, '8');
    expect(input.value).toBe('+7 (9');
  });

  it('keeps all other digits when the first one is corrected', () => {
    const input = field(maskedInput(defaultPhoneMask, { country: 'RU' }));
    enter(input, '4871234567');
    input.setSelectionRange(5, 5);
    eraseBeforeCaret(input);
    expect(input.value).toBe('+7 (871) 234-56-7');
    enter(input, '9');
    expect(input.value).toBe('+7 (987) 123-45-67');
  });

  it.each([
    ['+7 (***) ***-**-**', '7011234567', '+7 (701) 123-45-67'],
    ['+375 (**) ***-**-**', '331234567', '+375 (33) 123-45-67'],
  ])('knows that numbers in the form of %s may begin like their code', (mask, number, whole) => {
    expect(maskitoTransform(number, maskedInput(mask)!)).toBe(whole);
    for (const guide of [false, true]) {
      const input = field(maskedInput(mask, { guide }));
      [...number].forEach((digit) => enter(input, digit));
      expect(input.value).toBe(whole);
      for (const pasted of [number, whole]) {
        input.select();
        enter(input, pasted);
        expect(input.value).toBe(whole);
      }
    }
  });

  it('keeps the caret where a digit of a complete number is replaced', () => {
    const input = field(maskedInput(defaultPhoneMask));
    enter(input, '9991234567');
    input.setSelectionRange(4, 5);
    enter(input, '5');
    expect([input.value, input.selectionStart]).toEqual(['+7 (599) 123-45-67', 5]);
  });

  it('shapes nothing without a mask', () => {
    expect(maskedInput('')).toBeNull();
  });
});

it('shows the missing digits of a confirmation code only while the field is in use', () => {
  const input = field(maskedInput(codeMask(4), { guide: true }));
  expect(input.value).toBe('_ _ _ _');
  [...'12x3'].forEach((sign) => enter(input, sign));
  expect(input.value).toBe('1 2 3 _');
  input.blur();
  expect(input.value).toBe('1 2 3');
});
