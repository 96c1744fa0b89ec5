import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  OnDestroy,
  OnInit,
  output,
} from '@angular/core';

type State = 'pulling' | 'reached' | 'aborting' | 'refreshing' | 'restoring';

interface PulledTouch {
  identifier: number;
  x: number;
  y: number;
}

export interface RefreshEvent {
  /** To be told when the refresh is over, however it ended. */
  target: RefresherComponent;
}

/**
 * Pull to refresh, for the element in which it stands: a circle follows the finger, and a pull that goes far enough
 * asks the page to refresh. The circle turns until the page says `event.target.hideRefresher()`.
 */
@Component({
  selector: 'app-refresher',
  template: `
    <svg class="arrow" viewBox="0 0 24 24" aria-hidden="true">
      <path
        d="M17.65 6.35A7.96 7.96 0 0 0 12 4a8 8 0 1 0 7.73 10h-2.08A6 6 0 1 1 12 6c1.66 0 3.14.69 4.22 1.78L13 11h7V4z"
      />
    </svg>
    <svg class="spinner" viewBox="25 25 50 50" aria-hidden="true">
      <circle cx="50" cy="50" r="20" />
    </svg>
  `,
  styleUrl: './refresher-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'pull-to-refresh-material__control' },
})
export class RefresherComponent implements OnInit, OnDestroy {
  private readonly control = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly listening = new AbortController();

  /** Pixels that the finger has to pull. */
  readonly threshold = input(150);
  /** False while the page is scrolled down: there a pull scrolls it. */
  readonly allowRefresher = input(true);
  // eslint-disable-next-line @angular-eslint/no-output-on-prefix
  readonly onRefresh = output<RefreshEvent>();

  private container!: HTMLElement;
  private state?: State;
  private touch?: PulledTouch;
  /** How far the finger had moved when the pull began. */
  private offset = 0;

  ngOnInit() {
    this.container = this.control.parentElement!;
    const { signal } = this.listening;
    this.container.addEventListener('touchstart', (event) => this.onTouchStart(event), {
      signal,
      passive: true,
    });
    // Not passive: the page must not scroll during a pull.
    this.container.addEventListener('touchmove', (event) => this.onTouchMove(event), {
      signal,
      passive: false,
    });
    this.container.addEventListener('touchend', (event) => this.onTouchEnd(event), { signal });
    this.container.addEventListener('touchcancel', (event) => this.onTouchEnd(event, true), { signal });
  }

  ngOnDestroy() {
    this.listening.abort();
    this.setState(undefined);
  }

  async hideRefresher(): Promise<void> {
    if (this.state !== 'refreshing') return;
    this.setState('restoring');
    await this.move(`${this.control.style.transform} scale(0.01)`, 1, 300);
    this.rest();
  }

  private onTouchStart({ changedTouches }: TouchEvent) {
    const { identifier, screenX, screenY } = changedTouches[0];
    this.touch = { identifier, x: screenX, y: screenY };
  }

  private onTouchMove(event: TouchEvent) {
    const finger = this.followed(event);
    if (!finger || !this.touch || !this.allowRefresher()) return;
    const deltaY = finger.screenY - this.touch.y;
    if (!this.state && !this.beginsPull(finger.screenX - this.touch.x, deltaY)) return;
    if (!this.isPulled) return;
    if (event.cancelable) event.preventDefault();
    this.pull(Math.max(0, deltaY - this.offset));
  }

  /** A push upward scrolls the page, and a movement to the side belongs to what lies under the finger. */
  private beginsPull(deltaX: number, deltaY: number): boolean {
    if (deltaY < 0 || Math.abs(deltaX) > deltaY) return false;
    this.offset = deltaY;
    this.setState('pulling');
    return true;
  }

  private onTouchEnd(event: TouchEvent, isCancelled = false) {
    if (!this.followed(event) || !this.isPulled) return;
    if (this.state === 'reached' && !isCancelled) void this.refresh();
    else void this.abort();
  }

  private followed({ changedTouches }: TouchEvent): Touch | undefined {
    return Array.from(changedTouches).find(({ identifier }) => identifier === this.touch?.identifier);
  }

  private get isPulled(): boolean {
    return this.state === 'pulling' || this.state === 'reached';
  }

  private pull(distance: number) {
    const share = distance / this.threshold();
    const progress = share > 1 ? 1 : share ** 3;
    this.setState(share >= 1 ? 'reached' : 'pulling');
    this.place(`translate(-50%, ${distance / 2.5}px) rotate(${360 * progress}deg)`, progress);
  }

  private async refresh() {
    this.setState('refreshing');
    this.onRefresh.emit({ target: this });
    await this.move(`translate(-50%, ${this.threshold() / 2.5}px)`, 1, 200);
  }

  private async abort() {
    this.setState('aborting');
    await this.move('translate(-50%, 0)', 0, 300);
    this.rest();
  }

  private rest() {
    this.setState(undefined);
    this.place('', '');
  }

  private async move(transform: string, opacity: number, duration: number) {
    const { style } = this.control;
    // Where it comes from is named: it is placed at its goal at once, and would begin there.
    const way = [
      { transform: style.transform, opacity: style.opacity },
      { transform, opacity },
    ];
    const animation = this.control.animate(way, { duration, easing: 'ease' });
    this.place(transform, opacity);
    await animation.finished;
  }

  private place(transform: string, opacity: number | '') {
    this.control.style.transform = transform;
    this.control.style.opacity = String(opacity);
  }

  /** The state stands on the container, where brands and the style sheet read it. */
  private setState(state: State | undefined) {
    if (state === this.state) return;
    this.container.classList.remove(`pull-to-refresh--${this.state}`);
    if (state) this.container.classList.add(`pull-to-refresh--${state}`);
    this.state = state;
  }
}
