/*
 * Lets a browser pick variants of the café and remembers them in a cookie, with nothing kept on
 * the server. chooseScenarios shows the form or writes the cookie, and chosenScenarios reads it
 * back on later requests. The cookie joins names with dots and the address separates them with
 * commas, so a key of `scenarios` must contain neither, nor a semicolon.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { outsidePage } from '../outside/pages.ts';

/**
 * Other ways in which the café may be set up. A browser chooses them for itself on the page "/local-platform/scenario",
 * or by opening "/local-platform/scenario?use=several-cities,captcha"; an empty `use` gives the plain café back.
 */
export const scenarios = {
  'several-cities': 'Кафе в двух городах: гость выбирает свой',
  'social-login': 'Вход через VK ID',
  captcha: 'Проверка «я не робот» перед отправкой кода',
  'registration-form': 'Анкета при регистрации',
  'map-first': 'Главная страница — карта',
  'typed-address': 'Адрес доставки пишут, а не показывают на карте',
  'named-zones': 'Зоны доставки на карте с названиями',
  'catalog-first': 'Главная страница — меню',
  'menu-in-one': 'Всё меню одной лентой',
  'menu-in-rows': 'Блюда по одному в ряд',
  'long-menu': 'Меню из 600 блюд в 40 разделах',
  'menu-to-read': 'Меню можно только смотреть',
  brands: 'Две кухни под одной крышей, у каждой своё меню',
  intervals: 'Доставка по интервалам',
  'pos-lists': 'Город и улицу гость выбирает из списков кассовой системы',
  'tables-pay-at-once': 'За столиком оплачивают каждый заказ, а не общий счёт',
  survey: 'Анкета в поп-апе: вопросы всех видов',
  'payment-groups':
    'У кафе свои способы заказа: на Патриарших только забирают, предзаказ есть на Чистых прудах и в Сокольниках',
} as const;

/**
 * Follows the keys above, so a new entry there is at once a valid type, an accepted name and a box
 * on the form.
 */
export type Scenario = keyof typeof scenarios;

const cookieName = 'scenarios';

export function chosenScenarios(request: IncomingMessage): ReadonlySet<Scenario> {
  const cookies = (request.headers.cookie ?? '').split(/;\s*/);
  const own = cookies.find((cookie) => cookie.startsWith(`${cookieName}=`));
  // `scenarios=captcha.survey` gives a set of those two. Names that aren't known, such as one
  // since renamed, are dropped without an error, and a request without the cookie gives an empty
  // set.
  return new Set(
    own
      ?.slice(cookieName.length + 1)
      .split('.')
      .filter(isScenario),
  );
}

export function chooseScenarios(url: URL, request: IncomingMessage, response: ServerResponse) {
  // Tests for presence, not for a value: no `use` shows the form, while an empty one goes on and
  // clears the choice.
  if (!url.searchParams.has('use')) return offerScenarios(request, response);
  // `use=captcha,survey` and `use=captcha&use=survey` come to the same. The form sends the second
  // kind, together with an empty `use` that the filter drops.
  const names = url.searchParams
    .getAll('use')
    .flatMap((list) => list.split(','))
    .filter(Boolean);
  const unknown = names.filter((name) => !isScenario(name));
  // One unknown name refuses the whole request, and the cookie stays as it was.
  if (unknown.length) {
    const known = Object.entries(scenarios).map(([name, meaning]) => `${name}: ${meaning}`);
    response.writeHead(400, { 'content-type': 'text/plain; charset=utf-8' });
    return response.end(`Нет таких: ${unknown.join(', ')}\n\n${known.join('\n')}\n`);
  }
  // With no names the cookie is written empty, which chosenScenarios reads as the plain café. It
  // has no expiry, so it lasts for the browser session. The 303 makes the browser fetch the start
  // page with GET.
  return response
    .writeHead(303, { 'set-cookie': `${cookieName}=${names.join('.')}; Path=/; SameSite=Lax`, location: '/' })
    .end();
}

function offerScenarios(request: IncomingMessage, response: ServerResponse) {
  const chosen = chosenScenarios(request);
  const rows = Object.entries(scenarios).map(
    ([name, meaning]) =>
      `<label><input type="checkbox" name="use" value="${name}"${chosen.has(name as Scenario) ? ' checked' : ''}> ${meaning}</label>`,
  );
  // The form names no action, so it comes back to this same page. The hidden empty `use` is needed
  // when no box is ticked: without it nothing would be sent, and the form would appear again
  // instead of the plain café.
  const page = outsidePage(
    'Другое кафе',
    `<h1>Каким будет кафе?</h1>
    <style>label { display: block; padding: 8px 0; text-align: start }</style>
    <form><input type="hidden" name="use">${rows.join('')}<button>Открыть приложение</button></form>
    <a class="quiet" href="/?qr-url-desk=table-3">Сесть за стол 3</a>`,
  );
  response.writeHead(200, { 'content-type': 'text/html; charset=utf-8' }).end(page);
}

function isScenario(name: string): name is Scenario {
  // Own keys only, so `toString`, which every object inherits, isn't taken for a scenario.
  return Object.hasOwn(scenarios, name);
}
