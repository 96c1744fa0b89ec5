/*
 * Lists the presents held by the shared present service and opens a sheet for the one that is
 * tapped. The result of that sheet decides what follows: if the buyer was led on to the cart or
 * the sale points, this list closes as well, otherwise it stays and the presents are loaded anew.
 * The service keeps the list, so this component has no copy of its own.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { LibraryFunctionsService } from '../../core/formatting/library-functions-service';
import { reportVisit } from '../../core/marketing/report-visit';
import { NavService } from '../../core/navigation/nav-service';
import { ImageService } from '../../core/pictures/image-service';
import type { Present } from '../../core/records/gifts';
import { BusyAction } from '../../core/requests/guards';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { PresentService } from '../../order/cart/present-service';
import { AppButton } from '../../ui/button/app-button';
import { TilePicture } from '../../ui/pictures/tile-picture';
import { SheetFrame } from '../../ui/sheet/sheet-frame';
import { RewardHeading } from '../reward-heading';

const longestName = 25;

/** The presents that the buyer can still take. Whoever opens it has loaded them. */
@Component({
  selector: 'app-profile-present-modal',
  imports: [AppButton, RewardHeading, SheetFrame, TilePicture, VarTextPipe],
  template: `
    <app-sheet-frame heading="" [spokenClose]="false">
      <app-reward-heading icon="gift" [heading]="'modal.profilePresent.title' | var_text" />
      <section>
        <h2>{{ 'modal.profilePresent.message.title' | var_text }}</h2>
        <p>{{ 'modal.profilePresent.message.text' | var_text }}</p>
      </section>
      <div class="presents">
        @for (present of presents(); track $index) {
          <button type="button" (click)="openItemModal(present)">
            <span class="picture">
              <i class="app-icon-gift" aria-hidden="true"></i>
              @if (pictureOf(present); as address) {
                <img appTilePicture alt="" [src]="address" />
              }
            </span>
            {{ cutText(present.name) }}
          </button>
        }
      </div>
      <button footer type="button" appButton quiet (click)="sheet.close()">
        {{ 'global.closeLabel' | var_text }}
      </button>
    </app-sheet-frame>
  `,
  styleUrl: './profile-present-modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfilePresentModal {
  private readonly images = inject(ImageService);
  private readonly library = inject(LibraryFunctionsService);
  private readonly nav = inject(NavService);
  private readonly presentService = inject(PresentService);
  protected readonly sheet = inject<SheetHandle<'ProfilePresentModal'>>(SheetHandle);

  protected readonly presents = computed(() => this.presentService.localPresentList);
  /**
   * One guard serves all the tiles, because only one present is to be opened at a time, whichever
   * is tapped.
   */
  private readonly opening = new BusyAction();

  constructor() {
    reportVisit('profile-present-modal');
  }

  protected cutText(name?: string): string {
    return this.library.cutText(name, longestName);
  }

  /**
   * Takes the first picture only. On null the template leaves out the image and the gift icon
   * stands alone.
   */
  protected pictureOf({ images_url: [url] }: Present): string | null {
    return this.images.resizeCover({ url, width: 200, height: 160, coefficient: 2 });
  }

  protected openItemModal(present: Present) {
    return this.opening.run(async () => {
      // Compared strictly with `true`, the value with which the present's sheet closes on its way
      // to the cart or the addresses. Any other result means that the buyer has come back to this
      // list.
      const isLedElsewhere = (await this.nav.openModal('ProfilePresentItemModal', { present })) === true;
      // Passes the same `true` on to whoever opened this sheet.
      if (isLedElsewhere) await this.sheet.close(true);
      else void this.reload();
    });
  }

  /** When it fails, the guest still sees the former list. */
  private async reload() {
    try {
      await this.presentService.loadAndPreparePresentList();
    } catch (error) {
      console.warn('The presents could not be loaded', error);
    }
  }
}
