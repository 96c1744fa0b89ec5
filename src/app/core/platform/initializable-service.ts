/** Whatever others can wait for. */
export interface Initializable {
  ready(): Promise<unknown>;
}

const patience = 10_000;

/**
 * A service that has to read or ask something before it can be used. Callers wait for `ready()`.
 *
 * Subclasses override `doInit` and call `initResolve` at its end. When the set-up fails, or that of a service it
 * waits for, `ready()` rejects: nobody waits for it in vain.
 */
export abstract class InitializableService implements Initializable {
  private initPromiseResolve!: () => void;
  private initPromiseReject!: (reason: unknown) => void;
  private readonly initPromise: Promise<void>;
  private readonly lateness: ReturnType<typeof setTimeout>;
  private state: 'wait' | 'rejected' = 'wait';

  /** The set-up begins when the services are ready, and not before the subclass has its own fields. */
  constructor(waitFor: Initializable[] = []) {
    this.initPromise = new Promise((resolve, reject) => {
      this.initPromiseResolve = resolve;
      this.initPromiseReject = reject;
    });
    this.lateness = setTimeout(() => console.warn(`${this.constructor.name} init ${this.state}`), patience);
    Promise.all(waitFor.map((service) => service.ready()))
      .then(() => this.doInit())
      .catch((reason: unknown) => this.initReject(reason));
  }

  ready(callback?: () => void): Promise<void> {
    if (callback) this.initPromise.then(callback);
    return this.initPromise;
  }

  doInit(): void | Promise<void> {
    this.initResolve();
  }

  protected initResolve() {
    clearTimeout(this.lateness);
    this.initPromiseResolve();
  }

  protected initReject(reason: unknown) {
    this.state = 'rejected';
    this.initPromiseReject(reason);
  }
}
