import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { close } from 'ionicons/icons';
import { isForFrame } from '../../core/outside/addresses';
import { GLOBAL_WINDOW } from '../../core/platform/global-window';
import type { Id } from '../../core/records/common';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl-service';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { EmptyState } from '../../ui/empty/empty-state';
import { SafePipe } from '../../ui/html/safe-pipe';
import { AcquiringCardPaymentService } from './acquiring-card-payment-service';
import { type BankAnswer, isInside, readBankAnswer } from './bank-answer';

/**
 * The content of a sheet that shows a page of the bank: the guest pays there, or registers a card.
 *
 *     <app-bank-page [heading]="…" [url]="url()" [paymentId]="id()" (answered)="sheet.close()" />
 *
 * The page tells how it went in a message. Then the sheet may be closed, and its screen decides what follows.
 */
@Component({
  selector: 'app-bank-page',
  imports: [EmptyState, IonIcon, IonSpinner, SafePipe, VarTextPipe],
  templateUrl: './bank-page.html',
  styleUrl: './bank-page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(window:message)': 'examine($event)' },
})
export class BankPage {
  private readonly payments = inject(AcquiringCardPaymentService);
  private readonly sheets = inject(ModalCtrlService);
  private readonly windowRef = inject(GLOBAL_WINDOW);
  protected readonly sheet = inject(SheetHandle);

  readonly heading = input.required<string>();
  /** Nothing while it is on its way. */
  readonly url = input<string>();
  readonly paymentId = input<Id>();
  readonly answered = output<BankAnswer>();

  protected readonly closeIcon = close;
  protected readonly isLoaded = signal(false);
  protected readonly isLoading = computed(() => {
    const url = this.url();
    return url === undefined || (isForFrame(url) && !this.isLoaded());
  });
  protected readonly canClose = computed(() => this.sheets.getIsCanDismissValue());
  private readonly frame = viewChild<ElementRef<HTMLIFrameElement>>('frame');
  private readonly closeKeyboardAfterIframe =
    viewChild.required<ElementRef<HTMLInputElement>>('closeKeyboardAfterIframe');
  private isAnswered = false;

  constructor() {
    effect(() => {
      const id = this.paymentId();
      if (id) this.payments.createSuccessPaymentSubscription(id);
    });
    inject(DestroyRef).onDestroy(() => this.payments.stopWatchAndUnsubscribe());
  }

  protected examine({ data, source }: MessageEvent) {
    const isTrusted = source === this.windowRef || isInside(this.frameWindow, source);
    const answer = isTrusted && readBankAnswer(data);
    if (!answer || this.isAnswered) return;
    this.isAnswered = true;
    this.hideKeyboard();
    this.payments.stopWatchAndUnsubscribe();
    this.answered.emit(answer);
  }

  private get frameWindow(): Window | null {
    return this.frame()?.nativeElement.contentWindow ?? null;
  }

  /** A field inside the frame would keep it open: only another field can take the focus from there. */
  private hideKeyboard() {
    const field = this.closeKeyboardAfterIframe().nativeElement;
    field.focus();
    field.blur();
  }
}
