import { inject, Injectable } from '@angular/core';
import type { ContactPayload } from '@capacitor-community/contacts';
import { BehaviorSubject } from 'rxjs';
import { cleanPhone } from '../phone/phone-mask';
import { AddressBook } from './address-book';

export interface PhoneContact {
  /** The contact's name, or the number itself when it has none. */
  name: string;
  phone: string;
}

export interface ContactPermission {
  /** The app acts on "granted" only. */
  contacts: string;
}

/** Lets the guest pick a friend's number, as far as the phone allows it. */
@Injectable({ providedIn: 'root' })
export class ContactsService {
  private readonly addressBook = inject(AddressBook);
  private readonly permission = new BehaviorSubject<ContactPermission>({ contacts: 'granted' });

  readonly contactPermissionStatus$ = this.permission.asObservable();

  constructor() {
    this.addressBook.onReturn(async () => this.tell(await this.addressBook.checkPermissions()));
  }

  /** Asks the guest as well, if the phone has never done so. */
  async checkPermissions(): Promise<void> {
    const status = await this.addressBook.checkPermissions();
    const wasNeverAsked = status.contacts === 'prompt';
    this.tell(wasNeverAsked ? await this.addressBook.requestPermissions() : status);
  }

  /** One entry for each number. Contacts that can't be read give an empty list. */
  async getContactList(): Promise<PhoneContact[]> {
    try {
      const entries = (await this.addressBook.getContacts()).flatMap(entriesOf);
      const different = new Map(entries.map((entry) => [`${entry.phone} ${entry.name}`, entry]));
      return [...different.values()];
    } catch (error) {
      console.error('The contacts could not be read', error);
      return [];
    }
  }

  /** Who shares only some contacts with the app, as iPhones let them, can pick from these. */
  private tell({ contacts }: ContactPermission) {
    this.permission.next({ contacts: contacts === 'limited' ? 'granted' : contacts });
  }
}

function entriesOf({ name, phones = [] }: ContactPayload): PhoneContact[] {
  return phones
    .map(({ number }) => number ?? '')
    .filter((number) => number.trim())
    .map((number) => ({ name: name?.display || number, phone: cleanPhone(number) ?? '' }));
}
