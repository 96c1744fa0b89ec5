/*
 * Checks which base address the app settles on for a given page address, set of window globals and
 * platform. Each case goes through `urlAt`, which puts the address and globals in place first and
 * only then injects the service, because the service chooses its address once, while it is being
 * built. In these cases a host from the query counts only when it is among the deployment's
 * preview hosts.
 */
import { TestBed } from '@angular/core/testing';
import type { Deployment } from '../deployment/deployment';
import { PlatformService } from '../platform/platform-service';
import { ApiSettingsService } from './api-settings-service';

describe('ApiSettingsService', () => {
  // What `deployment` comes to: its protocol, its host with the path, and a closing slash.
  const builtIn = 'https://api.example/api/v1/';
  const deployment = {
    apiProtocol: 'https',
    apiHost: 'api.example/api/v1',
    previewHosts: ['preview.example', 'localhost:8080'],
  } as Deployment;

  function urlAt(query: string, globals: Partial<Window> = {}, platform = {}): string {
    history.replaceState(null, '', `/${query}`);
    Object.assign(window, { DEPLOYMENT: deployment, ...globals });
    // `isFromLocalWeb` is undefined unless a case sets it, and then `API_URL` counts only together
    // with `LIVERELOAD`.
    TestBed.configureTestingModule({
      providers: [{ provide: PlatformService, useValue: { isNativePlatform: () => false, ...platform } }],
    });
    return TestBed.inject(ApiSettingsService).getUrl();
  }

  // These globals sit on the real window and would leak into the next case.
  afterEach(() => {
    history.replaceState(null, '', '/');
    delete window.DEPLOYMENT;
    delete window.API_URL;
    delete window.LIVERELOAD;
    delete window.WEB_MO;
  });

  it.each([
    ['', builtIn],
    ['?h=preview.example/api', 'https://preview.example/api/'],
    ['?p=http&h=localhost%3A8080', 'http://localhost:8080/'],
    ['?p=http&h=localhost&port=8080', 'http://localhost:8080/'],
    ['?p=ftp&h=preview.example', 'https://preview.example/'],
    ['?h=elsewhere.example', builtIn],
    ['?h=preview.example@elsewhere.example', builtIn],
    ['?port=8080', builtIn],
    ['?p=http', builtIn],
    ['?h=%', builtIn],
    ['?h=not a host', builtIn],
  ])('with "%s" in the page address the API stands at %s', (query, url) => {
    expect(urlAt(query)).toBe(url);
  });

  it('takes the whole address from a development server', () => {
    expect(urlAt('', { API_URL: 'http://localhost:1/' }, { isFromLocalWeb: true })).toBe(
      'http://localhost:1/',
    );
  });

  it('accepts no other host in the phone shell', () => {
    expect(urlAt('?h=preview.example', {}, { isNativePlatform: () => true })).toBe(builtIn);
  });

  it('does not let the page address choose where that is forbidden', () => {
    expect(urlAt('?h=preview.example', { WEB_MO: true })).toBe(builtIn);
  });
});
