/*
 * Checks which addresses reached after a login make authOd take over a key. The browser is a stub,
 * so no page opens: each case fetches the arrivesAt callback that authOd handed to open and calls
 * it with an address.
 */
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../core/api/api-service';
import { ApiSettingsService } from '../../core/api/api-settings-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { UnderWay } from '../../core/requests/under-way';
import { AuthService } from '../../core/session/auth-service';
import { FollowedBrowser } from './followed-browser';
import { type SocialTask, SocialTaskFlows } from './social-task-flows';

const back = 'https://brand.example/back';
const login_url = `https://network.example/login?${new URLSearchParams({ redirect_uri: back })}`;
/**
 * The part after the key is needed: authOd reads the key only up to a following "&".
 */
const key = '#access_token=key&session=1';

// The refused addresses differ from the named return address in host, in path, or carry it only in
// their fragment. The last login page names no return address, so nothing is compared.
it.each([
  { login_url, address: back + key, token: 'key' },
  { login_url, address: `https://elsewhere.example/back${key}`, token: '' },
  { login_url, address: `https://brand.example/forum${key}`, token: '' },
  { login_url, address: `https://elsewhere.example/${key}&next=${back}`, token: '' },
  { login_url: 'https://network.example/login', address: back + key, token: 'key' },
])('after the login at $login_url, $address gives the key "$token"', ({ login_url, address, token }) => {
  const open = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      SocialTaskFlows,
      { provide: FollowedBrowser, useValue: { open } },
      ...[AlertService, ApiService, ApiSettingsService, AuthService, UnderWay].map((provide) => ({
        provide,
        useValue: {},
      })),
    ],
  });
  const flows = TestBed.inject(SocialTaskFlows);
  void flows.authOd({ login_url } as SocialTask);
  // Has to run before the key is read, since arrivesAt itself stores it.
  expect(open.mock.lastCall?.[1].arrivesAt(address)).toBe(!!token);
  expect(flows.odToken()).toBe(token);
});
