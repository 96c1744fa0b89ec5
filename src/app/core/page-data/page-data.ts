import { signal } from '@angular/core';
import { idle } from '../platform/idle';
import { NewestShown } from '../requests/guards';

/**
 * What a page shows, and the way to load it anew. The page reads `content()`; a reload replaces it in one step.
 *
 * When a load fails, the content stays as it was, and the guest and the caller hear of it. When loads overlap, an answer
 * counts unless a newer one has been shown.
 */
export class PageData<Content extends object> {
  private readonly loads = new NewestShown();
  private nextRefresh?: Promise<void>;
  private readonly current;
  private readonly failed = signal(false);
  readonly content;
  /** Whether the last load has failed. */
  readonly hasFailed = this.failed.asReadonly();

  constructor(
    initial: Content,
    private readonly request: (isReload: boolean) => Promise<Content>,
    private readonly tellGuest: (error: unknown) => void = () => {},
  ) {
    this.current = signal(initial);
    this.content = this.current.asReadonly();
  }

  load(): Promise<void> {
    return this.runAloud(false);
  }

  reload(): Promise<void> {
    return this.runAloud(true);
  }

  /**
   * For a page that is there already, without being asked to: when it fails, the guest has lost nothing. It begins when
   * the page has been drawn; whoever asks until then has asked for the same.
   */
  refresh(): Promise<void> {
    return (this.nextRefresh ??= this.refreshWhenIdle());
  }

  /** Shows content that came another way, such as a stored reply. Loads that are under way change nothing then. */
  fill(content: Content) {
    this.show(content, this.loads.start());
  }

  /** Adds what arrives after the page is there already, to whatever it shows by then. */
  update(change: (content: Content) => Partial<Content>) {
    this.current.update((content) => ({ ...content, ...change(content) }));
  }

  private async refreshWhenIdle() {
    await idle();
    this.nextRefresh = undefined;
    try {
      await this.run(true);
    } catch (error) {
      console.warn('A page could not be refreshed', error);
    }
  }

  private async runAloud(isReload: boolean) {
    try {
      await this.run(isReload);
    } catch (error) {
      this.tellGuest(error);
      throw error;
    }
  }

  private async run(isReload: boolean) {
    const load = this.loads.start();
    try {
      this.show(await this.request(isReload), load);
    } catch (error) {
      if (load.isNewest()) this.failed.set(true);
      throw error;
    }
  }

  private show(content: Content, load: ReturnType<NewestShown['start']>) {
    if (!load.show()) return;
    this.failed.set(false);
    this.current.set(content);
  }
}
