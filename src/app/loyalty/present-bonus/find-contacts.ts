import type { PhoneContact } from '../../core/contacts/contacts-service';

const letters = /^[\dA-Za-zА-Яа-яЁё ]+$/;

/** Contacts by a part of their number or name; those whose name begins with it come first. */
export function findContacts(contacts: readonly PhoneContact[], text: string): PhoneContact[] {
  if (/^\d*$/.test(text)) return contacts.filter(({ phone }) => phone.includes(text));
  if (!letters.test(text)) return [...contacts];
  const placeIn = ({ name }: PhoneContact) => name.toLowerCase().indexOf(text.toLowerCase());
  return contacts
    .filter((contact) => placeIn(contact) >= 0)
    .sort((one, other) => placeIn(one) - placeIn(other));
}
