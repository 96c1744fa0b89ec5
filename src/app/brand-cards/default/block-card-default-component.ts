/*
 * Shows the common balance card from its template and adds one CSS variable, taken from the style
 * settings, to it.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { PhonePipe } from '../../core/phone/phone-pipe';
import { StyleStateService } from '../../core/settings/style-state-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { BalanceBlockBase } from '../balance-block-base';

/** The balance card of every brand without one of its own, in the colours of its theme. */
@Component({
  selector: 'block-card-default',
  imports: [PhonePipe, VarTextPipe],
  templateUrl: './block-card-default-component.html',
  styleUrl: './block-card-default-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BlockCardDefaultComponent extends BalanceBlockBase {
  private readonly style = inject(StyleStateService);

  protected override inlineCss(): string {
    // A setting of "0.8" gives 0.8. A missing, empty or unreadable one becomes 0 or NaN, and the
    // fallback turns both into 1, so the CSS gets a usable number.
    const opacity = Number(this.style.getMainMenuButtonsOpacity()) || 1;
    return `.element { --card-opacity: ${opacity}; }`;
  }
}
