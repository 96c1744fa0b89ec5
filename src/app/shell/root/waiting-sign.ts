import { ChangeDetectionStrategy, Component, computed, effect, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { UnderWay } from '../../core/requests/under-way';

/** Longer than this without an answer, and a tap seems lost. */
const moment = 300;

/** Says that something is under way when a tap leads to a page or sheet that has to load first. It is in nobody's way. */
@Component({
  selector: 'app-waiting-sign',
  template: `
    @if (isShown()) {
      <span class="runner" role="img" aria-label="Загружаем"></span>
    }
  `,
  styleUrl: './waiting-sign.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'status' },
})
export class WaitingSign {
  private readonly router = inject(Router);
  private readonly underWay = inject(UnderWay);

  /** Before the first page the start shows a sign of its own. */
  private readonly isPageLoading = computed(
    () => !!this.router.currentNavigation() && !!this.router.lastSuccessfulNavigation(),
  );
  private readonly isWaiting = computed(() => this.isPageLoading() || this.underWay.isAwaited());
  protected readonly isShown = signal(false);

  constructor() {
    effect((onCleanup) => {
      if (!this.isWaiting()) return this.isShown.set(false);
      const timer = setTimeout(() => this.isShown.set(true), moment);
      onCleanup(() => clearTimeout(timer));
    });
  }
}
