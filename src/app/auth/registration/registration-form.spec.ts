/*
 * Checks RegistrationForm against settings given as plain objects. The first two tests look at
 * objection(): which combination of shown and required makes a field necessary, and how the e-mail
 * is judged with and without receipts. The last one looks at request() and the places the children
 * take in it. BuyerFormRules is not replaced, so its judgement is tested along with the form.
 */
import type { WritableSignal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { ChildInfo } from '../../core/buyer/profile-common-service';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { RegistrationForm } from './registration-form';

/**
 * The settings have to be complete at this point, because the form reads them while it is being
 * created. What is left out is undefined and counts as switched off.
 */
function createForm(settings: Partial<AppSettingsStateService>) {
  TestBed.configureTestingModule({
    providers: [RegistrationForm, { provide: AppSettingsStateService, useValue: settings }],
  });
  return TestBed.inject(RegistrationForm);
}

const petya: ChildInfo = { name: 'Петя', birthDate: '2015-03-01', gender: 'male' };
const olya: ChildInfo = { name: 'Оля', birthDate: '2017-08-09', gender: 'female' };

describe('RegistrationForm', () => {
  it.each<[string, Partial<AppSettingsStateService>, Partial<AppSettingsStateService>]>([
    ['name', { form_name_enabled: true }, { form_name_required: true }],
    ['surname', { form_surname_enabled: true }, { form_surname_required: true }],
    ['birthDate', { form_birth_date_enabled: true }, { form_birth_date_required: true }],
    ['gender', { form_gender_enabled: true }, { form_gender_required: true }],
    ['email', { form_email_enabled: true }, { form_email_required: true }],
    ['city', { formCityEnabled: true }, { formCityRequired: true }],
    ['children', { form_children_enabled: true }, { form_children_required: true }],
  ])('needs the field "%s" where it is shown and required', (field, shown, required) => {
    // Builds a fresh form for these settings, fills in the given answers and returns the
    // objection.
    const objectionTo = (settings: Partial<AppSettingsStateService>, answers = {}) => {
      // One test calls this four times, and a testing module that has already given out a service
      // can't be configured again without a reset.
      TestBed.resetTestingModule();
      const form = createForm(settings);
      for (const [name, answer] of Object.entries(answers)) {
        // The row's field name is also the name of the signal. The cast lets one line set signals
        // of different types.
        (form[name as 'name'] as WritableSignal<unknown>).set(answer);
      }
      return form.objection();
    };
    // An e-mail has to look like one and the children have to be a list. For the others being
    // filled is enough, so even city and gender take "Анна" here.
    const answer = { email: 'anna@example.com', children: [petya] }[field] ?? 'Анна';
    // Required but not shown: the guest could not fill it in, so there is no objection.
    expect(objectionTo(required)).toBeUndefined();
    expect(objectionTo(shown)).toBeUndefined();
    expect(objectionTo({ ...shown, ...required })).toBe('modal.registration.error.requiredFields');
    expect(objectionTo({ ...shown, ...required }, { [field]: answer })).toBeUndefined();
  });

  // Spaces around a good address do no harm, but a lone space is an invalid address and not an
  // empty one. An empty address is fine until receipts are wanted.
  it.each([
    ['', false, undefined],
    [' Anna@Example.com ', true, undefined],
    ['anna@', false, 'modal.registration.error.invalidEmail'],
    [' ', false, 'modal.registration.error.invalidEmail'],
    ['', true, 'modal.registration.error.invalidBillsEmail'],
  ])('judges the e-mail "%s" with receipts %s', (email, isElectronicReceipt, objection) => {
    const form = createForm({ form_email_enabled: true, form_electronic_receipt_enabled: true });
    form.email.set(email);
    form.isElectronicReceipt.set(isElectronicReceipt);
    expect(form.objection()).toBe(objection);
  });

  // No setting is on here, which shows that request() passes on the answers without asking whether
  // their fields are shown.
  it('sends everything the guest has told, and the children in their order', () => {
    const form = createForm({});
    form.name.set('Анна');
    form.surname.set('Лисицына');
    form.birthDate.set('1992-05-17');
    form.gender.set('female');
    form.email.set('anna@example.com');
    form.city.set(2);
    form.referralCode.set('ФЕНЕК-1');
    form.isElectronicReceipt.set(true);
    // Four children, as many as the request has places for. They are not sorted by age: Оля, born
    // in 2017, stays ahead of Петя, born in 2015.
    form.children.set([olya, petya, { ...olya, name: 'Ася' }, { ...petya, name: 'Илья' }]);
    expect(form.request('79991234567', '1234')).toEqual({
      phone: '79991234567',
      code: '1234',
      ...{ name: 'Анна', surname: 'Лисицына', birthDate: '1992-05-17', gender: 'female' },
      ...{ email: 'anna@example.com', isElectronicReceipt: true, cityId: 2, referralCode: 'ФЕНЕК-1' },
      ...{ firstChildName: 'Оля', firstChildBirthDate: '2017-08-09', firstChildGender: 'female' },
      ...{ secondChildName: 'Петя', secondChildBirthDate: '2015-03-01', secondChildGender: 'male' },
      ...{ thirdChildName: 'Ася', thirdChildBirthDate: '2017-08-09', thirdChildGender: 'female' },
      ...{ fourthChildName: 'Илья', fourthChildBirthDate: '2015-03-01', fourthChildGender: 'male' },
    });
  });
});
