/** The captcha service's object on the window, as far as the app uses it. Its script puts it there. */
export interface SmartCaptcha {
  render(container: HTMLElement, options: SmartCaptchaOptions): number;
  subscribe(widgetId: number, event: 'success', listener: (token: string) => void): unknown;
  subscribe(
    widgetId: number,
    event: 'challenge-hidden' | 'network-error' | 'javascript-error',
    listener: () => void,
  ): unknown;
  execute(widgetId: number): void;
  reset(widgetId: number): void;
  destroy(widgetId: number): void;
}

interface SmartCaptchaOptions {
  sitekey: string;
  hl: 'ru';
  invisible: true;
  hideShield: true;
}

declare global {
  interface Window {
    smartCaptcha?: SmartCaptcha;
  }
}
