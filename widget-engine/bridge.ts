import type { ElementCustomProps, WidgetProps } from './model/widget-props.ts';

/** What the host hears with each event. */
export interface WidgetEventPayload {
  widget_meta: { widget_show_id: string | null; gamification_id?: string };
  widget_data?: { type?: string; id?: string; value: unknown }[];
}

/** The game that a pop-up belongs to, and the page that its button opens. */
export interface WidgetGamification {
  gamification_id: string;
  id: string;
}

/** What a host can ask for. No request fails towards the host: what went wrong stands on the console. */
export interface EcomWidget {
  /**
   * A pop-up. Without an identifier the engine registers the showing itself. Resolves when the pop-up has appeared, or to
   * false when it doesn't come.
   */
  show(
    hash: string,
    showId?: string | null,
    gamification?: WidgetGamification,
    elementsCustomProps?: ElementCustomProps[],
  ): Promise<boolean>;
  close(hash: string, showId?: string | null): void;
  closeAll(): void;
  preview(hash: string, elementsCustomProps?: ElementCustomProps[]): void;
  manualPreview(widgetProps: WidgetProps, elementsCustomProps?: ElementCustomProps[]): void;
  /** The first page of a widget, drawn out of sight to take a picture of it. */
  getPreviewImage(widgetProps: WidgetProps): HTMLElement | undefined;
  /** Draws a widget inside an element of the host's page. */
  embed(hash: string, containerId: string, elementsCustomProps?: ElementCustomProps[]): void;
}

/**
 * The one place where the engine and the page that shows its widgets meet: each puts there what the other one calls. The
 * addresses and the listener are read once, when the engine starts.
 */
export interface EcomWidgetBridge {
  processEvent?: (name: string, payload: WidgetEventPayload) => void;
  getSessionKey?: () => string | null;
  /** Where the widget service is. */
  widgetUrl?: string;
  /** Where the loyalty platform takes new buyers, up to the last slash. */
  leadsUrl?: string;
  /** Is put before the address of a picture that masks others, for servers that don't share their pictures. */
  pictureProxyUrl?: string;
  widget?: EcomWidget;
}

const withBridge = window as { ecom?: EcomWidgetBridge };

export const ecom = (): EcomWidgetBridge => (withBridge.ecom ??= {});
