import { afterNextRender, Directive, ElementRef, inject } from '@angular/core';

/** The kit's search field names itself and its cross in English: a screen reader says what the guest can look for. */
@Directive({ selector: 'ion-searchbar' })
export class SpokenSearch {
  constructor() {
    const field = inject<ElementRef<HTMLIonSearchbarElement>>(ElementRef).nativeElement;
    afterNextRender(async () => {
      const input = await field.getInputElement();
      input.setAttribute('aria-label', input.placeholder);
      field.querySelector('.searchbar-clear-button')?.setAttribute('aria-label', 'Очистить');
    });
  }
}
