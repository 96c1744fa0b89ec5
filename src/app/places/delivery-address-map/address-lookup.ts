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
  /** The guest has written something since the map's last answer. */
  private isEdited = false;

  readonly text = signal('');

  edit(text: string) {
    this.questions.start();
    this.text.set(text);
    this.isEdited = true;
  }

  /** Gives the place of what was found, and nothing when a newer question was asked meanwhile. */
  find(question: Coordinates | string): Promise<Coordinates | undefined> {
    const answer = this.ask(question);
    this.latest = answer.catch(() => undefined);
    return answer;
  }

  /** For sending: waits for the map, and asks it about a text that it hasn't seen yet. */
  async settled(): Promise<typeof unknown> {
    await this.latest;
    if (this.isEdited && this.text().trim()) await this.find(this.text());
    return this.parts;
  }

  private async ask(question: Coordinates | string): Promise<Coordinates | undefined> {
    const isNewest = this.questions.start();
    const found = await this.maps.geocode(question);
    if (!isNewest()) return undefined;
    this.isEdited = false;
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
