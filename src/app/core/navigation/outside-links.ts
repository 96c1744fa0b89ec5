import { DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';
import { linkClass } from '../outside/addresses';
import { NavService } from './nav-service';

/** Where an element of the class "menu" leads. The address is its third class, or that of the link. */
export function menuAddressOf(element: Element): string | undefined {
  const [, , address] = [...element.classList].filter((name) => name !== linkClass);
  return address ?? element.getAttribute('href') ?? undefined;
}

/**
 * What a finger means: a link or a button may hold a bold text or a picture, which is then what it meets. Where the link
 * has none of the classes that name actions, that text may have one.
 */
export function tappedPart({ target }: Event, classes: readonly string[]): Element {
  const element = target as Element;
  const link = element.closest('a, button') ?? element;
  const named = `:is(${classes.map((name) => `.${name}`).join()})`;
  // Some actions count on the element around the tapped one, too.
  const isNamedInside = !link.matches(named) && element.matches(`${named}, ${named} > *`);
  return isNamedInside ? element : link;
}

/**
 * Whether the action that a class names opens something. Where none of an element does, the address of the tapped link
 * opens: a menu or a telephone may have no address, a café no place, and a sheet that closes leads nowhere.
 */
export function opensSomething(action: string, element: Element, place: unknown): boolean {
  if (action === 'menu') return !!menuAddressOf(element);
  if (action === 'telephone') return !!element.getAttribute('href');
  if (action === 'route' || action === 'yandex-taxi') return !!place;
  return action !== 'close-window';
}

/**
 * Links inside texts of the platform open outside the app, so that the app never leaves its own page. One listener serves
 * the links of all texts, those in dialogs included; the tap goes on to the elements around the link.
 */
@Injectable({ providedIn: 'root' })
export class OutsideLinks {
  private readonly nav = inject(NavService);
  private readonly taken = new WeakSet<Event>();

  constructor() {
    const document = inject(DOCUMENT);
    // Before anybody can stop the tap, and after the page has had its say.
    fromEvent(document, 'click', { capture: true })
      .pipe(takeUntilDestroyed())
      .subscribe((tap) => linkUnder(tap) && tap.preventDefault());
    fromEvent(document, 'click')
      .pipe(takeUntilDestroyed())
      .subscribe((tap) => this.open(tap));
  }

  /** For a page that does something else on a tap: the address of the link stays closed. */
  take(tap: Event) {
    this.taken.add(tap);
  }

  private open(tap: Event) {
    const address = linkUnder(tap)?.getAttribute('href');
    if (address && !this.taken.has(tap)) void this.nav.externalUrl(address);
  }
}

function linkUnder(tap: Event): Element | null {
  // A text with styles of its own stands in a shadow root: from outside, the tap is on its host.
  const [target] = tap.composedPath() as Element[];
  return target.closest(`.${linkClass}`);
}
