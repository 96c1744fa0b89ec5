/** What the app asks of the widget engine once its script has run. The engine reports its own failures. */
export interface EcomWidget {
  /** False: the pop-up doesn't come. */
  show(hash: string, showId: string | null): Promise<boolean> | void;
  /** Without the identifier of a showing: what is embedded under this hash. */
  close(hash: string, showId: string | null): void;
  embed(hash: string, containerId: string): void;
}

/** The one place where app and widget engine meet: each puts there what the other one calls. */
export interface EcomWidgetBridge {
  widget?: EcomWidget;
  /** The engine reads this once, when its script starts. */
  processEvent?: (name: string, payload: object) => void;
  getSessionKey?: () => string | null;
  /** Where the engine asks for widgets, registers new buyers, and fetches pictures. Likewise read once. */
  widgetUrl?: string;
  leadsUrl?: string;
  pictureProxyUrl?: string;
}

declare global {
  interface Window {
    ecom?: EcomWidgetBridge;
  }
}
