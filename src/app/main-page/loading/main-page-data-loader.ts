import { inject, Injectable } from '@angular/core';
import type { ResolveFn } from '@angular/router';
import { BrandCards } from '../../brand-cards/brand-cards';
import { ApiService } from '../../core/api/api-service';
import { BootstrapService } from '../../core/app-state/bootstrap-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { PageData } from '../../core/page-data/page-data';
import { ValidateService } from '../../core/phone/validate-service';
import { ImageService } from '../../core/pictures/image-service';
import type { ApiError } from '../../core/records/common';
import type { MainPageContent, MainPageReply } from '../../core/records/main-page';
import { waitAtMost } from '../../core/requests/guards';
import { AuthService } from '../../core/session/auth-service';
import { StyleStateService } from '../../core/settings/style-state-service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl-service';
import { ForgetService } from '../../core/storage/forget-service';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { AppLoadingService } from './app-loading-service';
import { prepareBlocks } from './prepare-blocks';

const pauseBeforeRefresh = 500;
/** With less the page would flash up empty on a line whose answers take 5 s. */
const patienceWithPlatform = 6_000;

/** The content until the platform has answered for the first time. */
export const nothingYet: MainPageContent = {
  brand_name: '',
  logo: '',
  fill_profile_message: '',
  profile_filled: false,
  phone: '',
  name: '',
  group: '',
  has_unread_messages: false,
  card: {},
  card_number: '',
  blocks: [],
  payment_amount: null,
  isLoggedIn: false,
};

/**
 * Keeps the content of the main page for the whole run. The page opens with what is known, from this run or from the
 * device, and the platform's newest answer replaces it. Only a guest without either waits for the platform; when it
 * doesn't answer soon, the page opens without content, which follows.
 */
@Injectable({ providedIn: 'root' })
export class MainPageDataLoader {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly appLoading = inject(AppLoadingService);
  private readonly auth = inject(AuthService);
  private readonly bootstrap = inject(BootstrapService);
  private readonly brandCards = inject(BrandCards);
  private readonly images = inject(ImageService);
  private readonly sheets = inject(ModalCtrlService);
  private readonly style = inject(StyleStateService);
  private readonly texts = inject(VariablesStateService);
  private readonly validate = inject(ValidateService);
  /** Read once for all who ask meanwhile: a start on Android opens the page twice. */
  private storedReply?: Promise<void>;
  private wasOpenedEmpty = false;
  /** The page on which a buyer has last been told of a failure. */
  private toldOn?: MainPageContent;

  private readonly page = new PageData(
    nothingYet,
    () => this.request(),
    (error) => this.tellBuyer(error),
  );

  constructor() {
    inject(ForgetService).onForgetBuyer(() => this.page.fill(nothingYet));
  }

  async load(): Promise<PageData<MainPageContent>> {
    // The card's code can come while the app is still starting.
    void this.brandCards.load();
    await this.bootstrap.known();
    await Promise.all([this.loadContent(), this.brandCards.load(), this.bootstrap.settled()]);
    return this.page;
  }

  private async loadContent() {
    if (this.isFilled) return this.refresh();
    await (this.storedReply ??= this.showStoredReply().catch(logFailure));
    if (!this.isFilled) await this.loadFirstContent();
  }

  private async loadFirstContent() {
    const answer = this.page.load().catch(logFailure);
    // Whoever comes back to the sign of waiting has waited long enough.
    if (this.wasOpenedEmpty && !this.page.hasFailed()) return;
    await waitAtMost(patienceWithPlatform, answer);
    this.wasOpenedEmpty = !this.isFilled;
  }

  private get isFilled(): boolean {
    return this.page.content() !== nothingYet;
  }

  private async showStoredReply() {
    const stored = await this.appLoading.getMainPageCache(await this.appLoading.getMainPageReqData());
    if (!stored) return;
    await this.bootstrap.settled();
    this.page.fill(this.contentOf(stored.response));
    // The page comes first, the network after it.
    setTimeout(() => this.refresh(), pauseBeforeRefresh);
  }

  private refresh() {
    this.page.reload().catch(logFailure);
  }

  /**
   * Whoever has just logged in waits for their balance, and still sees the page of a guest. Nobody else misses anything,
   * such as who shows their code to the cashier by now, and several may ask for the page after a login.
   */
  private tellBuyer(error: unknown) {
    const content = this.page.content();
    const isSeen = this.appLoading.isMainPageLoading() && !this.sheets.getIsOpenStatus();
    const isWaiting = isSeen && this.isFilled && !content.isLoggedIn && this.auth.isLogged();
    if (!isWaiting || this.toldOn === content) return;
    this.toldOn = content;
    void this.alert.error(error as ApiError);
  }

  private async request(): Promise<MainPageContent> {
    const request = await this.appLoading.getMainPageReqData();
    const reply = await this.api.mainPage(request, true);
    // A brand may have laid out nothing, but it has a name.
    if (!reply.blocks?.length && !reply.card && !reply.brand_name) {
      throw new Error('The reply tells nothing');
    }
    // They say how it looks.
    await this.bootstrap.settled();
    return this.contentOf(reply);
  }

  private contentOf(reply: MainPageReply): MainPageContent {
    this.validate.setCountryCode(reply.country_code ?? '');
    this.validate.setCountriesInfo(reply.countries ?? []);
    return {
      brand_name: reply.brand_name ?? '',
      logo: this.logoOf(reply),
      fill_profile_message: reply.fill_profile_message ?? '',
      profile_filled: reply.profile_filled ?? false,
      phone: reply.phone ?? '',
      name: reply.name ?? '',
      group: reply.group ?? '',
      has_unread_messages: reply.has_unread_messages ?? false,
      card: reply.card ?? {},
      card_number: reply.card_number ?? '',
      blocks: prepareBlocks(reply.blocks ?? [], this.themeMargins()),
      payment_amount: reply.payment_amount ?? null,
      is_agreed_receive_electronic_receipt: reply.is_agreed_receive_electronic_receipt,
      isLoggedIn: this.auth.isLogged(),
    };
  }

  private logoOf({ logo_raw }: MainPageReply): string | null {
    const width = -2 * this.style.getBlockBalanceHorizontalMargin();
    return this.images.resizeContain({ url: logo_raw, width, height: 60, coefficient: 2 });
  }

  /** Some brands set the margins of all blocks in their theme. */
  private themeMargins() {
    const path = 'mobile.useGql.styles';
    if (!this.texts.getVariableByPath(path, this.texts.getVariables())) return undefined;
    return {
      marginHorizontal: this.style.getNotBalanceBlockHorizontalMargin(),
      marginVertical: this.style.getNotBalanceBlockVerticalMargin(),
    };
  }
}

const logFailure = (error: unknown) => console.warn('The main page could not be loaded', error);

/** The data loader of the route "main". */
export const mainPageResolver: ResolveFn<PageData<MainPageContent>> = () => inject(MainPageDataLoader).load();
