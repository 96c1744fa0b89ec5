/*
 * Renders a small host component through the phone pipe over a fake store, and checks the text for
 * several states of the chosen country. The tests start with `show`, which puts the stored text in
 * place, renders once and waits for the store's answer. Those that then change a signal or choose
 * a country await `whenStable` before they read the text again.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { StorageService } from '../storage/storage-service';
import { PhoneCountryService } from './phone-country-service';
import { PhonePipe } from './phone-pipe';

const russia = { code: 'RU', name: 'Россия', phone_code: '7', mask: '+7 (***) ***-**-**' };

@Component({ imports: [PhonePipe], template: '{{ phone() | phone: asTyped() }}' })
class Profile {
  phone = signal<unknown>('79991234567');
  asTyped = signal(false);
}

async function show(stored: string | null) {
  const storage = { get: async () => ({ value: stored }), set: async () => {} };
  TestBed.configureTestingModule({ providers: [{ provide: StorageService, useValue: storage }] });
  const profile = TestBed.createComponent(Profile);
  profile.detectChanges();
  const first = profile.nativeElement.textContent;
  // The country arrives through promises, so one timer turn lets them settle before `whenStable`
  // waits for the render they cause. `first` is read earlier, while the country is still
  // undefined.
  await new Promise((done) => setTimeout(done));
  await profile.whenStable();
  return { first, profile, text: () => profile.nativeElement.textContent };
}

it('shows a number in the form of the stored country, and nothing before that is known', async () => {
  const { first, text } = await show(JSON.stringify(russia));
  expect(first).toBe('');
  expect(text()).toBe('+7(999)123-45-67');
});

it('follows another choice of the country', async () => {
  const { profile, text } = await show(JSON.stringify(russia));
  TestBed.inject(PhoneCountryService).choose({ ...russia, mask: '' });
  await profile.whenStable();
  expect(text()).toBe('+79991234567');
});

it.each([null, 'no JSON'])('leaves the number alone when the stored country is %s', async (stored) => {
  expect((await show(stored)).text()).toBe('79991234567');
});

// A stored "null" parses to no country, and then the default mask applies, which equals the one of
// `russia`.
it.each([russia, null])('shows a number as it was typed, in the form of %o', async (country) => {
  const { text, profile } = await show(JSON.stringify(country));
  profile.componentInstance.asTyped.set(true);
  await profile.whenStable();
  expect(text()).toBe('+7 (999) 123-45-67');
  // Twelve digits do not fit the ten slots behind "+7", so only a plus is put before them.
  profile.componentInstance.phone.set('375291234567');
  await profile.whenStable();
  expect(text()).toBe('+375291234567');
});

it('gives a number no form of another country when its own has none', async () => {
  // An empty mask counts as the country's own answer; the default mask steps in only when no
  // country is chosen.
  const { text, profile } = await show(JSON.stringify({ ...russia, code: 'AM', mask: '' }));
  profile.componentInstance.asTyped.set(true);
  profile.componentInstance.phone.set('37491234567');
  await profile.whenStable();
  expect(text()).toBe('+37491234567');
});

it('leaves short texts alone', async () => {
  const { profile, text } = await show(JSON.stringify(russia));
  profile.componentInstance.phone.set('4567');
  await profile.whenStable();
  expect(text()).toBe('4567');
});
