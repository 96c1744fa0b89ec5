/*
 * Runs the login service against a faked API, first with an answer and then with a rejection, and
 * looks at what reaches `authorize` and the console.
 */
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../api/api-service';
import { OrvikIntegrationService } from './orvik-integration-service';
import { OrvikLoginService } from './orvik-login-service';

describe('OrvikLoginService', () => {
  it('tells the marketing service who the buyer is, and bears a failure', async () => {
    const authorize = vi.fn();
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    // The empty email and the absent surname and middle name must all arrive as null.
    const buyerInfo = vi.fn().mockResolvedValueOnce({ phone: '7999', id: 5, name: 'Анна', email: '' });
    TestBed.configureTestingModule({
      providers: [
        { provide: ApiService, useValue: { buyerInfo } },
        { provide: OrvikIntegrationService, useValue: { getEvents: () => ({ authorize }) } },
      ],
    });
    const login = TestBed.inject(OrvikLoginService);
    await login.passLoginToOrvik();
    expect(authorize).toHaveBeenCalledWith({
      phone: '7999',
      userId: 5,
      firstName: 'Анна',
      lastName: null,
      secondName: null,
      email: null,
    });
    // The rejection must not come through: the awaited call below would throw and end the test.
    buyerInfo.mockRejectedValueOnce({ error_description: 'Нет' });
    await login.passLoginToOrvik();
    expect(error).toHaveBeenCalledOnce();
    error.mockRestore();
  });
});
