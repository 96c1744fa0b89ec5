import { Maskito, type MaskitoOptions, maskitoTransform } from '@maskito/core';
import { maskedInput } from './masked-input';
import { codeMask, defaultPhoneMask } from './phone-mask';

function field(mask: MaskitoOptions | null) {
  const input = document.createElement('input');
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

describe('the phone field', () => {
  it.each(['9991234567', '89991234567', '79991234567', '+79991234567', '8 (999) 123-45-67'])(
    'takes %s from the browser or the clipboard as a whole number',
    (number) => {
      expect(maskitoTransform(number, maskedInput(defaultPhoneMask)!)).toBe('+7 (999) 123-45-67');

      const input = field(maskedInput(defaultPhoneMask));
      enter(input, number);
      expect(input.value).toBe('+7 (999) 123-45-67');
    },
  );

  it('refuses a first digit that no number begins with', () => {
    const input = field(maskedInput(defaultPhoneMask, { firstDigit: /[^78]/ }));
    enter(input, '9');
    input.setSelectionRange(4, 5);
    enter(input, '8');
    expect(input.value).toBe('+7 (9');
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
