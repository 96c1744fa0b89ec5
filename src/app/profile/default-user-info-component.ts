/*
 * Shows the name, surname and phone of the `buyer` input beside one button that works the shared
 * `ProfileSections`. A click calls `toggle()`, and the new value of `open()` comes back through
 * the template as the `active` class and `aria-expanded`. Nothing about being open is stored here,
 * so whatever else changes `open()` changes the button as well.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { PhonePipe } from '../core/phone/phone-pipe';
import type { BuyerInfo } from '../core/records/buyer';
import { ProfileSections } from './profile-sections';
import { PROFILE_VARIANT } from './profile-variant';

/** Whose profile it is, and the button that opens and closes its sections. */
@Component({
  selector: 'app-default-user-info',
  imports: [PhonePipe],
  template: `
    <div>
      @if (buyer().name || buyer().surname) {
        <h2>
          @if (buyer().name; as name) {
            <span data-location="profile" data-text="profile-username">{{ name }}</span>&ngsp;
          }
          @if (buyer().surname; as surname) {
            <span data-text="profile-usersurname">{{ surname }}</span>
          }
        </h2>
      }
      <p>{{ buyer().phone | phone: variant.phoneAsTyped }}</p>
    </div>
    <button
      type="button"
      aria-label="Мои данные и история"
      data-action="edit-profile"
      [class.active]="sections.open()"
      [attr.aria-expanded]="!!sections.open()"
      (click)="sections.toggle()"
    >
      <i aria-hidden="true" [class]="'app-icon-' + icon()"></i>
    </button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: flex-start;
      justify-content: space-between;
      gap: var(--app-space-16);
    }

    div {
      align-self: center;
      min-width: 0;
      overflow-wrap: break-word;
    }

    h2 {
      margin: 0;
      font-size: var(--app-text-headline);
      font-weight: 700;
      line-height: 1.2;
    }

    p {
      margin: var(--app-space-4) 0 0;
      color: var(--app-muted-text-color);
    }

    button {
      display: flex;
      flex: none;
      align-items: center;
      justify-content: center;
      width: 48px;
      height: 48px;
      border: 1px solid var(--app-line-color);
      border-radius: var(--app-radius);
      background: none;
      color: inherit;
      font-size: 24px;
      transition: background 0.15s;
    }

    .active {
      border-color: transparent;
      background: var(--app-element-background-color);
      color: var(--app-element-text-color);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultUserInfoComponent {
  /**
   * The template turns `open()` into a boolean with `!!` because Angular removes an attribute
   * bound to null or undefined, and a closed button still has to say that it is not expanded.
   */
  protected readonly sections = inject(ProfileSections);
  /**
   * Its `phoneAsTyped` is handed to the phone pipe as an argument.
   */
  protected readonly variant = inject(PROFILE_VARIANT);

  /**
   * Must be bound by the parent. Either name may be empty: a surname alone still gets the heading,
   * and without both only the phone is left.
   */
  readonly buyer = input.required<BuyerInfo>();
  /** On the button: "edit" for `app-icon-edit`. */
  readonly icon = input('profile_settings');
}
