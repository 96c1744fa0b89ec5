import type { EventStage, OrvikEvent } from './orvik-event';

const burstGap = 1000;

/**
 * Sends events that follow each other closely as one request. There is no timer: what was kept leaves with the next
 * event that comes after a pause, at the latest with the heartbeat. A filled-in pop-up doesn't wait.
 */
export class OrvikEventDispatcher implements EventStage {
  private batch: OrvikEvent[] = [];
  private previousCall = -Infinity;

  constructor(
    private readonly send: (events: OrvikEvent[]) => void,
    private readonly now: () => Date,
  ) {}

  dispatch(event: OrvikEvent) {
    if (event.ecom_event_name === 'ecom_popup_submit') return this.send([event]);
    this.batch.push(event);
    if (this.isWithinBurst()) return;
    const events = this.batch;
    this.batch = [];
    this.send(events);
  }

  private isWithinBurst(): boolean {
    const call = this.now().getTime();
    const gap = call - this.previousCall;
    this.previousCall = call;
    return gap <= burstGap;
  }
}
