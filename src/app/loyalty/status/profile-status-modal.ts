import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { OrgService } from '../../core/brands/org-service';
import { reportVisit } from '../../core/marketing/report-visit';
import type { StatusDataInfo } from '../../core/records/buyer';
import type { GroupTransitionLeftover } from '../../core/records/main-page';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { AppButton } from '../../ui/button/app-button';
import { SheetFrame } from '../../ui/sheet/sheet-frame';
import { StatusLevels } from './status-levels';
import { statusLookOf } from './status-looks';

/** Where the buyer stands among the status levels. Brands speak of it in their CSS by its inner element. */
@Component({
  selector: 'app-profile-status-modal',
  imports: [AppButton, SheetFrame, StatusLevels, VarTextPipe],
  template: `
    <app-sheet-frame heading="" [spokenClose]="false">
      @let data = statusData() ?? {};
      @let info = statusDataInfo() ?? {};
      @let group = currentGroup();
      @switch (look.name) {
        @case ('brulavo') {
          <tmq-brulavo-profile-status-modal [data]="data" [statusDataInfo]="info" [group]="group" />
        }
        @case ('galvoria') {
          <tmq-galvoria-profile-status-modal [data]="data" [statusDataInfo]="info" [group]="group" />
        }
        @default {
          <tmq-default-profile-status-modal [data]="data" [statusDataInfo]="info" [group]="group" />
        }
      }
      <button footer type="button" appButton quiet (click)="sheet.close()">
        {{ 'global.closeLabel' | var_text }}
      </button>
    </app-sheet-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileStatusModal {
  protected readonly look = statusLookOf(inject(OrgService).brand);
  protected readonly sheet = inject<SheetHandle<'ProfileStatusModal'>>(SheetHandle);

  /** The ladder, and the buyer's place on it. */
  readonly statusData = input<Partial<GroupTransitionLeftover> | undefined>({});
  /** What the brand shows in place of the ladder. Not every profile knows it. */
  readonly statusDataInfo = input<StatusDataInfo | undefined>({});
  /** The name of the buyer's level. */
  readonly currentGroup = input('');

  constructor() {
    reportVisit('profile-status-modal');
  }
}
