import { ecom } from '../bridge.ts';
import type { WidgetsApiService } from './widgets-api-service.ts';

/** A pop-up doesn't wait longer for its number: it comes without one, and takes it over later. */
const patience = 5000;

/** One showing of a widget, under the number that the widget service gives it. */
export class Showing {
  readonly hash: string;
  /** Nothing as long as the service has given none. */
  showId: string | null;
  private readonly api: WidgetsApiService;
  private readonly previous?: Showing;
  private registration?: Promise<string>;

  constructor(hash: string, showId: string | null, api: WidgetsApiService, previous?: Showing) {
    this.hash = hash;
    this.showId = showId;
    this.api = api;
    this.previous = previous;
  }

  /** Fails when the service gives no number. Whoever asks while one is on its way waits for the same. */
  async register(): Promise<void> {
    if (this.showId) return;
    // It tells whose showing this is, as the visitor's key does.
    const previousId = this.previous?.showId ?? null;
    const sessionKey = (!previousId && ecom().getSessionKey?.()) || '';
    this.registration ??= this.api.getWidgetShowId(this.hash, previousId, sessionKey);
    try {
      this.showId = await this.registration;
    } finally {
      this.registration = undefined;
    }
  }

  /** Now, or when the number that is on its way has come. It may stay away. */
  onceNumbered(report: () => void) {
    if (this.registration) void this.register().then(report, report);
    else report();
  }

  /** Settles in any case, and soon. */
  async registerSoon(): Promise<void> {
    const tooLate = new Promise<void>((resolve) => setTimeout(resolve, patience));
    await Promise.race([this.register().catch(() => {}), tooLate]);
  }
}
