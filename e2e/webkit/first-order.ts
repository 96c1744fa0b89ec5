// The engine of iPhones on a new device, from the first page to an order: `npm test -- build webkit`.
import { startPlatform } from '../../local-platform/server.ts';
import { ownBrand } from '../../src/app/core/deployment/organizations.ts';
import { Phone } from './phone.ts';

const platform = await startPlatform({ port: 0, brand: ownBrand });
const phone = new Phone();
try {
  await phone.start();
  await phone.opens(platform.address);
  await phone.taps('Меню');
  await phone.taps('Завтраки');
  await phone.taps('В корзину');

  await phone.taps('Введите номер телефона');
  await phone.types('9991234567');
  await phone.taps('Далее');
  await phone.taps('_ _ _ _');
  await phone.types('1234');
  await phone.taps('Войти');

  await phone.taps('Самовывоз');
  await phone.taps('Выбрать адрес самовывоза');
  await phone.taps('Патриарших');
  await phone.taps('Продолжить');

  // The same words lead from the menu to the cart, from there to the order page, and from that to the kitchen.
  await phone.taps('Оформить заказ');
  await phone.sees('Количество приборов');
  await phone.taps('Оформить заказ');
  await phone.sees('Комментарий к заказу');
  await phone.taps('Оформить заказ');
  await phone.sees('Номер заказа');
} catch (error) {
  // There may be no window yet.
  await phone.keepsPicture('test-results/webkit.png').catch(() => {});
  throw error;
} finally {
  phone.end();
}
process.exit();
