import { computed, Directive, effect, ElementRef, inject } from '@angular/core';
import { scopedCss } from './scoped-css';

/** CSS from the platform, which calls the element that it is for ".element". It may come in tags. */
export function cssFor(element: string, css: unknown): string {
  if (typeof css !== 'string') return '';
  return css.replaceAll('<style>', '').replaceAll('</style>', '').replaceAll('.element', element);
}

/**
 * Base of components that carry CSS from the platform. The CSS speaks of the component's element as ".element", and
 * reaches that one element and its content; it follows every change of what `inlineCss` reads.
 */
@Directive()
export abstract class InlineCssComponentBase {
  /** The class that stands for ".element". */
  readonly className = 'style-' + String(Math.random()).replace('.', '');
  /** How the CSS on the page calls the element. */
  protected readonly cssScope: string = `.${this.className}`;

  /** The CSS as the platform sent it. Reads inputs and signals, so that their changes are followed. */
  protected abstract inlineCss(): unknown;

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly css = computed(() => this.confine(this.inlineCss()));

  constructor() {
    const style = document.createElement('style');
    this.host.classList.add(this.className);
    effect(() => {
      style.textContent = this.css();
      if (!style.parentNode) (this.host.shadowRoot ?? this.host).append(style);
    });
  }

  private confine(css: unknown): string {
    if (this.host.shadowRoot) return cssFor(':host', css);
    return scopedCss(cssFor(this.cssScope, css), this.cssScope);
  }
}
