import { randomUUID } from 'node:crypto';
import type { Kopecks } from '../counting/money.ts';

/** What "acquiring-payment-status" answers. 1 and 4 count as failed once the bank's page is closed. */
export const paymentStatus = { open: 1, paid: 2, refused: 4 };

export interface Payment {
  id: string;
  amount: Kopecks;
  purpose: string;
  status: number;
}

type WhenPaid = (cardNumber: string) => void;

const payments = new Map<string, Payment & { whenPaid: WhenPaid }>();

export const paymentOf = (id: string): Payment | undefined => payments.get(id);

export function openPayment(purpose: string, amount: Kopecks, whenPaid: WhenPaid): Payment {
  const payment = { id: randomUUID(), amount, purpose, status: paymentStatus.open, whenPaid };
  payments.set(payment.id, payment);
  return payment;
}

/** Without a card the bank has refused. Its word is final: a payment is settled once. */
export function settlePayment(id: string, cardNumber?: string) {
  const payment = payments.get(id);
  if (payment?.status !== paymentStatus.open) return;
  payment.status = cardNumber ? paymentStatus.paid : paymentStatus.refused;
  if (cardNumber) payment.whenPaid(cardNumber);
}
