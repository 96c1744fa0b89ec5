import type { EventStage, OrvikEvent } from './orvik-event';

/** Keeps events until they may go on. */
export class OrvikEventBuffer implements EventStage {
  private state: 'collecting' | 'running' | 'off' = 'collecting';
  private kept: OrvikEvent[] = [];

  constructor(private readonly next: EventStage) {}

  dispatch(event: OrvikEvent) {
    if (this.state === 'collecting') this.kept.push(event);
    if (this.state === 'running') this.next.dispatch(event);
  }

  /** The kept events leave, and later ones go straight on. */
  init() {
    this.state = 'running';
    this.takeKept().forEach((event) => this.next.dispatch(event));
  }

  /** Kept and later events are dropped, until the app starts anew. */
  pass() {
    this.state = 'off';
    this.takeKept();
  }

  private takeKept(): OrvikEvent[] {
    const kept = this.kept;
    this.kept = [];
    return kept;
  }
}
