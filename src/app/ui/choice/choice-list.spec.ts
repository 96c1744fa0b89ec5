/*
 * Mounts the list with one option whose second line holds a phone link, clicks one element in it
 * and compares what `tapped` emitted.
 */
import { inputBinding, outputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ChoiceList } from './choice-list';

it.each([
  ['the name of a café chooses it', '.label', [5]],
  ['a phone number in its description only calls', 'a b', []],
])('%s', (_, tapped, expected) => {
  const chosen: unknown[] = [];
  // The number sits in a `<b>`, so the tap's target is a child of the link and the list has to
  // search its ancestors.
  const noteHtml = 'Столики: <a href="tel:+74951234567"><b>123-45-67</b></a>';
  const { nativeElement } = TestBed.createComponent(ChoiceList, {
    bindings: [
      inputBinding('options', () => [{ value: 5, label: 'На Чистых прудах', noteHtml }]),
      outputBinding('tapped', (value) => chosen.push(value)),
    ],
  });
  TestBed.tick();
  // As in the app, where links open in another way.
  nativeElement.addEventListener('click', (tap: Event) => tap.preventDefault());
  nativeElement.querySelector(tapped).click();
  expect(chosen).toEqual(expected);
});
