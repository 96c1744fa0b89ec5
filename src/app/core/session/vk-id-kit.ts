/** The social login's own kit, as far as the app uses it. Its script puts it on the window. */
export interface VkIdKit {
  Config: { init(settings: VkIdSettings): unknown };
  Auth: { login(): Promise<{ code: string; state: string; device_id: string }> };
  OneTap: new () => { render(options: { container: HTMLElement }): unknown };
}

export interface VkIdSettings {
  app: number;
  state: string;
  codeChallenge?: string;
  redirectUrl: string;
  /** Without one the kit leaves the page and comes back to `redirectUrl`. */
  mode?: 'new_tab';
  responseMode?: 'callback';
}

declare global {
  interface Window {
    VKIDSDK?: VkIdKit;
  }
}
