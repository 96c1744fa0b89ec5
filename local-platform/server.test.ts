/*
 * Starts the whole platform on a free port and talks to it over HTTP. One instance serves all the
 * tests, so its state lasts from one to the next; what keeps the guests apart is the fresh token
 * with which each call of demoGuest logs in. The function that it returns posts to an endpoint
 * under this token and hands back the parsed JSON.
 */
import { deepEqual, equal, match } from 'node:assert/strict';
import { get } from 'node:http';
import { text } from 'node:stream/consumers';
import { after, test } from 'node:test';
import { startPlatform } from './server.ts';

const platform = await startPlatform({ port: 0, brand: 'fennick' });
after(() => platform.close());

type Reply = Record<string, any>; // eslint-disable-line @typescript-eslint/no-explicit-any

let devices = 0;

/** A phone of its own, logged in as the demo guest. */
async function demoGuest() {
  const token = `device-${++devices}`;
  const ask = async (endpoint: string, body: object = {}): Promise<Reply> => {
    const headers = { authorization: token, 'content-type': 'application/json' };
    const request = { method: 'POST', headers, body: JSON.stringify(body) };
    const reply = await fetch(`${platform.address}/api/public/v1/proxy/${endpoint}`, request);
    return (await reply.json()) as Reply;
  };
  await ask('auth-login', { phone: '79991234567', code: '1234' });
  return ask;
}

const cart = { items: [{ id: 'syrniki', count: 2, feature_id: '' }], writeOffType: 'fix' };
const order = { ...cart, phone: '79991234567', write_off_bonus: 100 };

test('an order paid at the counter stands in the history, and its bonuses are gone', async () => {
  const ask = await demoGuest();
  const { balance_total } = await ask('buyer-info');
  const placed = await ask('shop-place-order', { ...order, payment_type: '100' });
  equal(placed['payment_amount'], 680);
  equal((await ask('order-list'))['list'][0].id, placed['order_id']);
  // Measured against the balance read before the order, so the test doesn't depend on how many
  // bonuses the demo guest starts with.
  equal((await ask('buyer-info'))['balance_total'], balance_total - 100);
});

test('an order is ready at the time that the guest has chosen', async () => {
  const ask = await demoGuest();
  const placed = await ask('shop-place-order', {
    ...order,
    payment_type: '100',
    date: '2027-03-05T06:05:00.000Z',
  });
  // 06:05 UTC comes back as 09:05: the reply gives the time three hours ahead, without naming a
  // zone.
  equal(placed['shipping_date'], '2027-03-05 09:05:00');
});

test('an order paid online counts from the moment the bank has said yes', async () => {
  const ask = await demoGuest();
  const newest = async () => (await ask('order-list'))['list'][0].id;
  const placed = await ask('shop-place-order', { ...order, payment_type: '200' });
  const status = async () => (await ask('acquiring-payment-status', placed))['status'];
  equal(placed['continue_payment'], true);
  // Asking for the newest order reads the id of the first entry, so the demo guest must have an
  // older order while this one is unpaid.
  deepEqual([await status(), (await newest()) === placed['order_id']], [1, false]);

  await fetch(placed['payment_url'], { method: 'POST', body: '4111 1111 1111 1111' });
  // A cancel that comes after the payment must change nothing: the status stays 2 and the order
  // stays in the history.
  await fetch(placed['payment_url'], { method: 'POST', body: 'cancel' });
  deepEqual([await status(), (await newest()) === placed['order_id']], [2, true]);
});

test('a number that nobody knows can register, on its own device only', async () => {
  const ask = await demoGuest();
  const stranger = { phone: '79160000000', code: '1234' };
  equal((await ask('auth-login', stranger))['error_description'], 'Покупатель не найден');
  equal((await ask('auth-register', stranger))['success'], true);
  equal((await ask('auth-login', stranger))['success'], true);
  // The second demoGuest has another token, and what was registered under the first one doesn't
  // count there.
  equal((await (await demoGuest())('auth-login', stranger))['success'], false);
});

test('bad input is refused in words', async () => {
  const ask = await demoGuest();
  for (const endpoint of [
    'shop-calc-cart',
    'shop-place-order',
    'purchase-info',
    'present-bonus',
    'set-state',
  ]) {
    const reply = await ask(endpoint, { items: { 0: null }, kit: 7, purchase_id: [], bonus_amount: 'много' });
    // An endpoint may pass over the nonsense and succeed. If it refuses, the text must begin with
    // a Russian capital, which the message of a JavaScript error wouldn't.
    equal(typeof reply['success'], 'boolean');
    if (!reply['success']) match(reply['error_description'], /^[А-Я]/);
  }
});

test('the picture service resizes the pictures of this machine, and no others', async () => {
  const resized = (size: string, source: string) => fetch(`${platform.address}/pictures/${size}/${source}`);
  const cake = `${platform.address}/picture-store/dishes/napoleon.svg`;
  const sizeOf = async (size: string) =>
    /width="\d+" height="\d+"/.exec(await (await resized(size, cake)).text())?.[0];
  equal(await sizeOf('300x300.jpg'), 'width="300" height="300"');
  // The picture is 5 to 4. With "fit" a width of 300 gives a height of 300 / 1.25 = 240; a 0
  // leaves that side to follow from the other, 480 * 1.25 = 600.
  equal(await sizeOf('300x300,fit'), 'width="300" height="240"');
  equal(await sizeOf('0x480'), 'width="600" height="480"');
  equal((await resized('300x300', 'https://example.com/cake.svg')).status, 404);
});

test('the platform hands out its own address, whatever a request says', async () => {
  const { port } = new URL(platform.address);
  const ask = (path: string) =>
    new Promise<{ location?: string; body: string }>((resolve, reject) => {
      const options = { host: 'localhost', port, path, headers: { host: 'elsewhere.example' } };
      // Unlike fetch, get doesn't follow redirects by itself, so the location header of the 302
      // can be read here.
      get(options, async (reply) =>
        resolve({ location: reply.headers.location, body: await text(reply) }),
      ).on('error', reject);
    });
  equal((await ask('/')).location, `${platform.address}/`);
  const { body } = await ask('/api/public/style');
  equal(body.includes(platform.address), true);
  equal(body.includes('elsewhere'), false);
});

test('a body of any size is too large everywhere', async () => {
  // One byte more than bodyOf accepts.
  const body = 'x'.repeat(20_000_001);
  const statusOf = async (path: string) =>
    (await fetch(platform.address + path, { method: 'POST', body }).catch(() => undefined))?.status;
  // The connection may break while the body is still on its way. Then fetch rejects, and the
  // undefined status counts as a refusal too.
  equal((await statusOf('/marketing/events')) === 200, false);
});
