/** Whatever others can wait for. */
export interface Initializable {
  ready(): Promise<unknown>;
}

const patience = 10_000;

/**
 * A service that has to read or ask something before it can be used. Callers wait for `ready()`.
 *
 * Subclasses override `doInit` and call `initResolve` at its end. A set-up that fails, or that waits for a service
 * whose set-up failed, rejects `ready()`: whoever waits hears of it.
 */
export abstract class InitializableService implements Initializable {
  private readonly initPromise: Promise<void>;
  private settle!: { resolve: () => void; reject: (reason: unknown) => void };
  private state: 'wait' | 'resolved' | 'rejected' = 'wait';

  /** Without a list the set-up begins on the next tick, with one as soon as all its services are ready. */
  constructor(waitFor?: Initializable[]) {
    this.initPromise = new Promise((resolve, reject) => (this.settle = { resolve, reject }));
    const begin = waitFor
      ? Promise.all(waitFor.map((service) => service.ready()))
      : new Promise((resolve) => setTimeout(resolve));
    begin.then(() => this.doInit()).catch((reason: unknown) => this.initReject(reason));
    this.reportLateness();
  }

  ready(callback?: () => void): Promise<void> {
    if (callback) this.initPromise.then(callback);
    return this.initPromise;
  }

  doInit(): void | Promise<void> {
    this.initResolve();
  }

  protected initResolve() {
    this.state = 'resolved';
    this.settle.resolve();
  }

  protected initReject(reason: unknown) {
    this.state = 'rejected';
    this.settle.reject(reason);
  }

  private reportLateness() {
    const timer = setTimeout(() => console.warn(`${this.constructor.name} init ${this.state}`), patience);
    this.initPromise.then(() => clearTimeout(timer)).catch(() => {});
  }
}
