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

const payments = new Map<string, Payment & { whenPaid: () => void }>();

export const paymentOf = (id: string): Payment | undefined => payments.get(id);

export function openPayment(purpose: string, amount: Kopecks, whenPaid: () => void): Payment {
  const payment = { id: randomUUID(), amount, purpose, status: paymentStatus.open, whenPaid };
  payments.set(payment.id, payment);
  return payment;
}

/** The bank's word is final: a payment is settled once. */
export function settlePayment(id: string, isPaid: boolean) {
  const payment = payments.get(id);
  if (payment?.status !== paymentStatus.open) return;
  payment.status = isPaid ? paymentStatus.paid : paymentStatus.refused;
  if (isPaid) payment.whenPaid();
}
