import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { reportVisit } from '../../core/marketing/report-visit';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { ChoiceList } from '../../ui/choice/choice-list';
import { SheetFrame } from '../../ui/sheet/sheet-frame';

/** The buyer names a service for a booking, or none. */
@Component({
  selector: 'message-modal',
  imports: [ChoiceList, SheetFrame, VarTextPipe],
  template: `
    <app-sheet-frame [heading]="'modal.signup.booking.serviceLabel' | var_text">
      <app-choice-list [options]="options()" [chosen]="chosen() ?? ''" (tapped)="sheet.close($event)" />
    </app-sheet-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SignupServiceListModal {
  private readonly texts = inject(VariablesStateService);
  protected readonly sheet = inject<SheetHandle<'SignupServiceListModal'>>(SheetHandle);

  readonly signupServiceList = input<string[]>([]);
  readonly chosen = input<string | null>();

  protected readonly options = computed(() => [
    { value: '', label: this.texts.getVariable('global.notSelectedLabel') },
    ...this.signupServiceList().map((service) => ({ value: service, label: service })),
  ]);

  constructor() {
    reportVisit('signup-service-list-modal');
  }
}
