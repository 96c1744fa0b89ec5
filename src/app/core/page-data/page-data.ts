import { signal } from '@angular/core';
import { NewestWins } from '../requests/guards';

/**
 * What a page shows, and the way to load it anew. The page reads `content()`; a reload replaces it in one step.
 *
 * When a load fails, the content stays as it was and the caller hears of it. When loads overlap, the newest one
 * decides; an older one settles without changing anything.
 */
export class PageData<Content extends object> {
  private readonly runs = new NewestWins();
  private readonly current;
  readonly content;

  constructor(
    initial: Content,
    private readonly request: (isReload: boolean) => Promise<Content>,
  ) {
    this.current = signal(initial);
    this.content = this.current.asReadonly();
  }

  load(): Promise<void> {
    return this.run(false);
  }

  reload(): Promise<void> {
    return this.run(true);
  }

  /** Shows content that came another way, such as a stored reply. Loads that are under way change nothing then. */
  fill(content: Content) {
    this.runs.start();
    this.current.set(content);
  }

  /** Adds what arrives after the page is there already. */
  update(change: Partial<Content>) {
    this.current.update((content) => ({ ...content, ...change }));
  }

  private async run(isReload: boolean) {
    const isNewest = this.runs.start();
    const content = await this.request(isReload);
    if (isNewest()) this.current.set(content);
  }
}
