import type { BuyerInfo } from '../records/buyer';
import { ProfileCommonService } from './profile-common-service';

const buyer: BuyerInfo = { success: true, phone: '79991234567', name: 'Анна' };

describe('ProfileCommonService', () => {
  const profile = new ProfileCommonService();

  it('fills the form from the buyer’s record', () => {
    expect(profile.setInputData({ ...buyer, city_id: 7 })).toMatchObject({
      name: 'Анна',
      email: '',
      gender: null,
      cityId: 7,
      canChangeCity: false,
    });
    expect(profile.setInputData(buyer)).toMatchObject({ cityId: null, canChangeCity: true });
  });

  it.each([
    [true, true],
    [1, true],
    ['1', true],
    [false, false],
    [0, false],
    ['0', false],
    [null, false],
  ])('understands %j as %s', (written, isYes) => {
    const answer = written as boolean;
    const flags = {
      can_change_birth_date: answer,
      is_refused_receive_messages: answer,
      is_agreed_receive_electronic_receipt: answer,
    };
    expect(profile.setInputData({ ...buyer, ...flags })).toMatchObject({
      canChangeBirthDate: isYes,
      isRefusedReceiveMessages: isYes,
      isAgreedReceiveElectronicReceipt: isYes,
    });
  });

  it('leaves out no child, however little is known of them', () => {
    const children = profile.setChildren({
      ...buyer,
      child1_name: 'Оля',
      child2_name: '',
      child3_birth_date: '2019-03-01',
      child4_name: 'Ваня',
      child4_birth_date: '2019-03-01',
      child4_gender: 'male',
    });
    expect(children.map(({ name, birthDate }) => name ?? birthDate)).toEqual(['Оля', '2019-03-01', 'Ваня']);
  });

  it('reads the picture lists of the history and leaves what is no list', () => {
    const line = (images_url: string) => ({ name: 'Пицца', images_url });
    const rows = [{ id: 1, items_as_objects: [line('["a.png"]'), line('a.png')] }];
    const [{ items_as_objects }] = profile.prepareImagesAsArray(rows);
    expect(items_as_objects.map(({ images_url }) => images_url)).toEqual([['a.png'], 'a.png']);
  });
});
