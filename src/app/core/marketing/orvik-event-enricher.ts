import type { OrvikEcomState } from './orvik-ecom-state';
import type { EventStage, OrvikEvent } from './orvik-event';

/** Adds who and where to an event. Fields that the event has already stay as they are. */
export class OrvikEventEnricher implements EventStage {
  constructor(
    private readonly next: EventStage,
    private readonly state: OrvikEcomState,
  ) {}

  dispatch({ ecom_event_name, postfix, ...fields }: OrvikEvent) {
    if (!ecom_event_name) return console.error('Unknown ecom event name');
    this.next.dispatch({ ...this.state.getEvent(ecom_event_name, postfix), ...fields });
  }
}
