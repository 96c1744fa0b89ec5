import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { InitializableService } from '../platform/initializable-service';
import { PlatformService } from '../platform/platform-service';

export interface PhoneContact {
  /** The contact's name, or the number itself when it has none. */
  name: string;
  phone: string;
}

export interface ContactPermission {
  /** The app acts on "granted" only. */
  contacts: string;
}

/** Reads the phone's address book, as far as the guest allows it. In a browser there is none. */
@Injectable({ providedIn: 'root' })
export class ContactsService extends InitializableService {
  private readonly permission = new BehaviorSubject<ContactPermission>({ contacts: 'granted' });

  readonly contactPermissionStatus$ = this.permission.asObservable();

  constructor() {
    super([inject(PlatformService)]);
  }

  async checkPermissions(): Promise<void> {}

  /** One entry for each number. Contacts that can't be read give an empty list. */
  async getContactList(): Promise<PhoneContact[]> {
    return [];
  }
}
