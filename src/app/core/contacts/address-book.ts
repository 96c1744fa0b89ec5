import { inject, Injectable } from '@angular/core';
import type { ContactPayload, PermissionStatus } from '@capacitor-community/contacts';
import { App } from '../platform/phone-features';
import { PlatformService } from '../platform/platform-service';

/** The phone's address book. A browser has an empty one that anybody may read. */
@Injectable({ providedIn: 'root' })
export class AddressBook {
  private readonly exists = inject(PlatformService).isNativePlatform();

  async checkPermissions(): Promise<PermissionStatus> {
    if (!this.exists) return { contacts: 'granted' };
    const { Contacts } = await import('@capacitor-community/contacts');
    return Contacts.checkPermissions();
  }

  /** The phone shows its question once; afterwards only its settings change the answer. */
  async requestPermissions(): Promise<PermissionStatus> {
    const { Contacts } = await import('@capacitor-community/contacts');
    return Contacts.requestPermissions();
  }

  async getContacts(): Promise<ContactPayload[]> {
    if (!this.exists) return [];
    const { Contacts } = await import('@capacitor-community/contacts');
    const { contacts } = await Contacts.getContacts({ projection: { name: true, phones: true } });
    return contacts;
  }

  /** The guest may have been in the phone's settings. */
  onReturn(callback: () => void) {
    if (this.exists) App.addListener('appStateChange', callback);
  }
}
