/** What the widget engine offers once its script has run. It reports its own failures. */
export interface EcomWidget {
  show(hash: string, showId: string | null, gamification?: WidgetGamification): void;
  close(hash: string, showId: string | null): void;
  closeAll(): void;
  embed(hash: string, containerId: string): void;
}

export interface WidgetGamification {
  gamification_id: string;
  id: string;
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
