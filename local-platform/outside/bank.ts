import { rubles } from '../counting/money.ts';
import { paymentOf, settlePayment, type Payment } from '../guests/payments.ts';
import { escapeXml } from '../pictures/svg.ts';
import { outsidePage } from './pages.ts';

/** The bank tells the window around its page how the payment went. */
const script = `
  async function settle(answer) {
    const reply = await fetch(location.pathname, { method: 'POST', body: answer });
    parent.postMessage(await reply.text(), '*');
  }`;

export function bankPage(id: string): string | undefined {
  const payment = paymentOf(id);
  return payment && outsidePage('Банк', paymentForm(payment), script);
}

function paymentForm({ purpose, amount }: Payment): string {
  return `<p>${escapeXml(purpose)}</p>
    <p class="sum">${rubles(amount).toLocaleString('ru')}&nbsp;₽</p>
    <button onclick="settle('pay')">Оплатить</button>
    <button class="quiet" onclick="settle('refuse')">Отказаться</button>`;
}

/** Settles the payment and gives the message for the app's window. */
export function answerOfBank(id: string, answer: string): string {
  settlePayment(id, answer === 'pay');
  if (answer === 'pay') return JSON.stringify({ success: true });
  return JSON.stringify({ success: false, error_description: 'Вы отказались от оплаты' });
}
