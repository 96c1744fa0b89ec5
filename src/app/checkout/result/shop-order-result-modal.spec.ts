/*
 * Renders the result sheet for one kind of order after another, compares its rows with what the
 * guest should read, then lets the sheet leave and checks where that leads. A case describes the
 * order and its surroundings: the desk, the brand's rule about days, the main page. The
 * surroundings have to be in place before the sheet is created, the order itself comes in through
 * its inputs.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { provideAppStores } from '../../../testing/app-stores';
import { rulesOf } from '../../core/brands/brand-rules';
import { OrgService } from '../../core/brands/org-service';
import { NavService } from '../../core/navigation/nav-service';
import type { PlacedOrder } from '../../core/records/cart';
import { OrderType } from '../../core/records/order-type';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { OrderStateService } from '../../order/table/order-state-service';
import { ShopOrderResultModal } from './shop-order-result-modal';

/**
 * Without a zone the time is read as local, so 12:30 stays 12:30 wherever the test runs.
 */
const at = (time: string) => `2026-12-20T${time}:00`;
const interval_period = { start_period: at('14:00'), end_period: at('15:00') };
const shipping_date = new Date(at('12:30'));
const code = { order_code: 'Ф-7' };

/**
 * One order with its surroundings. A flag left out means no desk, orders for a time of day, and a
 * main page other than the catalogue.
 */
interface Case {
  name: string;
  type: number | null;
  result: Partial<PlacedOrder>;
  table?: boolean;
  forDays?: boolean;
  mainPage?: 'catalogue';
  /**
   * Label and value of a row, joined by a space. Rows without a value must be missing, not empty.
   */
  shows: string[];
  /**
   * Left out, the sheet has to lead to the main page.
   */
  leadsTo?: 'catalogue';
}

describe('ShopOrderResultModal', () => {
  // The external code goes before the order's own; when it is '', 'Ф-7' steps in. Sums of 0, '0'
  // and '0.00' give no row. An interval adds its hours, 14:00 - 15:00, unless orders are for days;
  // an empty interval falls back to the shipping date with its time.
  it.each<Case>([
    {
      name: 'a delivery',
      type: 10,
      result: {
        ...code,
        external_order_code: 'A-12',
        payment_amount: 809,
        discount_tesmaro: 40,
        write_off_bonus: 15,
        interval_period,
      },
      mainPage: 'catalogue',
      shows: [
        'Номер заказа: A-12',
        'Сумма заказа: 809 ₽',
        'Скидка: -40 ₽',
        'Списано бонусов: -15 Б',
        'Дата доставки: 20.12.2026 14:00 - 15:00',
      ],
    },
    {
      name: 'something to collect',
      type: 20,
      result: {
        ...code,
        external_order_code: '',
        payment_amount: 0,
        discount_tesmaro: '0.00',
        write_off_bonus: '0',
        shipping_date,
        interval_period: {},
      },
      shows: ['Номер заказа: Ф-7', 'Дата самовывоза: 20.12.2026 12:30'],
    },
    {
      name: 'a delivery for a day',
      type: 10,
      result: { ...code, shipping_date, interval_period },
      forDays: true,
      shows: ['Номер заказа: Ф-7', 'Дата доставки: 20.12.2026'],
    },
    {
      name: 'something to collect on a day',
      type: 20,
      result: { ...code, shipping_date },
      forDays: true,
      shows: ['Номер заказа: Ф-7'],
    },
    {
      name: 'an order at a table',
      type: 50,
      result: { ...code, shipping_date },
      table: true,
      shows: ['Номер стола: Терраса, 12', 'Номер заказа: Ф-7'],
      leadsTo: 'catalogue',
    },
    {
      name: 'an order without a number',
      type: 10,
      result: { payment_amount: 90, shipping_date },
      table: true,
      shows: ['Сумма заказа: 90 ₽', '20.12.2026 12:30'],
    },
    {
      name: 'an error',
      type: 10,
      result: { ...code, error: 'Кухня <b>закрыта</b><img src="x" onerror="alert(1)">', payment_amount: 90 },
      table: true,
      mainPage: 'catalogue',
      shows: [],
    },
  ])('tells what the guest needs to know of $name', async ({ type, result, shows, ...around }) => {
    const nav = { main: vi.fn(), shopCategoryList: vi.fn() };
    const rules = { ...rulesOf(undefined), ordersForDays: !!around.forDays };
    // The router stands on the order's page, else the sheet would leave without navigating and
    // neither mock would be called.
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: NavService, useValue: nav },
        { provide: OrgService, useValue: { rules } },
        { provide: Router, useValue: { url: '/shop/order', currentNavigation: () => null } },
        { provide: SheetHandle, useValue: {} },
      ],
    });
    await TestBed.inject(AppSettingsStateService).setData({ main_page_type: around.mainPage ? 2 : 1 });
    // The sheet reads the desk's state once, as it is created, so the desk must be set before
    // that.
    const table = TestBed.inject(OrderStateService);
    if (around.table) {
      table.setDeskNumber(12);
      table.setDeskTitle('Терраса, 12');
      table.setOrderId('77');
      table.setIsAddOrderAllow(true);
    }

    const sheet = TestBed.createComponent(ShopOrderResultModal);
    sheet.componentRef.setInput('orderType', type && new OrderType(type));
    sheet.componentRef.setInput('result', { success: true, order_id: 7, ...result });
    await sheet.whenStable();
    const element = sheet.nativeElement as HTMLElement;
    // \s also matches no-break spaces, so '809 ₽' can be compared with a plain one, and the wide
    // gap between day and hours shrinks to one space.
    const rows = [...element.querySelectorAll('dl div')].map((row) =>
      [...row.children].map((part) => part.textContent?.replace(/\s+/g, ' ').trim()).join(' '),
    );
    // An order without a number has no kind, hence no label for its date: the row starts with a
    // space until it is trimmed.
    expect(rows.map((row) => row.trim())).toEqual(shows);
    // The markup of an error is kept, but its onerror handler must be gone. Without an error there
    // is no such element, and both sides are undefined.
    expect(element.querySelector('.error')?.innerHTML).toBe(
      result.error && 'Кухня <b>закрыта</b><img src="x">',
    );

    // No Ionic outlet runs here, so the hook is called by hand. A catalogue as main page isn't
    // enough for the delivery: adding to an order must be allowed as well. At the table the order
    // id '77' takes the place of that main page.
    sheet.componentInstance.ionViewWillLeave();
    expect(nav.shopCategoryList).toHaveBeenCalledTimes(around.leadsTo ? 1 : 0);
    expect(nav.main).toHaveBeenCalledTimes(around.leadsTo ? 0 : 1);
  });
});
