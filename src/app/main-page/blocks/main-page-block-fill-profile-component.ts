/*
 * Draws one button over the full width, labelled with the message it is given, and a tap on it
 * calls profileEdit of the navigation service. The message is interpolated, so markup in it would
 * appear as plain characters.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { NavService } from '../../core/navigation/nav-service';

/** Asks a buyer to complete the profile, in the words of the brand. */
@Component({
  selector: 'main-page-block-fill-profile',
  template: `
    <button type="button" class="fill-profile-button" (click)="nav.profileEdit()">{{ message() }}</button>
  `,
  styles: `
    :host {
      display: block;
      margin: 16px;
    }

    .fill-profile-button {
      width: 100%;
      padding: 3% 7%;
      border-radius: 8px;
      background: var(--app-element-background-color);
      color: var(--app-element-text-color);
      font: inherit;
      font-size: 0.875rem;
      line-height: 1.25;

      &:active {
        background: var(--app-element-tapped-background-color);
      }
    }

    @media (max-width: 389px) {
      :host {
        margin-inline: 15px;
      }
    }

    @media (max-width: 374px) {
      :host {
        margin-inline: 12px;
      }

      .fill-profile-button {
        padding-inline: 4%;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MainPageBlockFillProfileComponent {
  /**
   * Protected and not private, because the template calls it directly.
   */
  protected readonly nav = inject(NavService);

  /**
   * The parent has to bind it: reading a required input without a value throws.
   */
  readonly message = input.required<string>();
}
