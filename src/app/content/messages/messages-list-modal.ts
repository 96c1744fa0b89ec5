/*
 * Loads the guest's messages, shows the first few or those of the last month, and reports the
 * unread ones as read. Opening, a sent review, another try and a new arrival all end in load(),
 * which fetches the list, sends the unread ids and then sets the shared count to zero. An effect
 * watches that count: a rise makes room for the new messages and loads again, while the zero ends
 * the round. What is visible is computed from the loaded list.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  OnInit,
  signal,
  untracked,
} from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { readDate } from '../../core/formatting/dates';
import { GroupByHelper } from '../../core/formatting/group-by-helper';
import { MetricaService } from '../../core/marketing/metrica-service';
import { MessagesService } from '../../core/messages/messages-service';
import { UnreadMessagesStateService } from '../../core/messages/unread-messages-state-service';
import { NavService } from '../../core/navigation/nav-service';
import { CLOCK } from '../../core/platform/clock';
import { DeviceNetworkService } from '../../core/platform/device-network-service';
import type { PushMessage } from '../../core/records/messages';
import { Loaded } from '../../core/requests/loaded';
import { AuthService } from '../../core/session/auth-service';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { AppButton } from '../../ui/button/app-button';
import { EmptyState } from '../../ui/empty/empty-state';
import { MessageItemComponent } from '../../ui/messages/message-item-component';
import { SheetFrame } from '../../ui/sheet/sheet-frame';

/** The guest's inbox. Opening it marks everything as read. */
@Component({
  selector: 'app-messages-list',
  imports: [AppButton, EmptyState, MessageItemComponent, SheetFrame, VarTextPipe],
  templateUrl: './messages-list-modal.html',
  styleUrl: './messages-list-modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MessagesListModal implements OnInit {
  private readonly api = inject(ApiService);
  private readonly auth = inject(AuthService);
  private readonly device = inject(DeviceNetworkService);
  private readonly metrica = inject(MetricaService);
  private readonly nav = inject(NavService);
  private readonly now = inject(CLOCK);
  private readonly unread = inject(MessagesService);
  private readonly unreadMessages = inject(UnreadMessagesStateService);
  protected readonly sheet = inject(SheetHandle);

  /** A tapped notification has opened the list. */
  readonly fromPush = input(false);

  protected readonly messages = new Loaded(async () => byDay((await this.api.pushNotificationList()).list));
  protected readonly showsPrevious = signal(false);
  /**
   * Grows with each arrival: with three rows and one new message, four are shown.
   */
  private readonly shownAtFirst = signal(3);

  /**
   * A date that can't be read makes the comparison false, and the negation then keeps the message;
   * a plain "later than" would drop it.
   */
  private readonly ofLastMonth = computed(() => {
    // The date is changed in place, so the clock has to hand out a new one per call. In January
    // the month becomes -1, which setMonth() turns into December of the year before.
    const monthAgo = this.now();
    monthAgo.setMonth(monthAgo.getMonth() - 1);
    // One without a date may be new.
    return (this.messages.value() ?? []).filter(
      ({ created_at }) => !(readDate(created_at ?? '') <= monthAgo),
    );
  });
  /**
   * The short list is cut from all messages, not just the last month's, so a guest with only old
   * ones still sees some.
   */
  protected readonly shown = computed(() =>
    this.showsPrevious() ? this.ofLastMonth() : (this.messages.value() ?? []).slice(0, this.shownAtFirst()),
  );
  /**
   * With three rows shown, a fourth message from the last month is needed for this to be true.
   */
  protected readonly hasPrevious = computed(
    () => !this.showsPrevious() && this.ofLastMonth().length > this.shownAtFirst(),
  );

  constructor() {
    // One that arrives while the guest reads joins the others, and takes none of them away.
    effect(() => {
      const arrived = this.unreadMessages.numOfUnreadMessages;
      // Before the first list is there, the load that is under way will bring the arrivals anyway.
      // Reading the value untracked keeps a finished load from waking the effect again.
      if (!arrived || !untracked(this.messages.value)) return;
      this.shownAtFirst.update((count) => count + arrived);
      // Keeps signals that load() reads before its first await from becoming triggers of this
      // effect.
      untracked(() => void this.load());
    });
  }

  ngOnInit() {
    void this.open();
  }

  /** What the guest writes stands in this list, too. */
  protected async leaveFeedback() {
    // The form closes with 'success' only after the review was sent; any other result leaves the
    // list as it is.
    if ((await this.nav.openModal('FeedbackAddModal')) !== 'success') return;
    this.showsPrevious.set(false);
    await this.open();
  }

  /** A tapped notification opens the list for everybody, and only buyers have messages. */
  protected async loadAgain() {
    if (await this.device.isConnected()) await this.auth.suggestLoginIfUnlogged();
    await this.load();
  }

  /** "1 января 2027 г." */
  protected dateInWords({ created_at }: PushMessage): string {
    // Intl's format() throws on an invalid date, so such a message gets an empty text instead.
    if (!created_at || isNaN(readDate(created_at).getTime())) return '';
    const words = new Intl.DateTimeFormat('ru', { day: 'numeric', month: 'long', year: 'numeric' });
    return words.format(readDate(created_at));
  }

  /** After a review the list counts as opened once more. */
  private open(): Promise<void> {
    void this.metrica.event('messages-list-modal');
    if (this.fromPush()) void this.metrica.event('message-push-click');
    return this.load();
  }

  private async load() {
    await this.messages.load();
    const list = this.messages.value();
    // After a failure an earlier list may still be there, and nothing is reported as read on its
    // account.
    if (!list || this.messages.failure()) return;
    const ids = list.filter(({ id, read }) => id && !read).map(({ id }) => id);
    try {
      if (ids.length) await this.api.pushNotificationsRead(ids);
      // Reached only when the platform has accepted the ids or there were none to send. If the
      // call fails, the count stays as it was.
      this.unread.setUnreadToZero();
    } catch (error) {
      console.error('The messages are still unread for the platform', error);
    }
  }
}

/** Messages of one day stand together. Their times are shown as they were written, whatever zone they name. */
function byDay(list: PushMessage[]): PushMessage[] {
  // Works on copies and cuts off the offset: "2027-01-01T10:00:00+03:00" becomes
  // "2027-01-01T10:00:00", and a missing date an empty string.
  const asWritten = list.map((message) => ({
    ...message,
    created_at: message.created_at?.split('+')[0] ?? '',
  }));
  return new GroupByHelper().transform(asWritten, 'created_at', true).flatMap(({ data }) => data);
}
