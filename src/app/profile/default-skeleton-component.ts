import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Stands where the profile will be. */
@Component({
  selector: 'app-default-skeleton',
  template: `
    <i class="name"></i>
    <i class="phone"></i>
    <div>
      <i class="tile"></i>
      <i class="tile"></i>
    </div>
    <i class="card"></i>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-12);
      animation: breathe 1.6s ease-in-out infinite alternate;
    }

    i {
      border-radius: var(--app-radius-large);
      background: var(--app-placeholder-color);
    }

    .name,
    .phone {
      width: 50%;
      height: 2rem;
      border-radius: var(--app-radius-small);
    }

    .phone {
      width: 35%;
      height: 1.25rem;
    }

    div {
      display: flex;
      gap: var(--app-space-12);
    }

    .tile {
      flex: 1;
      height: 190px;
    }

    .card {
      height: 130px;
    }

    @keyframes breathe {
      to {
        opacity: 0.5;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'status', 'aria-label': 'Загружаем' },
})
export class DefaultSkeletonComponent {}
