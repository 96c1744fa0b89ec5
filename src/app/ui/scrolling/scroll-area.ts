import { afterNextRender, DestroyRef, ElementRef, inject, Injectable, signal } from '@angular/core';
import { PlatformService } from '../../core/platform/platform-service';

interface ScrollPosition {
  /** How much of the component has gone over the upper edge of the visible area, in pixels. Below zero: nothing yet. */
  top: number;
  /** Size of the visible area. */
  width: number;
  height: number;
  isAtEnd: boolean;
}

/** The content area in which a component scrolls, as seen from the component that provides this. */
@Injectable()
export class ScrollArea {
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);
  private readonly current = signal<ScrollPosition>(startOf(inject(PlatformService)));
  private area?: HTMLElement;

  readonly position = this.current.asReadonly();

  constructor() {
    afterNextRender(() => void this.follow());
  }

  /** Brings a place of the component, in pixels from its top, to the upper edge of the visible area, at once. */
  scrollTo(top: number) {
    if (!this.area) return;
    this.area.scrollTop += top - this.measured(this.area).top;
    this.update();
  }

  private async follow() {
    const area =
      this.host.closest<HTMLElement>('.ion-content-scroll-host') ??
      (await this.host.closest('ion-content')?.getScrollElement());
    if (!area || this.destroyRef.destroyed) return;
    this.area = area;
    const update = () => this.update();
    const sizes = new ResizeObserver(update);
    sizes.observe(area);
    sizes.observe(this.host);
    area.addEventListener('scroll', update, { passive: true });
    this.destroyRef.onDestroy(() => {
      sizes.disconnect();
      area.removeEventListener('scroll', update);
    });
  }

  private update() {
    // A page that lies below another one has no size. It comes back as it was.
    if (this.area?.clientHeight) this.current.set(this.measured(this.area));
  }

  private measured(area: HTMLElement): ScrollPosition {
    const { clientWidth: width, clientHeight: height, scrollTop, scrollHeight } = area;
    return {
      top: area.getBoundingClientRect().top - this.host.getBoundingClientRect().top,
      width,
      height,
      isAtEnd: scrollTop > scrollHeight - height - 10,
    };
  }
}

const startOf = ({ width, height }: PlatformService): ScrollPosition => ({
  top: 0,
  width,
  height,
  isAtEnd: false,
});
