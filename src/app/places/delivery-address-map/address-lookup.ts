import { inject, signal } from '@angular/core';
import type { Coordinates } from '../../core/geolocation/distance';
import { NewestWins } from '../../core/requests/guards';
import type { FoundAddress } from '../map/map-records';
import { MapService } from '../map/map-service';
import { premiseParts } from './premise-parts';

const unknown = { city: '', street: '', house: '', bld: '', str: '' };

/** The address that the guest points at or writes, and what the map makes of it. Only the newest question counts. */
export class AddressLookup {
  private readonly maps = inject(MapService);
  private readonly questions = new NewestWins();
  private latest: Promise<unknown> = Promise.resolve();
  private parts = unknown;
  /** What the map has still to answer: the guest has just written it, or the connection was lost. */
  private unanswered?: Coordinates | string;
  /** The guest has pointed at it last, and the map hasn't said yet which house stands there. */
  private unknownPlace?: Coordinates;

  readonly text = signal('');

  edit(text: string) {
    this.questions.start();
    this.text.set(text);
    // Without a text the pin counts.
    this.unanswered = text.trim() || this.unknownPlace;
  }

  /** Gives the place of what was found, and nothing when a newer question was asked meanwhile. */
  find(question: Coordinates | string): Promise<Coordinates | undefined> {
    const answer = this.ask(question);
    this.latest = answer.catch(() => undefined);
    return answer;
  }

  /** For sending: waits for the map, and asks it what it hasn't answered yet. */
  async settled(): Promise<typeof unknown> {
    await this.latest;
    // Meanwhile the map may come to rest elsewhere, and ask anew.
    while (this.unanswered) await this.find(this.unanswered);
    return this.parts;
  }

  private async ask(question: Coordinates | string): Promise<Coordinates | undefined> {
    const isNewest = this.questions.start();
    this.unanswered = question;
    if (typeof question !== 'string') this.unknownPlace = question;
    const found = await this.maps.geocode(question);
    if (!isNewest()) return undefined;
    this.unanswered = undefined;
    this.unknownPlace = undefined;
    this.parts = found ? partsOf(found) : unknown;
    // What the guest has written stays to be corrected.
    if (found || typeof question !== 'string') this.text.set(found?.line ?? '');
    return found;
  }
}

const partsOf = ({ localities, street, premise }: FoundAddress) => ({
  city: localities.join(', '),
  street,
  ...premiseParts(premise),
});
