/*
 * Runs the service with its real buffers, enricher, dispatcher and reply handling, while HTTP,
 * clock, device, settings, platform and widgets are fakes. Events go in through the public methods
 * or the widget listener, and the tests read what comes out from the calls of `post`. Page visits
 * and `init` open the two buffers, so most tests need both before anything is sent.
 */
import { TestBed } from '@angular/core/testing';
import { HttpService } from '../api/http-service';
import type { Deployment } from '../deployment/deployment';
import { CLOCK } from '../platform/clock';
import { DeviceInfoService } from '../platform/device-info-service';
import { PlatformService } from '../platform/platform-service';
import { IntegrationSettingsStateService } from '../settings/integration-settings-state-service';
import { EcomGoal } from './ecom-goal';
import type { OrvikEcomEvent } from './orvik-event';
import { OrvikIntegrationService } from './orvik-integration-service';
import { WidgetService } from './widget-service';

describe('OrvikIntegrationService', () => {
  let time: number;
  let projectKey: string | null;
  let isNative: boolean;
  const post = vi.fn();
  const show = vi.fn();
  const reportTo = vi.fn();

  // Flattens the batches, so tests see the order of events and not how they were grouped.
  const sent = (): OrvikEcomEvent[] => post.mock.calls.flatMap(([request]) => request.data);

  beforeEach(() => {
    // The service starts its heartbeat interval when it is constructed, so the fake timers must be
    // in place before the first inject.
    vi.useFakeTimers();
    time = 0;
    projectKey = 'project';
    isNative = false;
    post.mockReset().mockResolvedValue({ visitor_id: 'visitor', session_key: 'session', actions: [] });
    show.mockReset();
    window.DEPLOYMENT = { marketingEventsAddress: 'https://events.example/' } as Deployment;
    window.ORGANIZATION_ID = 'organization';
    // Each reading of the clock moves it by 2000 ms, more than the burst gap of 1000. So no event
    // waits for a later one, and each leaves as soon as the buffers let it through.
    TestBed.configureTestingModule({
      providers: [
        { provide: CLOCK, useValue: () => new Date((time += 2000)) },
        { provide: HttpService, useValue: { post } },
        { provide: DeviceInfoService, useValue: { getUniqueDeviceId: async () => 'device' } },
        { provide: IntegrationSettingsStateService, useValue: { getOrvikProjectKey: () => projectKey } },
        { provide: PlatformService, useValue: { isNativePlatform: () => isNative } },
        { provide: WidgetService, useValue: { show, reportTo } },
      ],
    });
  });

  // The window outlives the test bed: a preview address left there would win over the deployment's
  // address in the next test.
  afterEach(() => {
    vi.useRealTimers();
    history.replaceState(null, '', '/');
    delete window.ecom;
    delete window.DEPLOYMENT;
    delete window.ORVIK_API_URL;
  });

  // The goal and the pop-up event wait in the first buffer. The visit of `/main` goes round it and
  // only then opens it, which puts the visit in front. Each event gets its place on leaving that
  // buffer, so the goal keeps the title of the first page although the second is open when it is
  // sent.
  it('keeps early events until the project is known, and sends them behind the visit of their page', async () => {
    const orvik = TestBed.inject(OrvikIntegrationService);
    orvik.getEvents().goal(EcomGoal.VisitMainPage);
    // `reportTo` isn't reset between tests; its last call holds the listener of the service just
    // created.
    reportTo.mock.lastCall?.[0]('ecom_popup_show', { widget_meta: { widget_show_id: '7' } });
    orvik.visitPage('/main', 'Кафе');
    orvik.visitPage('/shop/cart', 'Корзина');
    expect(post).not.toHaveBeenCalled();

    await orvik.init();

    expect(post.mock.calls[0][0].url).toBe('https://events.example/');
    // All four leave in one synchronous run of `init`, before a reply can be handled, hence the
    // session key is still null.
    expect(sent()).toMatchObject([
      { ecom_event_name: 'ecom_visit', ecom_page_title: 'Кафе' },
      {
        ecom_event_name: 'goal',
        ecom_page_title: 'Кафе',
        ecom_site_key: 'project',
        ecom_external_id: 'device',
        ecom_session_key: null,
        payload: { code: 'main', payload: {} },
      },
      { ecom_event_name: 'ecom_popup_show', widget_meta: { widget_show_id: '7' } },
      { ecom_event_name: 'ecom_visit', ecom_page_title: 'Корзина' },
    ]);
  });

  it('sends nothing for an organisation without a project', async () => {
    projectKey = null;
    const orvik = TestBed.inject(OrvikIntegrationService);
    orvik.visitPage('/main', 'Кафе');
    await orvik.init();
    orvik.visitPage('/main', 'Кафе');
    // Four heartbeats would fall into this time, but `init` has stopped their timer.
    vi.advanceTimersByTime(20_000);
    expect(post).not.toHaveBeenCalled();
  });

  it('remembers who the guest is to the service, and shows the pop-up of its answer', async () => {
    post.mockResolvedValueOnce({
      visitor_id: 'visitor',
      session_key: 'session',
      actions: [
        { action: 'widget', params: { hash: 'hash', showId: 'show' } },
        { action: 'widget', params: { hash: 'without showing' } },
      ],
    });
    const orvik = TestBed.inject(OrvikIntegrationService);
    await orvik.init();
    orvik.visitPage('/main', 'Кафе');
    // Nobody can await the handling of a reply; advancing by nothing lets its promises settle
    // without reaching a heartbeat.
    await vi.advanceTimersByTimeAsync(0);

    expect(show.mock.calls).toEqual([['hash', 'show']]);
    expect(window.ecom!.getSessionKey!()).toBe('session');

    // An answer without a session key must leave the earlier one in place.
    post.mockResolvedValueOnce({ visitor_id: 'visitor', actions: [] });
    await vi.advanceTimersByTimeAsync(5000);
    expect(sent().at(-1)).toMatchObject({ ecom_event_name: 'ecom_online', ecom_visitor_id: 'visitor' });
    expect(orvik.getSessionKey()).toBe('session');
  });

  // The first two answers fail for want of a visitor. The third has one but no actions, and fails
  // on the loop over them, before its session key is stored.
  it.each([
    { reply: null },
    { reply: { session_key: 'other', actions: [] } },
    { reply: { visitor_id: 'other', session_key: 'other' } },
  ])('takes nothing from the unusable answer $reply', async ({ reply }) => {
    const log = vi.spyOn(console, 'error').mockImplementation(() => {});
    post.mockResolvedValue(reply);
    const orvik = TestBed.inject(OrvikIntegrationService);
    await orvik.init();
    orvik.visitPage('/main', 'Кафе');
    await vi.advanceTimersByTimeAsync(0);
    expect(orvik.getSessionKey()).toBeNull();
    expect(log).toHaveBeenCalledOnce();
  });

  // In the browser the address keeps `x`, loses `t`, gains the organisation as `o` and carries the
  // route behind the hash. On a phone only route and sheet remain.
  it.each([
    { isPhone: true, address: '/main/login-page-modal' },
    { isPhone: false, address: `${location.origin}/?x=1&o=organization#/main/login-page-modal` },
  ])('reports a sheet under the address $address', async ({ isPhone, address }) => {
    history.replaceState(null, '', '/?t=secret&x=1#/main');
    // Has to be set before the inject: the service asks for the platform once, while its fields
    // are created.
    isNative = isPhone;
    const orvik = TestBed.inject(OrvikIntegrationService);
    await orvik.init();
    orvik.visitPage('/main', 'Кафе');
    orvik.getEvents().visit('login-page-modal');
    // Index 0 is the visit of the page itself.
    expect(sent()[1].ecom_visit_url).toBe(address);
  });

  it('sends the events of a preview where the preview says', async () => {
    window.ORVIK_API_URL = 'https://preview.example/';
    const orvik = TestBed.inject(OrvikIntegrationService);
    await orvik.init();
    orvik.visitPage('/main', 'Кафе');
    expect(post.mock.calls[0][0].url).toBe('https://preview.example/');
  });
});
