import { DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';
import { linkClass } from '../outside/addresses';
import { NavService } from './nav-service';

/** Classes by which the platform gives an element of a text a meaning of its own. The sheet that shows the text does it. */
const actions = ['order-delivery', 'menu'];

/** Where an element of the class "menu" leads. The address is its third class, or that of the link. */
export function menuAddressOf(element: Element): string | undefined {
  const [, , address] = [...element.classList].filter((name) => name !== linkClass);
  return address ?? element.getAttribute('href') ?? undefined;
}

/**
 * Links inside texts of the platform open outside the app, so that the app never leaves its own page. One listener serves
 * the links of all texts, those in dialogs included; the tap goes on to the elements around the link.
 */
@Injectable({ providedIn: 'root' })
export class OutsideLinks {
  private readonly nav = inject(NavService);

  constructor() {
    fromEvent<MouseEvent>(inject(DOCUMENT), 'click', { capture: true })
      .pipe(takeUntilDestroyed())
      .subscribe((event) => this.onClick(event));
  }

  /** Whether a tap opens the link. Otherwise what happens is up to the page. */
  opens(link: Element): boolean {
    const hasAction = actions.some((name) => link.classList.contains(name));
    return link.matches(`.${linkClass}[href]:not([href=''])`) && !hasAction;
  }

  private onClick(event: MouseEvent) {
    // A text with styles of its own stands in a shadow root: from outside, the tap is on its host.
    const [target] = event.composedPath() as Element[];
    const link = target.closest(`.${linkClass}`);
    if (!link) return;
    event.preventDefault();
    if (this.opens(link)) void this.nav.externalUrl(link.getAttribute('href') ?? '');
  }
}
