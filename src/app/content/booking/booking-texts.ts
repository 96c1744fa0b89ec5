/** Keys of texts: the sheet and the page have wordings of their own. */
export interface BookingTexts {
  address: string;
  noAddress: string;
  service: string;
  noService: string;
  time: string;
  /** Nothing where the guest isn't asked for how many they come. */
  persons?: string;
  noPersons?: string;
  comment: string;
  noComment?: string;
  dateRequired: string;
  addressRequired: string;
  question: string;
  confirm: string;
  sent: string;
  answer: string;
}

export const sheetTexts: BookingTexts = {
  address: 'modal.signup.booking.addressLabel',
  noAddress: 'modal.signup.booking.addressPlaceholder',
  service: 'modal.signup.booking.serviceLabel',
  noService: 'modal.signup.booking.servicePlaceholder',
  time: 'signUp.dateLabel',
  persons: 'modal.signup.booking.personsLabel',
  noPersons: 'modal.signup.booking.personsPlaceholder',
  comment: 'modal.signup.booking.commentLabel',
  noComment: 'modal.signup.booking.commentPlaceholder',
  dateRequired: 'modal.signup.error.dateRequired',
  addressRequired: 'modal.signup.error.addressRequired',
  question: 'reservation.questionModal.header',
  confirm: 'reservation.questionModal.text',
  sent: 'reservation.postModal.header',
  answer: 'reservation.postModal.text',
};

export const pageTexts: BookingTexts = {
  address: 'signUp.address.label',
  noAddress: 'signUp.address.placeholder',
  service: 'signUp.service.label',
  noService: 'signUp.service.placeholder',
  time: 'signUp.dateLabel',
  comment: 'signUp.commentInputPlaceholder',
  dateRequired: 'signUp.requiredMessage.date',
  addressRequired: 'signUp.requiredMessage.address',
  question: 'signUp.submitLabel',
  confirm: 'global.confirmLabelVar2',
  sent: 'signUp.success.header',
  answer: 'signUp.success.message',
};
