import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** What the platform, or the app, has to say about an order. */
@Component({
  selector: 'app-order-messages',
  template: `
    @for (message of errors(); track message) {
      <p class="error">{{ message }}</p>
    }
    @for (message of warnings(); track message) {
      <p class="warning">{{ message }}</p>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-8);
    }

    :host:not(:has(p)) {
      display: none;
    }

    p {
      margin: 0;
      padding: var(--app-space-12) var(--app-space-16);
      border-radius: var(--app-radius);
    }

    // They look the same in every theme.
    .error {
      background: #c9302c;
      color: #fff;
    }

    .warning {
      background: #ffd75e;
      color: #000;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-live': 'polite' },
})
export class OrderMessages {
  readonly errors = input<string[]>([]);
  readonly warnings = input<string[]>([]);
}
