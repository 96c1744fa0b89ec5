// Makes the picture at the top of the README anew, from the built app: `npm test -- build && npx node e2e/readme-picture.ts`.
import { chromium } from '@playwright/test';
import { startPlatform } from '../local-platform/server.ts';
import { ownBrand } from '../src/app/core/deployment/organizations.ts';
import { findChromium } from '../tools/chromium.ts';
import { Guest } from './guest.ts';

const [width, height, gap] = [390, 844, 24];
/**
 * Port 0 lets the system pick a free port, so the page takes its base address from the running
 * platform.
 */
const platform = await startPlatform({ port: 0, brand: ownBrand });
const browser = await chromium.launch({ executablePath: findChromium() });
const phone = await browser.newPage({
  baseURL: platform.address,
  viewport: { width, height },
  hasTouch: true,
  isMobile: true,
  locale: 'ru-RU',
  timezoneId: 'Europe/Moscow',
});

const guest = new Guest(phone);
// Login, address and cart are arranged before the app first opens, so that it starts with them.
await guest.isLoggedIn();
await guest.hasChosen({ type: 'delivery', address_id: 101 });
const params = { orderType: { code: 10 }, paymentType: '100' };
await guest.hasStored({ cart: JSON.stringify({ products: {}, params }) });

/**
 * Has to stand before the first `takePicture()` call: the function is hoisted, but this constant
 * is not usable until its line has run.
 */
const pictures: string[] = [];
await guest.opensTheApp();
await guest.seesTheMainPage();
await takePicture();
// Each page by itself, so that none is still moving in.
await phone.goto('about:blank');
await guest.opensTheApp('/#/shop/product-list/breakfast');
await phone.getByRole('button', { name: /В корзину.*Омлет/ }).tap();
// The sum on the button counts up.
await phone.getByRole('button', { name: /Оформить заказ.*350/ }).waitFor();
await takePicture();
await phone.goto('about:blank');
await guest.opensTheApp('/#/shop/order');
await phone.getByText('Итого к оплате').waitFor();
await takePicture();

async function takePicture() {
  // Waiting for a quiet network lets images arrive before the screenshot.
  await phone.waitForLoadState('networkidle');
  pictures.push((await phone.screenshot({ animations: 'disabled' })).toString('base64'));
}

/**
 * Three phones side by side need four gaps, counting both edges: 3 × 390 + 4 × 24 = 1266 wide, and
 * 844 + 2 × 24 = 892 high.
 */
const sheet = await browser.newPage({ viewport: { width: 3 * width + 4 * gap, height: height + 2 * gap } });
// The screenshots are embedded as data, so no intermediate files are needed.
await sheet.setContent(`
  <body style="display: flex; gap: ${gap}px; margin: ${gap}px; background: #d9dbe0">
    ${pictures.map((picture) => `<img src="data:image/png;base64,${picture}" style="border-radius: 24px">`).join('')}
`);
await sheet.screenshot({ path: 'readme.jpg', type: 'jpeg', quality: 80 });
// An open browser or server would keep the process from ending.
await browser.close();
await platform.close();
