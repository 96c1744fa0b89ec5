import { inject, Injectable } from '@angular/core';
import { ApiHelperService } from '../../core/api/api-helper-service';
import { isReplyLost } from '../../core/api/is-reply-lost';
import { AppStateService } from '../../core/app-state/app-state-service';
import { InitializableService } from '../../core/platform/initializable-service';
import { PlatformService } from '../../core/platform/platform-service';
import type { StatefullItems } from '../../core/records/cart';
import type { ApiError, ApiReply } from '../../core/records/common';
import { AnotherTry } from '../../core/requests/another-try';
import { aMoment, waitAtMost } from '../../core/requests/guards';
import { ForgetService } from '../../core/storage/forget-service';
import { SettingsService } from '../../core/storage/settings-service';
import { OrderSalePointStateService } from '../place/order-sale-point-state-service';
import { OrderTypeStateService } from '../type/order-type-state-service';

/** Where an order goes. The platform takes it from its own copy alone: the order itself doesn't tell it. */
type Place = Required<
  Pick<StatefullItems, 'type' | 'address_id' | 'takeaway_physical_sale_point_id' | 'city_id'>
>;

const nowhere: Place = { type: null, address_id: null, takeaway_physical_sale_point_id: null, city_id: null };
const keysOfPlace = Object.keys(nowhere);

/** Lost: nobody knows whether the platform has got it. */
type Answer = 'taken' | 'refused' | 'lost';

/**
 * The platform's copy of the guest's order choices: a mirror. No step on the device waits for it or fails with it. One
 * record is sent at a time, and what changes meanwhile makes up the next. What a bad connection loses is sent again by
 * itself, and with the next change.
 *
 * The platform counts a cart and delivers an order by this copy. Whoever sends such a request asks `settled` first:
 * without a yes the order would go to the place that the guest had chosen before.
 */
@Injectable({ providedIn: 'root' })
export class StatefullService extends InitializableService {
  private readonly apiHelperService = inject(ApiHelperService);
  private readonly appStateService = inject(AppStateService);
  private readonly settings = inject(SettingsService);
  private readonly orderType = inject(OrderTypeStateService);
  private readonly place = inject(OrderSalePointStateService);

  private atStart?: Promise<StatefullItems & ApiReply>;
  /** What the platform doesn't have yet, the oldest first. */
  private waiting: StatefullItems[] = [];
  private lastTry = Promise.resolve();
  private isSending = false;
  private order: Promise<unknown> = Promise.resolve();
  private readonly anotherTry = new AnotherTry(() => this.sendWaiting());
  /** What the platform has taken from this phone last. Empty when nobody knows. */
  private takenTime = '';
  /** The platform has refused a part of the place: until it takes the whole, an order would go elsewhere. */
  private isPlaceRefused = false;

  constructor() {
    super([inject(ApiHelperService), inject(PlatformService)]);
    inject(ForgetService).onForgetBuyer(() => this.forgetBuyer());
  }

  set(items: StatefullItems): void {
    this.appStateService.setReadyToDisplayState();
    this.waiting.push(items);
    void this.sendWaiting();
  }

  /**
   * Call before an order is sent. All phones of a buyer write to the same copy, and another one may have chosen another
   * place meanwhile: the order goes where this phone says.
   */
  repeatPlace(): void {
    this.set(this.placeOnDevice());
  }

  /** For all who take up the choices of the last run: they share one answer. */
  getAtStart(): Promise<StatefullItems & ApiReply> {
    return (this.atStart ??= this.get().catch((error: unknown) => {
      this.atStart = undefined;
      throw error;
    }));
  }

  /** Includes what was set before, unless that takes long. Rejects when the server can't be reached or refuses. */
  async get(): Promise<StatefullItems & ApiReply> {
    await this.settled();
    if (this.isOfFormerBuyer) throw new Error('The platform still has the choices of the former buyer');
    return this.apiHelperService.get<StatefullItems & ApiReply>('get-state');
  }

  /**
   * Waits until the platform has every choice that was set before, or as long as the caller's patience lasts, and says
   * whether it knows the place. What was lost or refused gets one more try.
   */
  async settled(milliseconds = aMoment): Promise<boolean> {
    await waitAtMost(milliseconds, this.bringUpToDate());
    return this.isUpToDate;
  }

  /** Whether the platform knows the place at this very moment. All else, such as the time, stands in the order itself. */
  get isUpToDate(): boolean {
    return !this.waiting.some(saysPlace) && !this.isPlaceWrong;
  }

  /**
   * For an order that has been sent. The platform looks into its copy when it gets to the order, and on a bad line a
   * later choice might be there first: until the order is answered, the platform hears of none.
   */
  keepFor<Reply>(answer: Promise<Reply>): Promise<Reply> {
    this.order = answer.catch(() => undefined);
    return answer;
  }

