import { TestBed } from '@angular/core/testing';
import type { ChildInfo } from '../../core/buyer/profile-common-service';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { RegistrationForm } from './registration-form';

function createForm(settings: Partial<AppSettingsStateService>) {
  TestBed.configureTestingModule({
    providers: [RegistrationForm, { provide: AppSettingsStateService, useValue: settings }],
  });
  return TestBed.inject(RegistrationForm);
}

const petya: ChildInfo = { name: 'Петя', birthDate: '2015-03-01', gender: 'male' };
const olya: ChildInfo = { name: 'Оля', birthDate: '2017-08-09', gender: 'female' };

describe('RegistrationForm', () => {
  it('needs what is required, as long as it is shown', () => {
    const settings = { form_gender_required: true, formCityRequired: true, form_children_required: true };
    expect(createForm(settings).objection()).toBeUndefined();

    TestBed.resetTestingModule();
    const form = createForm({ ...settings, form_gender_enabled: true, form_children_enabled: true });
    expect(form.objection()).toBe('modal.registration.error.requiredFields');
    form.gender.set('female');
    expect(form.objection()).toBe('modal.registration.error.requiredFields');
    form.children.set([petya]);
    expect(form.objection()).toBeUndefined();
  });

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

  it('sends who has recommended the café, and the children in their order', () => {
    const form = createForm({});
    form.referralCode.set('ФЕНЕК-1');
    form.children.set([olya, petya]);
    expect(form.request('79991234567', '1234')).toMatchObject({
      referralCode: 'ФЕНЕК-1',
      firstChildName: 'Оля',
      firstChildBirthDate: '2017-08-09',
      firstChildGender: 'female',
      secondChildName: 'Петя',
      secondChildBirthDate: '2015-03-01',
      secondChildGender: 'male',
      thirdChildName: null,
    });
  });
});
