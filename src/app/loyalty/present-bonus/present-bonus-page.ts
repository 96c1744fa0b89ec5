/*
 * Runs the page on which a buyer gives bonuses to a friend. A change of the number, typed or
 * picked, first forgets the former friend, then brings the number into its full form and looks it
 * up once it is complete. The answer lands in one signal, from which the message, the limit and
 * the choice between giving and inviting are derived. The buyer's own number goes through the same
 * requests once, at the start, and can rule out giving altogether. Contacts arrive separately,
 * whenever the permission to read them is granted.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { ApiService } from '../../core/api/api-service';
import { ContactsService, type PhoneContact } from '../../core/contacts/contacts-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { NavService } from '../../core/navigation/nav-service';
import { digitsOf } from '../../core/phone/phone-mask';
import { ValidateService } from '../../core/phone/validate-service';
import { BusyAction, NewestWins } from '../../core/requests/guards';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { AppMetricaIdDirective } from '../../ui/analytics/app-metrica-id-directive';
import { AppButton } from '../../ui/button/app-button';
import { inRows, LongList } from '../../ui/long-list/long-list';
import { MessagesButtonComponent } from '../../ui/messages/messages-button-component';
import { PageFrame } from '../../ui/page/page-frame';
import { findContacts } from './find-contacts';
import { localNumber, wholeNumber } from './friend-number';

/** What the platform knows about a number. */
interface Referral {
  phone: string;
  /** Somebody who is invited has not installed the app yet. */
  status: 'member' | 'invited' | 'unknown';
  /** The most that can be given to a member. */
  maxBonus: number;
  /** Only who has bought something may give bonuses. */
  purchaseExists: boolean;
}

/**
 * The buyer gives bonuses to a friend, whose number they type or pick from the phone's contacts. What is shown about a
 * friend belongs to the number in the field: any change there takes it away.
 */