  private async bringUpToDate() {
    await this.lastTry;
    if (this.isPlaceWrong) this.waiting.push(this.placeOfOrder());
    if (this.waiting.length) await this.sendWaiting();
  }

  /** What is set meanwhile goes along, and shares the failure: while the platform is down, not each choice is a try. */
  private sendWaiting(): Promise<void> {
    if (!this.isSending) this.lastTry = this.send();
    return this.lastTry;
  }

  /** Where the platform refuses the whole record, its parts go one by one: a wrong address doesn't take the brand along. */
  private async send() {
    this.isSending = true;
    let isTogether = true;
    while (this.waiting.length) {
      // What follows from a choice, such as its time, goes along.
      await new Promise((resolve) => setTimeout(resolve));
      await this.order;
      const { waiting } = this;
      const parts = isTogether ? [...waiting] : [waiting[0]];
      const items = this.newsIn(parts);
      const answer = await this.tell(items);
      // The buyer has logged out meanwhile, and another list has begun.
      if (waiting !== this.waiting) continue;
      if (answer === 'refused' && parts.length > 1) {
        // Its parts tell which one is wrong, and what has been taken all the same.
        isTogether = false;
        this.takenTime = '';
        continue;
      }
      this.remember(items, answer);
      if (answer === 'lost') break;
      // What was refused by itself would be refused again.
      waiting.splice(0, parts.length);
    }
    this.isSending = false;
    if (this.waiting.length) this.anotherTry.afterFailure();
    else this.anotherTry.notNeeded();
  }

  /** Later values win. Of the time that the platform has from this phone it needn't hear again. */
  private newsIn(parts: StatefullItems[]): StatefullItems {
    const items = parts.reduce((all, part) => ({ ...all, ...part }), {});
    if (timeIn(items) !== this.takenTime) return items;
    const { delivery_interval, delivery_date, is_nearest_delivery_time, ...others } = items;
    return others;
  }

  private async tell(items: StatefullItems): Promise<Answer> {
    if (!Object.keys(items).length) return 'taken';
    try {
      await this.apiHelperService.post('set-state', { items });
      return 'taken';
    } catch (error) {
      const { error_description } = error as ApiError;
      console.warn(`The server did not take the order's ${Object.keys(items).join(', ')}`, error_description);
      return isReplyLost(error) ? 'lost' : 'refused';
    }
  }

  private remember(items: StatefullItems, answer: Answer) {
    if (answer === 'taken' && keysOfPlace.every((key) => key in items)) this.placeIsRight();
    if (answer === 'refused' && saysPlace(items)) this.isPlaceRefused = true;
    if ('is_nearest_delivery_time' in items) this.takenTime = answer === 'taken' ? timeIn(items) : '';
  }

  /**
   * The next buyer must not inherit the place. A restart may come before the platform has heard of it, so the device
   * remembers that it still has to. The city stays, unless it was given up before.
   */
  private forgetBuyer() {
    this.waiting = [{ ...nowhere, city_id: this.place.cityId }];
    this.takenTime = '';
    void this.settings.set('isPlaceOfFormerBuyer', 'true');
    void this.sendWaiting();
  }

  private get isPlaceWrong(): boolean {
    return this.isPlaceRefused || this.isOfFormerBuyer;
  }

  private get isOfFormerBuyer(): boolean {
    return String(this.settings.get('isPlaceOfFormerBuyer')) === 'true';
  }

  private placeIsRight() {
    this.isPlaceRefused = false;
    if (this.isPlaceWrong) void this.settings.remove('isPlaceOfFormerBuyer');
  }

  /**
   * Without what an order of this type doesn't need: the platform refuses the whole place where it has lost the address
   * of an earlier delivery, and a take-away doesn't go there.
   */
  private placeOfOrder(): Place {
    const { type } = this.orderType;
    const place = this.placeOnDevice();
    if (!type?.isDelivery) place.address_id = null;
    if (!type?.needSalePoint) place.takeaway_physical_sale_point_id = null;
    return place;
  }

  private placeOnDevice(): Place {
    return {
      type: this.orderType.type?.value ?? null,
      address_id: this.place.deliveryAddressId || null,
      takeaway_physical_sale_point_id: this.place.orderSalePoint?.id ?? null,
      city_id: this.place.cityId,
    };
  }
}

const saysPlace = (items: StatefullItems) => keysOfPlace.some((key) => key in items);

/** To compare times by. The seconds are those of the moment at which one was proposed, and nobody reads them. */
function timeIn({ delivery_interval, delivery_date, is_nearest_delivery_time }: StatefullItems): string {
  const minute = delivery_date?.slice(0, 16);
  return JSON.stringify({ delivery_interval, minute, is_nearest_delivery_time });
}
