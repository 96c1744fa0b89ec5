interface Settings {
  redirectUrl: string;
  state: string;
  responseMode?: 'callback';
}

/** The kit of the social login, as far as the app uses it. Runs in the browser: a button, and the way to the network's page and back. */
export function installSocialLogin() {
  const windowClosed = 102;
  let settings: Settings | undefined;

  const login = () => {
    if (!settings) throw new Error('Call Config.init first.');
    const { redirectUrl, state, responseMode } = settings;
    const page = `/outside/social-login?${new URLSearchParams({ redirect: redirectUrl, state })}`;
    if (responseMode === 'callback') return replyFrom(window.open(page));
    location.href = page;
    return new Promise(() => {});
  };

  /** The network's page ends on an address of the app, which this window may read. */
  const replyFrom = (page: Window | null) =>
    new Promise((resolve, reject) => {
      const watch = setInterval(() => {
        const reply = new URLSearchParams(page?.closed === false ? page.location.search : '');
        if (page?.closed === false && !reply.has('code')) return;
        clearInterval(watch);
        if (reply.has('code')) resolve(Object.fromEntries(reply));
        else reject({ code: windowClosed });
        page?.close();
      }, 100);
    });

  class OneTap {
    render({ container }: { container: HTMLElement }) {
      const button = document.createElement('button');
      button.type = 'button';
      button.textContent = 'Войти с VK ID';
      button.style.cssText =
        'width:100%;height:44px;border:0;border-radius:8px;background:#07f;color:#fff;font:500 16px system-ui';
      button.onclick = login;
      container.replaceChildren(button);
      return this;
    }
  }

  const Config = { init: (own: Settings) => (settings = own) };
  Object.assign(window, { VKIDSDK: { Config, OneTap, Auth: { login } } });
}
