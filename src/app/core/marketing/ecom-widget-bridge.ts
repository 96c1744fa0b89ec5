/** What the app asks of the widget engine once its script has run. The engine reports its own failures. */
export interface EcomWidget {
  show(hash: string, showId: string | null): void;
  close(hash: string, showId: string | null): void;
  embed(hash: string, containerId: string): void;
}

/** The one place where app and widget engine meet: each puts there what the other one calls. */
export interface EcomWidgetBridge {
  widget?: EcomWidget;
  /** The engine reads this once, when its script starts. */
  processEvent?: (name: string, payload: object) => void;
  getSessionKey?: () => string | null;
}

declare global {
  interface Window {
    ecom?: EcomWidgetBridge;
  }
}
