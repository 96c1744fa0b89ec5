/*
 * Plays the host of the time chooser: it sets inputs, acts on the rendered controls and collects
 * what the component emits. The component doesn't apply a choice by itself, so a test that needs
 * the host's answer passes it in through update. Clock and date input give the same fixed moment,
 * which keeps the results independent of the day the tests run.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideAppStores } from '../../../testing/app-stores';
import { OrgService } from '../../core/brands/org-service';
import { CLOCK } from '../../core/platform/clock';
import type { IntervalPeriod } from '../../core/records/cart';
import type { OrderTimeChange } from '../../order/time/records';
import { OrderTimeComponent } from './order-time-component';

const date = new Date('2024-03-04T13:15');
/**
 * Only the hours of an interval are shown; its day in 2020 plays no part in the expected texts.
 */
const morning: IntervalPeriod = { id: 7, start_period: '2020-01-01T10:00', end_period: '2020-01-01T12:00' };
const noon: IntervalPeriod = { id: 12, start_period: '2020-01-01T12:00', end_period: '2020-01-01T14:00' };

describe('OrderTimeComponent', () => {
  // One object for all tests. The component reads the rule once, when it is created, so a test has
  // to change it before calling show.
  const rules = { ordersForDays: false };
  let fixture: ComponentFixture<OrderTimeComponent>;
  let changes: OrderTimeChange[];

  async function show(inputs: Record<string, unknown>) {
    fixture = TestBed.createComponent(OrderTimeComponent);
    changes = [];
    // Subscribes before the first inputs are set, so that no early change is missed.
    fixture.componentInstance.orderTimeChange.subscribe((change) => changes.push(change));
    await update({ date, ...inputs });
  }

  // Stands for the host's answer: sets the inputs by name and waits until the view has followed.
  async function update(inputs: Record<string, unknown>) {
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
  }

  // Searches anew on each call, so it sees the elements of the latest rendering.
  const all = (selector: string) => [...fixture.nativeElement.querySelectorAll(selector)] as HTMLElement[];
  const modes = () =>
    all('app-choice-tray button').map((button) => [button.textContent?.trim(), button.ariaPressed]);

  beforeEach(() => {
    rules.ordersForDays = false;
    // The kit's wheel watches whether it is in view.
    vi.stubGlobal(
      'IntersectionObserver',
      vi.fn(
        class {
          /**
           * Does nothing, so no test hears that the wheel has come into view.
           */
          observe() {}
          disconnect() {}
        },
      ),
    );
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        provideIonicAngular(),
        { provide: CLOCK, useValue: () => date },
        { provide: OrgService, useValue: { rules } },
      ],
    });
  });

  it('offers the nearest time or a set one', async () => {
    await show({ isNearestTime: false });
    expect(modes()).toEqual([
      ['В ближайшее время', 'false'],
      ['Ко времени', 'true'],
    ]);

    // The host doesn't answer between the clicks, so isNearestTime stays false for the second one
    // too, and the wheel has no reason to open.
    for (const button of all('app-choice-tray button')) button.click();
    expect(changes).toEqual([
      { date, isNearestTime: true, intervalPeriod: {} },
      { date, isNearestTime: false, intervalPeriod: {} },
    ]);
  });

  it('offers the intervals of the day', async () => {
    await show({ deliveryType: 'interval', isNearestTime: false, intervalPeriods: [morning, noon] });
    expect(modes()).toEqual([]);
    expect(all('ion-select-option').map((option) => option.textContent?.trim())).toEqual([
      '10:00 - 12:00',
      '12:00 - 14:00',
    ]);

    // The select reports the id as text, while the intervals have numbers: "12" must still find
    // the interval with id 12. The emitted date stays the day of the order.
    all('ion-select')[0].dispatchEvent(new CustomEvent('ionChange', { detail: { value: '12' } }));
    expect(changes).toEqual([{ date, isNearestTime: false, intervalPeriod: noon }]);

    await update({ intervalPeriods: [] });
    expect(all('p').at(-1)?.textContent).toBe('Выберите другую дату заказа');
  });

  it.each([
    ['is shown, and its intervals open', '2024-03-06T10:00:00', 1],
    ['gives way to the day that the host keeps instead', '2024-03-04T13:15:00', 0],
  ])('a picked day %s', async (_, answer, opened) => {
    // Without it the wheel would end at the clock's 4 March, and 6 March would lie outside its
    // range.
    const maxDate = new Date('2024-04-04T00:00');
    await show({ deliveryType: 'interval', intervalPeriods: [morning, noon], maxDate });
    const wheel = all('ion-datetime')[0] as HTMLIonDatetimeElement;
    const intervals = all('ion-select')[0] as HTMLIonSelectElement;
    const open = vi.spyOn(intervals, 'open').mockResolvedValue(undefined);

    // Imitates the guest: the wheel takes the new value first and then reports it.
    wheel.value = '2024-03-06T13:15:00';
    wheel.dispatchEvent(new CustomEvent('ionChange', { detail: { value: wheel.value } }));
    // The second answer is the old moment but a new Date object. That counts as a changed input,
    // so the wheel leaves the picked 6 March and returns to the 4th.
    await update({ date: new Date(answer), intervalPeriods: [morning, noon] });
    expect(wheel.value).toBe(answer);
    // Only the day is compared: 10:00 on 6 March still matches the picked 13:15 and opens the
    // intervals, 4 March doesn't.
    expect(open).toHaveBeenCalledTimes(opened);
  });

  it('hides the date of the nearest time where guests choose only a day', async () => {
    rules.ordersForDays = true;
    await show({ isNearestTime: true });
    expect(all('ion-datetime-button')).toHaveLength(0);

    // The rule stays on; the date returns only because the nearest time is no longer wanted.
    await update({ isNearestTime: false });
    expect(all('ion-datetime-button')).toHaveLength(1);
  });
});
