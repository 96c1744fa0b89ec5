/*
 * Shows the consent page of the login and gives both links their way back to the redirect address;
 * without a valid http or https address there is no page.
 */
import { escapeXml } from '../pictures/svg.ts';
import { outsidePage } from './pages.ts';

/** The network's page: whoever agrees comes back as the demo guest. */
export function socialLoginPage(query: URLSearchParams): string | undefined {
  const redirect = query.get('redirect') ?? '';
  if (!URL.canParse(redirect)) return undefined;
  const back = new URL(redirect);
  if (!/^https?:$/.test(back.protocol)) return undefined;
  // Taken before the parameters are set, because back is changed in place and would carry the code
  // here too.
  const declined = back.href;
  back.searchParams.set('code', 'local-code');
  back.searchParams.set('state', query.get('state') ?? '');
  back.searchParams.set('device_id', 'local-device');
  back.searchParams.set('type', 'code_v2');
  return outsidePage(
    'VK ID',
    `<h1>VK ID</h1><p>Кафе «Фенек» просит ваш номер телефона</p>
     <a href="${escapeXml(back.href)}">Продолжить как Анна</a>
     <a class="quiet" href="${escapeXml(declined)}">Отменить</a>`,
  );
}
