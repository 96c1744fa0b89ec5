import { formatDateWithTZ } from './date-with-zone';
import type { OrvikEcomEvent, OrvikPlace, OrvikVisitor } from './orvik-event';

export interface EcomSurroundings {
  windowRef: Window;
  now: () => Date;
  /** In a browser the whole page address is reported, in the phone shell the route alone. */
  isBrowser: boolean;
}

/**
 * Who visits and where: what every event carries. The visitor and the session are given by the marketing service
 * with its first reply, and live in memory only.
 */
export class OrvikEcomState {
  private readonly appName = 'Мобильное приложение';
  private readonly visitor: OrvikVisitor;
  private siteKey = '';
  private externalId = '';
  private visitorId?: string;
  private sessionKey: string | null = null;
  private route = '/';
  private title = '';

  constructor(private readonly surroundings: EcomSurroundings) {
    this.visitor = describeVisitor(surroundings);
  }

  init(siteKey: string, externalId: string) {
    this.siteKey = siteKey;
    this.externalId = externalId;
  }

  setVisitorId(visitorId: string) {
    this.visitorId = visitorId;
  }

  setSessionKey(sessionKey: string) {
    this.sessionKey = sessionKey;
  }

  getSessionKey(): string | null {
    return this.sessionKey;
  }

  setRoute(route: string) {
    this.route = route;
  }

  setTitle(title: string) {
    this.title = title;
  }

  /** Where and when something happens that happens now. */
  getPlace(postfix?: string): OrvikPlace {
    return {
      ecom_visit_url: this.getAddress() + (postfix ? `/${postfix}` : ''),
      ecom_page_title: this.title,
      ecom_visitor_date_time: formatDateWithTZ(this.surroundings.now()),
    };
  }

  /** The record of an event as of this moment. */
  getEvent(name: string, postfix?: string): OrvikEcomEvent {
    const { ecom_visitor_date_time, ...page } = this.getPlace(postfix);
    return {
      ecom_event_name: name,
      ecom_site_key: this.siteKey,
      ecom_visitor_id: this.visitorId,
      ecom_external_id: this.externalId,
      ecom_session_key: this.sessionKey,
      ...page,
      ecom_referrer: '',
      ecom_app_name: this.appName,
      ...this.visitor,
      ecom_visitor_date_time,
    };
  }

  private getAddress(): string {
    const { isBrowser, windowRef } = this.surroundings;
    return isBrowser ? getBrowserPreviewUrl(windowRef) : this.route;
  }
}

function getBrowserPreviewUrl(windowRef: Window): string {
  const address = new URL(windowRef.location.href);
  address.searchParams.set('o', windowRef.ORGANIZATION_ID ?? '');
  // The access token of a preview is nobody else's business.
  address.searchParams.delete('t');
  return address.href;
}

function describeVisitor({ windowRef, now }: EcomSurroundings): OrvikVisitor {
  const { navigator, screen } = windowRef;
  const { documentElement: page, body } = windowRef.document;
  return {
    ecom_visitor_date_time: formatDateWithTZ(now()),
    ecom_visitor_user_agent: navigator.userAgent,
    ecom_visitor_language: navigator.language,
    ecom_visitor_languages: navigator.languages ?? [navigator.language],
    ecom_visitor_window_inner_width: windowRef.innerWidth || page.clientWidth || body.clientWidth,
    ecom_visitor_window_inner_height: windowRef.innerHeight || page.clientHeight || body.clientHeight,
    ecom_visitor_window_outer_width: windowRef.outerWidth,
    ecom_visitor_window_outer_height: windowRef.outerHeight,
    ecom_visitor_screen_width: screen.width,
    ecom_visitor_screen_height: screen.height,
    ecom_visitor_screen_available_width: screen.availWidth,
    ecom_visitor_screen_available_height: screen.availHeight,
    ecom_visitor_scroll_width: page.scrollWidth,
    ecom_visitor_scroll_height: page.scrollHeight,
  };
}
