import { afterNextRender, Directive, ElementRef, inject } from '@angular/core';

/** The kit's words for screen readers, and the guest's. */
const words: [string, string][] = [
  ['Today, ', 'Сегодня, '],
  ['Show year picker', 'Выбрать месяц и год'],
  ['Hide year picker', 'Вернуться к дням'],
  ['Select a date', 'День'],
  ['Select a day', 'День'],
  ['Select a month', 'Месяц'],
  ['Select a year', 'Год'],
  ['Select an hour', 'Часы'],
  ['Select a minute', 'Минуты'],
];

/** The kit's calendar and wheels speak English whatever language they show: a screen reader reads the guest's. */
@Directive({ selector: 'ion-datetime' })
export class SpokenDate {
  private readonly named = new WeakSet<Element>();

  constructor() {
    const { shadowRoot } = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => {
      // A calendar becomes a list of months and back; each brings its own names.
      const changes = { attributeFilter: ['aria-label'], childList: true, subtree: true };
      new MutationObserver(() => this.translate(shadowRoot!)).observe(shadowRoot!, changes);
      this.translate(shadowRoot!);
    });
  }

  private translate(parts: ShadowRoot) {
    for (const [english, word] of words) {
      for (const part of parts.querySelectorAll(`[aria-label^='${english}']`)) {
        const name = part.getAttribute('aria-label')!.replace(english, word);
        part.setAttribute('aria-label', name);
        // A wheel reads its attribute when it is put somewhere, and may have done so already.
        part.ariaLabel = name;
      }
    }
    this.name(parts.querySelector('[part~=previous-button]'), 'Предыдущий месяц');
    this.name(parts.querySelector('[part~=next-button]'), 'Следующий месяц');
  }

  /** For buttons of the kit, which hand their names on to what they consist of: theirs can't be found any more. */
  private name(button: Element | null, name: string) {
    if (!button || this.named.has(button)) return;
    this.named.add(button);
    button.ariaLabel = name;
  }
}
