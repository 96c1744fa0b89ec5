import { ChangeDetectionStrategy, Component, computed, inject, input, OnInit, signal } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { readDate } from '../../core/formatting/dates';
import { GroupByHelper } from '../../core/formatting/group-by-helper';
import { MetricaService } from '../../core/marketing/metrica-service';
import { MessagesService } from '../../core/messages/messages-service';
import { NavService } from '../../core/navigation/nav-service';
import { CLOCK } from '../../core/platform/clock';
import type { PushMessage } from '../../core/records/messages';
import { late } from '../../core/requests/late';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { AppButton } from '../../ui/button/app-button';
import { MessageItemComponent } from '../../ui/messages/message-item-component';
import { SheetFrame } from '../../ui/sheet/sheet-frame';

const shownAtFirst = 3;

/** The guest's inbox. Opening it marks everything as read. */
@Component({
  selector: 'app-messages-list',
  imports: [AppButton, MessageItemComponent, SheetFrame, VarTextPipe],
  templateUrl: './messages-list-modal.html',
  styleUrl: './messages-list-modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MessagesListModal implements OnInit {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly metrica = inject(MetricaService);
  private readonly nav = inject(NavService);
  private readonly now = inject(CLOCK);
  private readonly unread = inject(MessagesService);
  protected readonly sheet = inject(SheetHandle);

  /** A tapped notification has opened the list. */
  readonly fromPush = input(false);

  protected readonly messages = signal<PushMessage[] | undefined>(undefined);
  protected readonly showsPrevious = signal(false);
  private readonly loading = signal(true);
  protected readonly isLoading = late(this.loading);

  private readonly ofLastMonth = computed(() => {
    const monthAgo = this.now();
    monthAgo.setMonth(monthAgo.getMonth() - 1);
    // One without a date may be new.
    return (this.messages() ?? []).filter(({ created_at }) => !(readDate(created_at ?? '') <= monthAgo));
  });
  protected readonly shown = computed(() =>
    this.showsPrevious() ? this.ofLastMonth() : (this.messages() ?? []).slice(0, shownAtFirst),
  );
  protected readonly hasPrevious = computed(
    () => !this.showsPrevious() && this.ofLastMonth().length > shownAtFirst,
  );

  ngOnInit() {
    void this.metrica.event('messages-list-modal');
    if (this.fromPush()) void this.metrica.event('message-push-click');
    void this.load();
  }

  /** What the guest writes stands in this list, too. */
  protected async leaveFeedback() {
    if ((await this.nav.openModal('FeedbackAddModal')) !== 'success') return;
    this.showsPrevious.set(false);
    await this.load();
  }

  /** "1 января 2027 г." */
  protected dateInWords({ created_at }: PushMessage): string {
    if (!created_at || isNaN(readDate(created_at).getTime())) return '';
    const words = new Intl.DateTimeFormat('ru', { day: 'numeric', month: 'long', year: 'numeric' });
    return words.format(readDate(created_at));
  }

  private async load() {
    try {
      const { list } = await this.api.pushNotificationList();
      this.messages.set(byDay(list));
      this.unread.setUnreadToZero();
      const ids = list.filter(({ id, read }) => id && !read).map(({ id }) => id);
      if (ids.length) await this.api.pushNotificationsRead(ids);
    } catch (error) {
      if (!this.messages()) void this.closeBecauseOf(error);
      else console.error('The messages are still unread for the platform', error);
    } finally {
      this.loading.set(false);
    }
  }

  private async closeBecauseOf(error: unknown) {
    await this.alert.error(error);
    await this.sheet.close();
  }
}

/** Messages of one day stand together. Their times are shown as they were written, whatever zone they name. */
function byDay(list: PushMessage[]): PushMessage[] {
  const asWritten = list.map((message) => ({
    ...message,
    created_at: message.created_at?.split('+')[0] ?? '',
  }));
  return new GroupByHelper().transform(asWritten, 'created_at', true).flatMap(({ data }) => data);
}
