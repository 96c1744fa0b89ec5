import { computed, inject, Injectable } from '@angular/core';
import { ApiService } from '../core/api/api-service';
import type { Endpoint } from '../core/api/endpoints';
import { buyerIn } from '../core/buyer/buyer-in';
import { MainPageUpdateService } from '../core/navigation/main-page-update-service';
import { mergeShtampsBlocks } from '../core/page-data/stamp-blocks';
import type { BuyerInfo } from '../core/records/buyer';
import type { MainPageReply } from '../core/records/main-page';
import { ForgetService } from '../core/storage/forget-service';
import { ReplyCache } from '../core/storage/reply-cache';
import { OrderSalePointStateService } from '../order/place/order-sale-point-state-service';
import { LastingRecord } from './lasting-record';

/** What the profile tells about its buyer. It outlives the page: who comes back sees it at once. */
@Injectable({ providedIn: 'root' })
export class ProfileStateService {
  private readonly api = inject(ApiService);
  private readonly mainPageUpdate = inject(MainPageUpdateService);
  private readonly place = inject(OrderSalePointStateService);
  private readonly replies = inject(ReplyCache);

  private readonly buyer = new LastingRecord(
    async () => buyerIn(await this.api.buyerInfo(true)),
    () => this.stored<BuyerInfo>('buyer-info', {}),
  );
  /** Tells the status levels and the stamp cards. */
  private readonly mainPage = new LastingRecord(
    async () => withOneStampsBlock(await this.api.mainPage(this.mainPageRequest(), true)),
    async () => {
      const reply = await this.stored<MainPageReply>('main-page', this.mainPageRequest());
      return reply && withOneStampsBlock(reply);
    },
    () => this.mainPageRequest(),
  );
  private readonly status = new LastingRecord(() => this.api.statusData({}, true));

  readonly data = this.buyer.value;
  readonly mainPageData = this.mainPage.value;
  readonly statusData = this.status.value;
  /** Why the last try has brought nothing new of the buyer. */
  readonly failure = this.buyer.failure;
  /** There is nothing to show of the buyer, because the platform can't be reached. */
  readonly isErrorResponse = computed(() => !this.data() && !!this.failure());

  constructor() {
    inject(ForgetService).onForgetBuyer(() => {
      for (const known of [this.buyer, this.mainPage, this.status]) known.set(undefined);
    });
  }

  /** Call whenever the profile comes into view. Settles in any case: what doesn't come stays as it was. */
  async load(): Promise<void> {
    await Promise.all([this.buyer, this.mainPage, this.status].map((record) => record.loadUnlessYoung()));
  }

  /** Whether `data` is what the platform has answered to the last question. */
  get isAnswered(): boolean {
    return this.buyer.isAnswered;
  }

  /** For a buyer who wants to know now. Settles with their balance, whenever the rest comes. */
  async refresh(): Promise<void> {
    void this.status.load();
    void this.mainPage.loadUnlessYoung();
    await this.buyer.load();
  }

  /**
   * Gives the bonuses that the buyer gets for it. What is told may rest on `data`, which can be days old by now: it is
   * asked for anew before.
   */
  async buyerUpdate(told: () => Partial<BuyerInfo>): Promise<number> {
    await this.buyer.load();
    if (this.failure()) throw this.failure();
    const changes = told();
    const { bonus_amount, ...updated } = await this.api.buyerUpdate(changes);
    // The reply may tell no more than that it is saved.
    this.buyer.set({ ...this.data(), ...changes, ...updated });
    // It may still ask for what the buyer has just told.
    this.mainPageUpdate.setIsNeedUpdateLater(true);
    return Number(bonus_amount ?? 0);
  }

  /** The very request of the main page: the phone keeps the reply to one only, and the next start needs it. */
  private mainPageRequest() {
    const { cityId } = this.place;
    return cityId ? { city_id: cityId } : {};
  }

  private async stored<Reply>(endpoint: Endpoint, request: object): Promise<Reply | undefined> {
    return (await this.replies.read<Reply>(endpoint, request))?.response;
  }
}

function withOneStampsBlock(reply: MainPageReply): MainPageReply {
  return { ...reply, blocks: mergeShtampsBlocks(reply.blocks ?? []) };
}
