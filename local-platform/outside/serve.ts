/*
 * Answers requests under /outside/ by the first part of the path after it. The map is asked first
 * and passes on names that it does not know; then come the browser scripts, the small pages and
 * last the bank, the one service here that also reads a request body. Whatever finds no content
 * ends in answer as a 404.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { bodyOf } from '../receive.ts';
import { send } from '../send.ts';
import { answerOfBank, bankPage } from './bank.ts';
import { installCaptcha } from './captcha-kit.ts';
import { answerOfMap } from './map/serve-map.ts';
import { installSocialLogin } from './social-login-kit.ts';
import { outsidePage } from './pages.ts';
import { socialLoginPage } from './social-login-page.ts';

/** Each is sent as its own source text, so it must not use anything from outside itself. */
const scripts = new Map([
  ['captcha.js', installCaptcha],
  ['social-login.js', installSocialLogin],
]);

/** Stand-ins for the services of others: scripts that the app loads, and pages that it opens. */
export async function serveOutside(url: URL, request: IncomingMessage, response: ServerResponse) {
  const [name = '', id = ''] = url.pathname.replace('/outside/', '').split('/');
  const map = answerOfMap(url);
  if (map) return send(request, response, { ...map, caching: 'public, max-age=3600' });
  const install = scripts.get(name);
  // A function in a template string turns into its source; the brackets around it make it an
  // expression that can be called at once.
  if (install) return answer(response, `(${install})();`, 'text/javascript');
  if (name === 'social-login') return answer(response, socialLoginPage(url.searchParams), 'text/html');
  if (name === 'taxi') return answer(response, outsidePage('Такси', '<h1>Такси уже едет</h1>'), 'text/html');
  if (name === 'network') return answer(response, networkPage(id), 'text/html');
  if (name === 'partners') return answer(response, partnersPage, 'text/html');
  if (name !== 'bank') return answer(response, undefined, '');
  if (request.method === 'GET') return answer(response, bankPage(id), 'text/html');
  // Any method but GET ends here, and only here is the body awaited.
  return answer(response, answerOfBank(id, await bodyOf(request)), 'application/json');
}

function answer(response: ServerResponse, content: string | undefined, type: string) {
  // An empty text counts as nothing too. A login page refused for its redirect address arrives
  // here as undefined.
  if (!content) return response.writeHead(404).end('Not found');
  return response.writeHead(200, { 'content-type': `${type}; charset=utf-8` }).end(content);
}

/** Leads back to the app with what the app waits for. */
function networkPage(name: string): string {
  const next: Record<string, [label: string, address: string]> = {
    'login-vk': ['Войти', 'welcome-back#code=1234'],
    'login-od': ['Войти', 'welcome-back#access_token=key&session=1'],
    post: ['Опубликовать', '/outside/task-is-done'],
    group: ['Вступить', '#joined'],
  };
  // An unknown name gets a link to #, which stays on the page.
  const [label, address] = next[name] ?? ['Закрыть', '#'];
  return outsidePage('Социальная сеть', `<h1>Социальная сеть</h1><a href="${address}">${label}</a>`);
}

const partnersPage = outsidePage(
  'Друзья «Фенека»',
  `<h1>Друзья «Фенека»</h1>
    <p>Книжный «Переплёт»: скидка 10 % по вашей карте</p>
    <p>Кино «Заря»: попкорн к любому билету</p>`,
);
