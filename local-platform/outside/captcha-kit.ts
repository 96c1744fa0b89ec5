/**
 * Puts a stand-alone captcha on window: render hands out an id, subscribe ties listeners to it,
 * and execute opens a dialog whose closing calls them. Each widget keeps one listener for an
 * event, so a later one replaces the earlier.
 */
type Listener = (token?: string) => void;

/** The captcha object of the page, as far as the app uses it. Runs in the browser: always asks, and believes every "yes". */
export function installCaptcha() {
  const widgets: Map<string, Listener>[] = [];

  const ask = (id: number) => {
    const dialog = document.createElement('dialog');
    dialog.style.cssText = 'border:0;border-radius:16px;padding:24px;font:16px system-ui;text-align:center';
    dialog.innerHTML = `
      <style>dialog button { display: block; width: 100%; padding: 14px; margin-top: 12px; border: 0; border-radius: 12px; font: inherit }</style>
      <p>Подтвердите, что вы не робот</p>
      <form method="dialog">
        <button value="yes" style="background: #fc3; color: #000">Я не робот</button>
        <button style="background: none; color: #666">Закрыть</button>
      </form>`;
    dialog.onclose = () => {
      dialog.remove();
      // Closing with Escape or the second button leaves no "yes", so only "challenge-hidden" is
      // heard; after a "yes" the token comes first.
      if (dialog.returnValue === 'yes') widgets[id]?.get('success')?.(`local-${Date.now()}`);
      widgets[id]?.get('challenge-hidden')?.();
    };
    document.body.append(dialog);
    dialog.showModal();
  };

  const smartCaptcha = {
    // The id is the index in widgets: the first is 0.
    render: () => widgets.push(new Map()) - 1,
    subscribe: (id: number, event: string, listener: Listener) => {
      widgets[id]?.set(event, listener);
      return () => widgets[id]?.delete(event);
    },
    execute: ask,
    reset: () => {},
    // Empties the map but keeps its place, so other ids stay valid.
    destroy: (id: number) => widgets[id]?.clear(),
  };
  Object.assign(window, { smartCaptcha });
}
