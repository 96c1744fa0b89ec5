/*
 * Puts the toggle into a small host with a two-way bound value and checks what taps do to it, with
 * and without a required choice.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ButtonsToggleComponent } from './buttons-toggle-component';

@Component({
  imports: [ButtonsToggleComponent],
  template: `<app-buttons-toggle [options]="options" [required]="required()" [(value)]="view" />`,
})
class Places {
  readonly options = [
    { value: 'map', label: 'Карта' },
    { value: 'list', label: 'Список' },
  ];
  readonly required = signal(true);
  /**
   * Matches no option, so the toggle has to replace it at its start.
   */
  readonly view = signal<string | undefined>('somewhere');
}

function create(required: boolean) {
  const fixture = TestBed.createComponent(Places);
  // Has to come before the first detectChanges: ngOnInit picks the starting value by it.
  fixture.componentInstance.required.set(required);
  fixture.detectChanges();
  const buttons: HTMLButtonElement[] = [...fixture.nativeElement.querySelectorAll('button')];
  return { view: fixture.componentInstance.view, buttons, fixture };
}

it('always has an active button when one is required', () => {
  const { view, buttons, fixture } = create(true);
  expect(view()).toBe('map');
  buttons[1].click();
  // The second tap hits the active button and must not clear it.
  buttons[1].click();
  fixture.detectChanges();
  expect(view()).toBe('list');
  expect(buttons.map(({ ariaPressed }) => ariaPressed)).toEqual(['false', 'true']);
});

it('can be switched off when none is required', () => {
  const { view, buttons } = create(false);
  expect(view()).toBeUndefined();
  buttons[0].click();
  expect(view()).toBe('map');
  buttons[0].click();
  expect(view()).toBeUndefined();
});
