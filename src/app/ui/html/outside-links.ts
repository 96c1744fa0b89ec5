import { DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { SafeHtml } from '@angular/platform-browser';
import { fromEvent } from 'rxjs';
import { NavService } from '../../core/navigation/nav-service';
import { TrustedHtml } from '../../core/outside/trusted-html';
import { PlatformService } from '../../core/platform/platform-service';

const mark = 'data-opens-outside';

/** On iOS the page that shows such a link does all that its tap is for. */
const pageActions = ['a', 'order-delivery', 'menu'];

/**
 * Links inside texts open outside the app, so that the app never leaves its own page. One listener serves the
 * links of all texts; the tap goes on to the elements around the link.
 */
@Injectable({ providedIn: 'root' })
export class OutsideLinks {
  private readonly nav = inject(NavService);
  private readonly platform = inject(PlatformService);
  private readonly trustedHtml = inject(TrustedHtml);

  constructor() {
    fromEvent<MouseEvent>(inject(DOCUMENT), 'click', { capture: true })
      .pipe(takeUntilDestroyed())
      .subscribe((event) => this.onClick(event));
  }

  /** Clean HTML whose links open outside. */
  prepare(html: string): SafeHtml {
    return this.trustedHtml.clean(html.replace(/<a\s+/gi, `<a ${mark} `));
  }

  /** Whether a tap opens the link. Otherwise what happens is up to the page. */
  opens(link: Element): boolean {
    const isLeftToPage = this.platform.isIos && pageActions.some((name) => link.classList.contains(name));
    return link.matches(`a[${mark}][href]:not([href=''])`) && !isLeftToPage;
  }

  private onClick(event: MouseEvent) {
    // A text with styles of its own stands in a shadow root: from outside, the tap is on its host.
    const [target] = event.composedPath() as Element[];
    const link = target.closest<HTMLAnchorElement>(`a[${mark}]`);
    if (!link) return;
    event.preventDefault();
    if (this.opens(link)) void this.nav.externalUrl(link.href);
  }
}