@Component({
  selector: 'app-present-bonus',
  imports: [
    AppButton,
    AppMetricaIdDirective,
    IonSpinner,
    LongList,
    MessagesButtonComponent,
    PageFrame,
    VarTextPipe,
  ],
  templateUrl: './present-bonus-page.html',
  styleUrl: './present-bonus-page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PresentBonusPage {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly contacts = inject(ContactsService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly nav = inject(NavService);
  private readonly texts = inject(VarTextPipe);
  private readonly validate = inject(ValidateService);
  /**
   * Shared by `forgetFriend` and `lookUp`: each start makes the answers to earlier lookups
   * unwanted, so a slow reply about a former number can't be shown beside a newer one.
   */
  private readonly lookups = new NewestWins();

  protected readonly inputPhone = signal('');
  /** What the contacts are searched for. A contact that is picked leaves them as they are. */
  private readonly search = signal('');
  protected readonly bonus = signal('');
  protected readonly friend = signal<Referral | undefined>(undefined);
  protected readonly isLookingUp = signal(false);
  protected readonly giving = new BusyAction();

  /** The buyer's own number tells whether there is anything to give. */
  private readonly self = signal<Referral | undefined>(undefined);
  /**
   * The key of a text, or an empty string when nothing stands against giving. While the buyer's
   * own number is still unchecked, or its check has failed, this stays empty and the page remains
   * usable.
   */
  protected readonly denial = computed(() => {
    const self = this.self();
    if (self?.status !== 'member') return '';
    if (!self.purchaseExists) return 'presentBonus.errorMessage.onePurchaseToGift';
    return self.maxBonus > 0 ? '' : 'presentBonus.errorMessage.notEnoughBonus';
  });

  protected readonly canPresent = computed(() => {
    const friend = this.friend();
    return friend?.status === 'member' && friend.purchaseExists && friend.maxBonus > 0;
  });
  /**
   * Once a friend is looked up, only their status counts, and somebody who is already invited
   * isn't offered again. Without a friend the buyer's own status decides, but not before it has
   * arrived.
   */
  protected readonly canInvite = computed(() => {
    const [friend, self] = [this.friend(), this.self()];
    return friend ? friend.status === 'unknown' : !!self && self.status !== 'member';
  });
  /**
   * An empty field becomes 0 and doesn't pass. With a limit of 150, 150 passes and 151 doesn't;
   * without a friend the limit is 0, so no amount is correct.
   */
  protected readonly isBonusCorrect = computed(() => {
    const bonus = Number(this.bonus());
    return bonus > 0 && bonus <= (this.friend()?.maxBonus ?? 0);
  });
  /** What there is to say about the friend. */
  protected readonly message = computed(() => {
    const friend = this.friend();
    if (!friend) return '';
    // Renamed because the text with the limit takes its parameter under this name.
    const { status, purchaseExists, maxBonus: max_bonus } = friend;
    // The status has to be tested before the purchase and the limit: `ask` fills those with false
    // and 0 for whoever isn't a member, and an unknown number would otherwise be answered with the
    // text about a missing purchase.
    if (status === 'invited') return this.text('present-bonus.referral-status-text.not-install-app');
    if (status === 'unknown') return this.text('present-bonus.referral-status-text.not-found');
    if (!purchaseExists) return this.text('present-bonus.deny-purchase.text');
    if (max_bonus <= 0) return this.text('presentBonus.errorMessage.notEnoughBonus');
    return this.text('presentBonus.errorMessage.maxBonus', { max_bonus });
  });

  protected readonly isPermissionBlocked = signal(false);
  protected readonly isReadingContacts = signal(false);
  private readonly fullContactList = signal<readonly PhoneContact[]>([]);
  private readonly isContactChosen = signal(false);
  /** Nobody in the list can help then: it doesn't come back. */
  private readonly wasUnknown = signal(false);
  protected readonly contactList = computed(() => {
    // Any one of three things empties the list: a denial, a picked contact with a complete number,
    // or a lookup that has ended in "unknown".
    const isShown = !this.denial() && !this.isContactChosen() && !this.wasUnknown();
    return isShown ? inRows(findContacts(this.fullContactList(), this.search()), 1) : [];
  });

  constructor() {
    this.validate.getPhoneMask();
    void this.followContacts();
    void this.checkMyNumber();
  }

  protected friendChange(field: HTMLInputElement) {
    // This has to come first. `phoneChange` may start a new lookup, and forgetting afterwards
    // would discard that one too.
    this.forgetFriend();
    // A lone plus counts as an empty field.
    this.inputPhone.set(field.value === '+' ? '' : field.value);
    // Only an emptied field brings the contacts back after a pick; correcting a few digits
    // doesn't.
    if (!this.inputPhone()) this.isContactChosen.set(false);
    this.phoneChange();
    // Taken after `phoneChange`, so the search uses the number as it is shown by then: "+7 916
    // 123-45-67" under a +7 mask is searched as "9161234567", without the signs that would keep it
    // from matching digits.
    this.search.set(this.inputPhone());
    // Written to the element directly, because a binding does nothing when the signal keeps its
    // value: a plus typed into an empty field leaves the signal at '' and would stay visible.
    field.value = this.inputPhone();
  }

  protected chooseContact({ phone }: PhoneContact) {
    this.forgetFriend();
    this.inputPhone.set(phone);
    // A contact whose number is incomplete is put into the field but doesn't count as chosen, so
    // the list stays for another pick.
    this.isContactChosen.set(this.phoneChange());
  }

  protected bonusChange(field: HTMLInputElement) {
    field.value = digitsOf(field.value);
    this.bonus.set(field.value);
  }

  protected presentBonus() {
    // Needs a friend who has been looked up. The number is taken from that answer, not from the
    // field, and before anything is awaited, so the gift goes to the one whose limit was shown.
    const { phone } = this.friend()!;
    return this.giving.run(async () => {
      // Noted before the request, so that the check after it compares with the place where the
      // buyer confirmed.
      const isStillHere = this.nav.noteWhereabouts();
      try {
        const { bonus_write_off } = await this.api.presentBonus(phone, Number(this.bonus()));
        const message = this.text('presentBonus.successAlert.text', { bonus_write_off });
        void this.alert.alert(this.text('presentBonus.successAlert.header'), message);
      } catch (error) {
        void this.alert.errorOfSending(error, 'presentBonus.lostReply');
        // After a failure the page stays open with the friend and the amount as they were.
        return;
      }
      // The success message isn't awaited, so the way to the main page doesn't depend on its being
      // closed. A buyer who has gone elsewhere meanwhile isn't pulled back.
      if (isStillHere()) await this.nav.main();
    });
  }

  protected inviteFriend() {
    void this.nav.inviteFriend();
  }

  private forgetFriend() {
    // Starts a turn without asking anything, merely to make a running lookup outdated.
    this.lookups.start();
    // The outdated lookup no longer does this itself, because its `finally` only acts while it is
    // wanted.
    this.isLookingUp.set(false);
    this.friend.set(undefined);
    this.bonus.set('');
  }

  /** Looks the friend up as soon as the number is complete, and tells whether it is. */
  private phoneChange(): boolean {
    const mask = this.validate.getPhonePlaceholder();
    const phone = wholeNumber(this.inputPhone(), mask, this.validate.phoneCountryCode);
    if (!phone) return false;
    // The field shows the short form while the full one is looked up: "89161234567" under a +7
    // mask is asked about as 79161234567 and shown as 9161234567.
    this.inputPhone.set(localNumber(phone, mask));
    // Not awaited: the caller needs to know at once whether the number is complete, not what the
    // platform says about it. Errors are handled inside.
    void this.lookUp(phone);
    return true;
  }

  private async lookUp(phone: string) {
    const isWanted = this.lookups.start();
    this.isLookingUp.set(true);
    try {
      const friend = await this.ask(phone);
      if (!isWanted()) return;
      this.friend.set(friend);
      if (friend.status === 'unknown') this.wasUnknown.set(true);
    } catch (error) {
      if (isWanted()) this.tell(error);
    } finally {
      // A newer lookup may already be running, and its progress mark mustn't be taken away by an
      // older one.
      if (isWanted()) this.isLookingUp.set(false);
    }
  }

  private async checkMyNumber() {
    const buyer = await this.api.buyerInfo().catch((error: unknown) => {
      console.warn('The buyer’s own number is not known', error);
    });
    const phone = this.validate.cleanUp(buyer?.phone);
    // Without a valid number `self` stays unset: there is no denial then, and inviting waits for a
    // friend who turns out to be unknown.
    if (!phone || !this.validate.validate(phone)) return;
    try {
      this.self.set(await this.ask(phone));
    } catch (error) {
      this.tell(error);
    }
  }

  /**
   * Asks once about a stranger and twice about a member, whose limit needs a request of its own.
   * Failures are left to the callers, as only `lookUp` has to check whether the answer is still
   * wanted.
   */
  private async ask(phone: string): Promise<Referral> {
    const { is_found, is_waiting_for_install_app } = await this.api.referralInfo(phone);
    if (!is_found) {
      const status = is_waiting_for_install_app ? 'invited' : 'unknown';
      return { phone, status, maxBonus: 0, purchaseExists: false };
    }
    // If the answer leaves the purchase out, it counts as made; only an explicit false denies the
    // gift.
    const { max_bonus, purchase_exists = true } = await this.api.maxBonusForPresent(phone);
    return { phone, status: 'member', maxBonus: Number(max_bonus), purchaseExists: purchase_exists };
  }

  /** The guest may have been in the phone's settings meanwhile: then the answer arrives anew. */
  private async followContacts() {
    await this.contacts.checkPermissions();
    // The page may have been left during the wait, and a subscription is of no use to it then.
    if (this.destroyRef.destroyed) return;
    this.contacts.contactPermissionStatus$
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ contacts }) => {
        this.isPermissionBlocked.set(contacts !== 'granted');
        if (contacts === 'granted') void this.loadContactList();
      });
  }

  private async loadContactList() {
    this.isReadingContacts.set(true);
    const contacts = await this.contacts.getContactList();
    // Order by name matters to the search as well: `findContacts` sorts by the place of the match,
    // and as that sort is stable, equal places keep this order.
    this.fullContactList.set(contacts.sort((one, other) => (one.name < other.name ? -1 : 1)));
    this.isReadingContacts.set(false);
  }

  private tell(error: unknown) {
    if (!this.destroyRef.destroyed) void this.alert.error(error);
  }

  private text(key: string, params?: Record<string, unknown>): string {
    return this.texts.transform(key, params);
  }
}
