/** An event as it enters the pipeline: its name and whatever fields it has of its own. */
export interface OrvikEvent {
  ecom_event_name: string;
  /** Names the sheet that was shown over the page. */
  postfix?: string;
  [field: string]: unknown;
}

/** What the marketing service is told about the guest's device with every event. */
export interface OrvikVisitor {
  ecom_visitor_date_time: string;
  ecom_visitor_user_agent: string;
  ecom_visitor_language: string;
  ecom_visitor_languages: readonly string[];
  ecom_visitor_window_inner_width: number;
  ecom_visitor_window_inner_height: number;
  ecom_visitor_window_outer_width: number;
  ecom_visitor_window_outer_height: number;
  ecom_visitor_screen_width: number;
  ecom_visitor_screen_height: number;
  ecom_visitor_screen_available_width: number;
  ecom_visitor_screen_available_height: number;
  ecom_visitor_scroll_width: number;
  ecom_visitor_scroll_height: number;
}

/** Where and when an event has happened. */
export interface OrvikPlace {
  ecom_visit_url: string;
  ecom_page_title: string;
  ecom_visitor_date_time: string;
}

/** An event as the marketing service receives it. */
export interface OrvikEcomEvent extends OrvikEvent, OrvikPlace, OrvikVisitor {
  ecom_site_key: string;
  ecom_visitor_id?: string;
  ecom_external_id: string;
  ecom_session_key: string | null;
  ecom_referrer: '';
  ecom_app_name: string;
}

/** A part of the road that an event takes to the marketing service. */
export interface EventStage {
  dispatch(event: OrvikEvent): void;
}
