import { inject, Injectable } from '@angular/core';
import { AlertService } from '../dialogs/alert-service';
import type { IntervalPeriod } from '../records/cart';
import type { Amount } from '../records/common';
import type { PurchaseLine } from '../records/history';
import { VariablesStateService } from '../texts/variables-state-service';
import { readDate, showDate } from './dates';

type DateValue = Date | string | number;

/** Side of the small box in which messages and attachments show a picture. */
const pictureBox = 100;

/** Short texts and sizes that many screens share. */
@Injectable({ providedIn: 'root' })
export class LibraryFunctionsService {
  private readonly alerts = inject(AlertService);
  private readonly texts = inject(VariablesStateService);

  // Dates and times

  /** Whether two moments fall into the same minute. */
  equallyTime(a: DateValue, b: DateValue): boolean {
    const [first, second] = [a, b].map((value) => readDate(value).setSeconds(0, 0));
    return first === second;
  }

  getIntervalString(period: Pick<IntervalPeriod, 'start_period' | 'end_period'>): string {
    const from = this.texts.getVariable('helper.periodFrom');
    const to = this.texts.getVariable('helper.periodTo');
    return [from, this.getValidInt(period.start_period), to, this.getValidInt(period.end_period)].join(' ');
  }

  /** The time of day: "09:30". */
  getValidInt(value: DateValue | null | undefined): string {
    return showDate(value, 'HH:mm');
  }

  convertBirthDate(value: DateValue | null | undefined): string {
    return showDate(value, 'yyyy-MM-dd');
  }

  // Texts

  cutText(text: string | null | undefined, max: number): string {
    if (!text) return '';
    return text.length > max ? text.slice(0, max - 3) + '...' : text;
  }

  /** Two decimals: "1" becomes "1.00". */
  cutItemParams(value: Amount | undefined): string {
    return Number(value ?? 0).toFixed(2);
  }

  /** What an item of the history cost: "2 x 150 ₽", "0.50 x 500 ₽" or, for other units, its whole amount. */
  getCorrectWeightOrPiece({ unit_type, quantity, price, amount }: PurchaseLine): string {
    const sign = '\u00a0' + this.texts.getVariable('global.currencySign');
    const isWeighed = !unit_type || unit_type === 'weight';
    const isCounted = (isWeighed || unit_type === 'piece') && quantity != null && price != null;
    if (!isCounted) return amount == null ? '' : this.cutItemParams(amount) + sign;
    if (isWeighed) return `${this.cutItemParams(quantity)} x ${price}${sign}`;
    return String(quantity) === '1' ? price + sign : `${quantity} x ${price}${sign}`;
  }

  /** The unit in which a condition of a status level is counted: "заказ(ов)". */
  getCorrectGroupWord(group: number | string): string {
    return this.texts.getVariable(`statusGroupWord.${group}`);
  }

  getCorrectCardName(name: string): string {
    return name.toLowerCase();
  }

  /** A sum that was typed in, as a number; what is too long is cut and stays a text. */
  cutInputValue(text: string, max: number): string | number {
    if (text.length > max) return text.slice(0, max);
    return text && Number(text);
  }

  getCorrectgabarites(width: number, height: number): { width: number; height: number } {
    const longestSide = Math.max(width, height, pictureBox);
    return { width: (width * pictureBox) / longestSide, height: (height * pictureBox) / longestSide };
  }

  /** Tells that the kitchen or the café is closed at the chosen time, and waits until the guest has read it. */
  async alertIfSalePointNotInPeriod(
    deliveryText: string | null | undefined,
    takeAwayText: string | null | undefined,
    isDelivery: boolean,
  ): Promise<void> {
    const message = isDelivery
      ? deliveryText || this.texts.getVariable('helper.deliveryNotWorking')
      : takeAwayText || this.texts.getVariable('helper.takeAwayNotWorking');
    await this.alerts.alert('', message);
  }
}
