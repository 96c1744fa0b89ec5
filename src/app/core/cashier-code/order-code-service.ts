import { inject, Injectable } from '@angular/core';
import { ApiService } from '../api/api-service';
import { BalanceChanges } from '../buyer/balance-changes';
import { AlertService } from '../dialogs/alert-service';
import { readDate } from '../formatting/dates';
import { readJson } from '../outside/read-json';
import { CLOCK } from '../platform/clock';
import type { OrderCode, OrderCodeReply } from '../records/buyer';
import type { Id } from '../records/common';
import { waitAMoment } from '../requests/guards';
import { AuthService } from '../session/auth-service';
import { StorageService } from '../storage/storage-service';
import { drawCode } from './code-pictures';

/**
 * The codes by which a buyer is known, or pays, at the counter. Each request gives a fresh one. When it fails or takes
 * long, the common codes that the device has kept still serve; without them the guest reads why, and there are no codes.
 */
@Injectable({ providedIn: 'root' })
export class OrderCodeService {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly auth = inject(AuthService);
  private readonly balance = inject(BalanceChanges);
  private readonly clock = inject(CLOCK);
  private readonly storage = inject(StorageService);

  /** The HTML of the buyer's codes; with a card, of the codes that also pay with it. */
  getCodeHtml(type: number, cardId: Id | null = null): Promise<string[]> {
    // Whoever shows a code is about to pay.
    this.balance.mayHaveChanged();
    return cardId ? this.getCardPaymentCodeHtml(type, cardId) : this.getCommonCodeHtml(type);
  }

  /**
   * For whoever shows codes already. Where there are no newer ones the list is empty, and the guest needn't read why:
   * those on show may still serve.
   */
  async getNewerCodeHtml(type: number, cardId: Id | null): Promise<string[]> {
    this.balance.mayHaveChanged();
    try {
      return await (cardId ? this.getFreshCardCodeHtml(type, cardId) : this.getFreshCodeHtml(type));
    } catch (error) {
      console.warn('The codes on show are not renewed', error);
      return [];
    }
  }

  /** The type counts for a single code; codes that come as a list each have their own. */
  async getCommonCodeHtml(type: number): Promise<string[]> {
    const fresh = this.getFreshCodeHtml(type);
    // At the counter others stand behind the guest.
    const inTime = await waitAMoment(fresh);
    if (inTime?.length) return inTime;
    const kept = await this.getKeptCodeHtml();
    if (kept.length) return kept;
    try {
      return await fresh;
    } catch (error) {
      await this.tellWhy(error);
      return [];
    }
  }

  async getCardPaymentCodeHtml(type: number, cardId: Id): Promise<string[]> {
    try {
      return await this.getFreshCardCodeHtml(type, cardId);
    } catch (error) {
      await this.tellWhy(error);
      return [];
    }
  }

  /** What the device has kept for a guest without a connection, as long as it is valid. */
  async getKeptCodeHtml(): Promise<string[]> {
    const { value } = await this.storage.get('codeTemplateHtml');
    const codes = readJson<OrderCode[]>(value) ?? [];
    return this.drawAll(codes.filter(({ expired_at }) => expired_at && readDate(expired_at) > this.clock()));
  }

  /** The HTML of one code: a picture or text, and nothing for an unknown type. */
  getCodeHtmlByType(type: number, code: string): Promise<string> {
    return drawCode(type, code);
  }

  /** Has the device keep fresh codes for a guest without a connection. Nobody waits for them: no dialog when it fails. */
  async getNewOfflineOrderCode(): Promise<void> {
    try {
      const { list } = await this.api.generateCode({ card_payment: false }, true);
      this.keepForOffline(list);
    } catch (error) {
      console.warn('The codes on the device are not renewed', error);
    }
  }

  private async getFreshCodeHtml(type: number): Promise<string[]> {
    const reply = await this.api.generateCode({ card_payment: false }, true);
    this.keepForOffline(reply.list);
    return this.draw(reply, type);
  }

  private async getFreshCardCodeHtml(type: number, cardId: Id): Promise<string[]> {
    return this.draw(await this.api.generateCode({ card_payment: true, card_id: cardId }, true), type);
  }

  private async tellWhy(error: unknown) {
    console.error('There is no code for the counter', error);
    await this.alert.error(error);
  }

  private draw({ list, order_code = '' }: OrderCodeReply, type: number): Promise<string[]> {
    return this.drawAll(list?.length ? list : [{ type, order_code }]);
  }

  private async drawAll(codes: OrderCode[]): Promise<string[]> {
    const drawn = await Promise.all(codes.map((code) => this.getCodeHtmlByType(code.type, code.order_code)));
    // An empty one is nothing to show at the counter.
    return drawn.filter(Boolean);
  }

  private keepForOffline(codes: OrderCodeReply['list']) {
    // An answer that comes after a logout would show the next guest the codes of this one.
    if (!this.auth.isLogged() || !codes?.some(({ order_code }) => order_code)) return;
    this.storage.set('codeTemplateHtml', codes).catch((error: unknown) => {
      console.warn('The codes could not be kept for later', error);
    });
  }
}
