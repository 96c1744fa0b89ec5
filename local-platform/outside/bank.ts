/*
 * Plays the bank's payment page and decides by card number how a payment ends. The page's script
 * posts the card as plain text, and the answer is either JSON, which it hands to the window around
 * it, or "null", which makes it load the page again. The state of a payment lives in payments.ts;
 * here is only the set of those that wait for confirmation. Such a payment stays open until its
 * timer settles it.
 */
import { rubles } from '../counting/money.ts';
import { paymentOf, paymentStatus, settlePayment, type Payment } from '../guests/payments.ts';
import { escapeXml } from '../pictures/svg.ts';
import { outsidePage } from './pages.ts';

/** Every other card pays as well. */
const testCards = {
  '4111 1111 1111 1111': 'Оплата пройдёт',
  '5555 5555 5555 4444': 'Банк откажет',
  '2200 0000 0000 0053': 'Банк ждёт подтверждения и молчит: деньги спишутся через 20 секунд',
} as const;

/**
 * Taken by position, so the order of testCards matters: the second card is refused, the third is
 * slow.
 */
const [, refused, slow] = Object.keys(testCards);
/**
 * The text of the third test card names the same 20 seconds; change both together.
 */
const slownessInMs = 20_000;

const style = `
  form { max-width: 360px; margin: 0 auto; text-align: left }
  label { display: block; margin: 12px 0; font-size: 14px }
  input { box-sizing: border-box; width: 100%; height: 48px; padding: 0 12px; border: 1px solid #c9cdd6;
    border-radius: 10px; font: 17px system-ui; background: #fff }
  .row { display: flex; gap: 12px }
  fieldset { margin: 24px 0 0; padding: 0; border: 0; font-size: 14px }
  fieldset button { margin: 8px 0; padding: 10px 14px; background: #f1f2f5; color: inherit; font: 14px/1.4 system-ui;
    text-align: left }
  .code { font-weight: 700 }`;

const waitingForWord = '<h1>Ждём подтверждения</h1><p>Подтвердите операцию в приложении банка</p>';

/** The payments that wait for it. */
const waiting = new Set<string>();

/**
 * The window around the page hears how the payment went, as soon as the bank knows. It stands before the form, so that no
 * button is there that does nothing yet.
 */
const script = `
  document.onclick = ({ target }) => {
    const button = target.closest('[data-card]');
    if (!button) return;
    const { card, till, code } = button.form;
    [card.value, till.value, code.value] = [button.dataset.card, '12/30', '123'];
  };
  document.onsubmit = async (event) => {
    event.preventDefault();
    const body = event.submitter.value || event.target.card.value;
    const reply = await fetch(location.pathname, { method: 'POST', body });
    const answer = await reply.text();
    if (answer === 'null') location.reload();
    else parent.postMessage(answer, '*');
  };`;

/**
 * Undefined means that there is no such payment. The status is looked at before the waiting set,
 * because ids are not taken out of that set: a slow payment that has been settled must show as
 * finished.
 */
export function bankPage(id: string): string | undefined {
  const payment = paymentOf(id);
  if (!payment) return undefined;
  if (payment.status !== paymentStatus.open) return outsidePage('Банк', '<h1>Операция завершена</h1>');
  const content = waiting.has(id) ? waitingForWord : paymentForm(payment);
  return outsidePage('Банк', `<script>${script}</script>${content}`);
}

/**
 * The card buttons have type "button", so a click fills in the form through the script and does
 * not send it.
 */
function paymentForm({ purpose, amount }: Payment): string {
  const cards = Object.entries(testCards).map(
    ([number, ending]) =>
      `<button type="button" data-card="${number}"><span class="code">${number}</span><br>${ending}</button>`,
  );
  // The purpose is escaped because it goes into HTML as text. "Cancel" has formnovalidate, or the
  // empty required fields would keep the guest from leaving.
  return `<style>${style}</style>
    <p>${escapeXml(purpose)}</p>
    <p class="sum">${rubles(amount).toLocaleString('ru')}&nbsp;₽</p>
    <form>
      <label>Номер карты<input name="card" inputmode="numeric" autocomplete="off" required></label>
      <div class="row">
        <label>Срок<input name="till" inputmode="numeric" placeholder="ММ/ГГ" autocomplete="off" required></label>
        <label>Код<input name="code" inputmode="numeric" type="password" autocomplete="off" required></label>
      </div>
      <button>Оплатить</button>
      <button class="quiet" value="cancel" formnovalidate>Отказаться</button>
      <fieldset><legend>Карты для пробы</legend>${cards.join('')}</fieldset>
    </form>`;
}

/** Gives the message for the app's window; null while the bank waits for the guest's word. */
export function answerOfBank(id: string, card: string): string {
  // The value of the cancel button arrives in place of a card number.
  if (card === 'cancel') return refuse(id, 'Вы отказались от операции');
  // Compared as text, blanks included: the same digits typed without blanks count as an ordinary
  // card and pay.
  if (card === refused) return refuse(id, 'Отказ банка');
  if (card === slow) {
    waiting.add(id);
    // The payment stays open until then, and whenPaid runs only when the timer fires. With unref
    // the timer does not keep the process alive, so a server that stops earlier never settles it.
    setTimeout(() => settlePayment(id, card), slownessInMs).unref();
    return 'null';
  }
  // Settled before the answer goes out, so whenPaid has already run when the app hears of success.
  settlePayment(id, card);
  return JSON.stringify({ success: true });
}

/**
 * Without a card number settlePayment records a refusal and does not call whenPaid.
 */
function refuse(id: string, error_description: string): string {
  settlePayment(id);
  return JSON.stringify({ success: false, error_description });
}
