import type { EcomGoal } from './ecom-goal';
import type { EventStage } from './orvik-event';

/** What screens and services report about the guest. Nothing here fails or waits. */
export class OrvikEcomEvents {
  constructor(private readonly pipeline: EventStage) {}

  authorize(visitor: object) {
    this.pipeline.dispatch({ ecom_event_name: 'user.visitor.auth', visitor });
  }

  /** A sheet that has opened over the page: "login-page-modal". Pages are reported by themselves. */
  visit(postfix: string) {
    this.pipeline.dispatch({ ecom_event_name: 'ecom_visit', postfix });
  }

  goal(code: EcomGoal, payload: object = {}) {
    this.pipeline.dispatch({ ecom_event_name: 'goal', payload: { code, payload } });
  }

  cartState(payload: object) {
    this.pipeline.dispatch({ ecom_event_name: 'cart.state', payload });
  }

  orderStatus(payload: object) {
    this.pipeline.dispatch({ ecom_event_name: 'order.status', payload });
  }
}
