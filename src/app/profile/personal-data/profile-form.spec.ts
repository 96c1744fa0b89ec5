/*
 * Tests how `ProfileForm` lays the buyer's edits over a record that changes beneath them, and what
 * it would send or object to. The record is one signal behind a stubbed `ProfileStateService`;
 * setting it plays the part of news from the platform. The form rules and the mapping of the
 * record are the real ones, so the tests cover them too.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { BuyerInfo } from '../../core/records/buyer';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { ProfileStateService } from '../profile-state-service';
import { commonProfile, PROFILE_VARIANT } from '../profile-variant';
import { ProfileForm } from './profile-form';

/**
 * Has no birth date, e-mail or children: the tests add what they need.
 */
const anna: BuyerInfo = {
  success: true,
  phone: '79991234567',
  name: 'Анна',
  surname: 'Лисицына',
  city_id: 7,
};

describe('ProfileForm', () => {
  // Shared by all the tests, so `createForm` sets it anew each time.
  const data = signal<BuyerInfo>(anna);

  // The stub has nothing but `data`, which is enough for the payload and the objections but not
  // for `save()`.
  function createForm(settings: Partial<AppSettingsStateService> = {}, buyer: Partial<BuyerInfo> = {}) {
    data.set({ ...anna, ...buyer });
    TestBed.configureTestingModule({
      providers: [
        ProfileForm,
        { provide: AppSettingsStateService, useValue: settings },
        { provide: ProfileStateService, useValue: { data } },
      ],
    });
    return TestBed.inject(ProfileForm);
  }

  it('sends nothing old back: what the buyer has not touched follows the platform', () => {
    const form = createForm();
    form.change({ name: 'Ольга' });
    // The name was edited and stays; the surname and e-mail were not, so they follow the new
    // record.
    data.set({ ...anna, name: 'Аня', surname: 'Волкова', email: 'volkova@example.com' });
    expect(form.getSaveInfoPayload()).toMatchObject({
      name: 'Ольга',
      surname: 'Волкова',
      email: 'volkova@example.com',
      city_id: 7,
    });
  });

  // A time without a zone is cut off. One with a zone stays whole, and an empty date becomes null.
  it.each([
    ['1992-05-17', '1992-05-17'],
    ['1992-05-17 00:00:00', '1992-05-17'],
    ['1992-05-17T00:00:00.000', '1992-05-17'],
    ['1992-05-16T21:00:00Z', '1992-05-16T21:00:00Z'],
    ['1992-05-17T00:00:00+03:00', '1992-05-17T00:00:00+03:00'],
    ['', null],
  ])('sends the birth date "%s" back as %s', (birth_date, sent) =>
    expect(createForm({}, { birth_date }).getSaveInfoPayload()).toMatchObject({ birth_date: sent }),
  );

  it('clears the place of a child who was taken away, and of no other', () => {
    const form = createForm(
      {},
      {
        ...{ child1_name: 'Оля', child1_birth_date: '2017-08-09', child1_gender: 'female' },
        ...{ child2_name: 'Петя', child3_birth_date: '2015-03-01' },
      },
    );
    // The other two move up a place. Nulls have to overwrite Оля's date and gender, or Петя would
    // inherit them, and to empty the third place.
    form.changeChildren(form.info().children.slice(1));
    expect(form.getSaveInfoPayload()).toMatchObject({
      ...{ child1_name: 'Петя', child1_birth_date: null, child1_gender: null },
      ...{ child2_name: null, child2_birth_date: '2015-03-01' },
      ...{ child3_name: null, child3_birth_date: null },
    });
  });

  it('changes the children who are there by now, and sends nothing when they have become too many', () => {
    const named = (...names: string[]) =>
      Object.fromEntries(names.map((name, index) => [`child${index + 1}_name`, name]));
    const form = createForm({}, named('Оля', 'Петя'));
    // Кept as two edits, Оля removed and Ваня added, rather than as a list of two. Петя has to be
    // the very object from `info()`, since edits are found by identity.
    form.changeChildren([form.info().children[1], { name: 'Ваня' }]);

    data.set({ ...anna, ...named('Оля', 'Петя', 'Ася') });
    // Ася, who came meanwhile, stays, and Ваня goes after her.
    expect(form.getSaveInfoPayload()).toMatchObject(named('Петя', 'Ася', 'Ваня'));
    // As after a save whose reply was lost.
    data.set({ ...anna, ...named('Петя', 'Ваня') });
    // Both edits are already in the record, so applying them again changes nothing.
    expect(form.getSaveInfoPayload()).toMatchObject({ ...named('Петя', 'Ваня'), child3_name: null });

    data.set({ ...anna, ...named('Петя', 'Ася', 'Лев', 'Вера') });
    expect(() => form.getSaveInfoPayload()).toThrow();
    // Four in the record and Ваня make five. The list still shows them all, so that the buyer can
    // choose whom to remove.
    expect(form.info().children).toHaveLength(5);
  });

  it('lists a child once, however often the buyer adds it', () => {
    const form = createForm({}, { child1_name: 'Оля' });
    const shown = form.info().children;
    // A new object counts as an addition, but its fields match the child who is there.
    form.changeChildren([...shown, { name: 'Оля' }]);
    expect(form.info().children).toEqual(shown);
    // The field shows its own list until it gets another one.
    expect(form.info().children).not.toBe(shown);
  });

  it('takes a missing birth date once, where the brand wants it', () => {
    const settings = { form_birth_date_enabled: true, form_birth_date_required: true };
    // Has to come before `createForm`, which instantiates the form.
    TestBed.overrideProvider(PROFILE_VARIANT, {
      useValue: { ...commonProfile, takesMissingBirthDate: true },
    });
    const form = createForm(settings);
    expect(form.objection()).toBe('profile.formValid.requiredFieldsMessage');
    expect(form.canChangeBirthDate()).toBe(true);
    form.change({ birthDate: '1992-05-17' });
    // `info()` includes the edit, so the date is no longer missing even before a save.
    expect(form.canChangeBirthDate()).toBe(false);
    expect(form.objection()).toBeUndefined();
  });

  it('asks for nothing that there is no field for', () => {
    const settings = { form_birth_date_enabled: true, form_birth_date_required: true };
    expect(createForm(settings, { can_change_birth_date: false }).objection()).toBeUndefined();
    // A test module can't be configured again once something was injected from it.
    TestBed.resetTestingModule();
    const form = createForm(settings, { can_change_birth_date: true });
    expect(form.objection()).toBe('profile.formValid.requiredFieldsMessage');

    TestBed.resetTestingModule();
    const receipts = { form_electronic_receipt_enabled: true, form_email_enabled: false };
    const agreed = { is_agreed_receive_electronic_receipt: true };
    expect(createForm(receipts, agreed).objection()).toBeUndefined();
    TestBed.resetTestingModule();
    // With the e-mail field off, even a malformed address is no reason to object.
    expect(createForm(receipts, { email: 'anna@' }).objection()).toBeUndefined();
  });
});
