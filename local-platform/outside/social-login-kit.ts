interface Settings {
  redirectUrl: string;
  state: string;
}

/** The kit of the social login, as far as the app uses it. Runs in the browser: a button, and the way to the network's page and back. */
export function installSocialLogin() {
  let settings: Settings | undefined;

  const login = () => {
    if (!settings) throw new Error('Call Config.init first.');
    const { redirectUrl, state } = settings;
    location.href = `/outside/social-login?${new URLSearchParams({ redirect: redirectUrl, state })}`;
  };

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
