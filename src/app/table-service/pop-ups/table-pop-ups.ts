import type { ModalId } from '../../core/sheets/sheet-table';

/** What a pop-up shows. Titles, texts and answers are keys of the brand's texts. */
export interface PopUp {
  /** Name of an icon. */
  picture: string;
  title?: string;
  text?: string;
  /** Closes the pop-up with true. */
  yes: string;
  /** Closes it with false. Without this answer there is nothing to decide. */
  no?: string;
  /** The answers stand one below the other, the upper one in capitals. */
  isStacked?: boolean;
  isFromWaiter?: boolean;
}

const ok = 'global.okLabel';

/** Everything that the app tells and asks a guest at a table, apart from the waiter's call itself. */
export const tablePopUps: Partial<Record<ModalId, PopUp>> = {
  RegDeskAcceptedOrder: { picture: 'ok', text: 'waiter.modal.orderAccepted.header', yes: ok },
  RegDeskAddToCart: { picture: 'shop-cart', text: 'waiter.modal.addedToCart.header', yes: ok },
  RegDeskClearCart: {
    picture: 'delete',
    text: 'waiter.modal.clearCart.header',
    yes: 'global.clearLabel',
    no: 'global.cancelLabel',
  },
  RegDeskClosed: {
    picture: 'logout',
    title: 'waiter.modal.tableClosed.title',
    text: 'waiter.modal.tableClosed.text',
    yes: ok,
  },
  RegDeskExitImpossible: { picture: 'logout', text: 'waiter.modal.exitImpossible.message', yes: ok },
  RegDeskExitSubmit: {
    picture: 'logout',
    text: 'waiter.modal.exitConfirmation.text',
    yes: 'global.yesLabel',
    no: 'global.noLabel',
  },
  RegDeskPreorder: { picture: 'precheck', text: 'waiter.modal.preorder.text', yes: ok },
  RegDeskSitDown: {
    picture: 'shop-cart',
    text: 'waiter.modal.sitDown.text',
    yes: 'waiter.modal.sitDown.yesLabel',
    no: 'waiter.modal.sitDown.noLabel',
  },
  RegDeskSubmitCart: {
    picture: 'shop-cart',
    text: 'waiter.modal.confirmOrder.text',
    yes: 'global.confirmLabel',
    no: 'global.cancelLabel',
    isStacked: true,
  },
  RegDeskTimeError: {
    picture: 'warning',
    title: 'waiter.modal.timeError.title',
    text: 'waiter.modal.timeError.text',
    yes: ok,
  },
  RegDeskTimeWarning: {
    picture: 'warning',
    title: 'waiter.modal.timeWarning.title',
    text: 'waiter.modal.timeWarning.text',
    yes: ok,
  },
  RegDeskUnavailableDesk: { picture: 'warning', yes: ok },
  WaiterComing: { picture: 'dinner', text: 'waiter.coming.text', yes: ok, isFromWaiter: true },
};
