/*
 * Waits for the answer to a sent batch, carries out its actions and then stores the visitor and
 * session keys for later events.
 */
import type { OrvikEcomState } from './orvik-ecom-state';
import type { WidgetService } from './widget-service';

export interface OrvikAction {
  action: string;
  params: { hash?: string; showId?: string };
}

export interface OrvikReply {
  visitor_id?: string;
  session_key?: string;
  actions: OrvikAction[];
}

/** Does what the marketing service answers to a batch of events. Whatever goes wrong ends in the console. */
export class OrvikResponseHandler {
  constructor(
    private readonly state: OrvikEcomState,
    private readonly widgets: Pick<WidgetService, 'show'>,
  ) {}

  /**
   * Takes the pending request itself, so that a failed one is caught here too and the caller
   * needn't await the result.
   */
  async handle(pending: Promise<OrvikReply | null>) {
    try {
      const reply = await pending;
      if (!reply?.visitor_id) throw new Error("Response parameter 'visitor_id' does not exists");
      // Runs before anything is stored: an answer without `actions` throws here and leaves both
      // keys as they were.
      for (const action of reply.actions) this.handleAction(action);
      this.state.setVisitorId(reply.visitor_id);
      if (reply.session_key) this.state.setSessionKey(reply.session_key);
    } catch (error) {
      console.error('Marketing events:', error);
    }
  }

  handleAction({ action, params }: OrvikAction) {
    if (action !== 'widget') return console.warn(`Action '${action}' isn't implemented`);
    if (params.hash && params.showId) void this.widgets.show(params.hash, params.showId);
  }
}
