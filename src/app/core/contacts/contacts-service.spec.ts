import { TestBed } from '@angular/core/testing';
import { AddressBook } from './address-book';
import { ContactsService } from './contacts-service';

describe('ContactsService', () => {
  const addressBook = {
    checkPermissions: vi.fn(),
    requestPermissions: vi.fn(),
    getContacts: vi.fn(),
    onReturn: vi.fn(),
  };
  let contacts: ContactsService;
  let permissions: string[];

  beforeEach(() => {
    vi.resetAllMocks();
    TestBed.configureTestingModule({ providers: [{ provide: AddressBook, useValue: addressBook }] });
    contacts = TestBed.inject(ContactsService);
    permissions = [];
    contacts.contactPermissionStatus$.subscribe(({ contacts }) => permissions.push(contacts));
  });

  it('lists every number once', async () => {
    const contact = (display: string | null, ...numbers: (string | null)[]) => ({
      name: { display },
      phones: numbers.map((number) => ({ number })),
    });
    addressBook.getContacts.mockResolvedValue([
      contact('Анна', '89991234567', ' ', null),
      contact('Анна', '+7 999 123-45-67', '8 999 123-45-67'),
      contact('Вера', '80291234567', '8 (029) 123-45-67'),
      contact(null, '112'),
      { name: { display: 'Без номера' } },
    ]);
    expect(await contacts.getContactList()).toEqual([
      { name: 'Анна', phone: '79991234567' },
      { name: 'Анна', phone: '89991234567' },
      { name: 'Вера', phone: '80291234567' },
      { name: '112', phone: '112' },
    ]);
  });

  it('is empty when the contacts can not be read', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    addressBook.getContacts.mockRejectedValue(new Error('Not allowed'));
    expect(await contacts.getContactList()).toEqual([]);
  });

  it('asks the guest once, and follows what the phone’s settings say later', async () => {
    addressBook.checkPermissions.mockResolvedValueOnce({ contacts: 'prompt' });
    addressBook.requestPermissions.mockResolvedValueOnce({ contacts: 'denied' });
    await contacts.checkPermissions();
    addressBook.checkPermissions.mockResolvedValueOnce({ contacts: 'granted' });
    await addressBook.onReturn.mock.calls[0][0]();
    // An iPhone may share some contacts only.
    addressBook.checkPermissions.mockResolvedValueOnce({ contacts: 'limited' });
    await addressBook.onReturn.mock.calls[0][0]();
    expect(permissions).toEqual(['granted', 'denied', 'granted', 'granted']);
    expect(addressBook.requestPermissions).toHaveBeenCalledOnce();
  });
});
