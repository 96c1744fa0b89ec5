/*
 * Keeps one value in step with a row of buttons. The parent's value is checked against the options
 * once at the start, and from then on taps write it through the model, which also tells the
 * parent. A button counts as active when its option's value is strictly equal to the current one.
 */
import { ChangeDetectionStrategy, Component, input, model, OnInit } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';

export interface ButtonsToggleOption<Value> {
  /**
   * Has to be unique in the row, since it also tracks the buttons. Objects match by reference: an
   * equal copy is not active.
   */
  value: Value;
  label?: string;
  /** An icon of `ionicons/icons`. */
  icon?: string;
  /** What a screen reader says where a button shows its icon alone. */
  spokenLabel?: string;
}

/** A row of small buttons of which one is active: `<app-buttons-toggle [options]="views" [(value)]="view" />`. */
@Component({
  selector: 'app-buttons-toggle',
  imports: [IonIcon],
  template: `
    @for (option of options(); track option.value) {
      <button
        type="button"
        class="buttons-toggle__item"
        [class.buttons-toggle__item_active]="option.value === value()"
        [attr.aria-label]="option.spokenLabel"
        [attr.aria-pressed]="option.value === value()"
        (click)="onChange(option.value)"
      >
        @if (option.icon) {
          <ion-icon aria-hidden="true" [icon]="option.icon" />
        }
        {{ option.label }}
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--app-space-8);
    }

    .buttons-toggle__item {
      position: relative;
      display: flex;
      align-items: center;
      justify-content: center;
      min-width: 36px;
      height: 36px;
      padding: 0;
      border: 1px solid var(--app-line-color);
      border-radius: var(--app-radius-small);
      background: transparent;
      color: var(--app-muted-text-color);

      /* The finger's target is larger than the button. */
      &::after {
        position: absolute;
        inset: -5px;
        content: '';
      }
    }

    .buttons-toggle__item_active {
      border-color: transparent;
      background: var(--app-element-background-color);
      color: var(--app-element-text-color);
    }

    ion-icon {
      font-size: 25px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ButtonsToggleComponent<Value> implements OnInit {
  readonly options = input<ButtonsToggleOption<Value>[]>([]);
  readonly value = model<Value>();
  /** One button is always active: a tap on it changes nothing. */
  readonly required = input(true);

  /**
   * Runs once, after the first inputs are set, so the options have to be there by then for one to
   * be chosen.
   */
  ngOnInit() {
    const isOffered = this.options().some(({ value }) => value === this.value());
    // With the options map and list and the value somewhere, this sets map if a choice is
    // required, else undefined. An empty list gives undefined in both cases.
    if (!isOffered) this.value.set(this.required() ? this.options()[0]?.value : undefined);
  }

  protected onChange(value: Value) {
    const isActive = value === this.value();
    // Only a tap on the active button of an optional row clears the value; any other tap sets the
    // tapped one.
    this.value.set(isActive && !this.required() ? undefined : value);
  }
}
