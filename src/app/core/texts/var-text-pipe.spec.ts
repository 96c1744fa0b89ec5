/*
 * Stores one text per row under a single key and checks what the pipe makes of it with the given
 * parameters. The text takes the real way through the variables service and its store, so key
 * lookup is covered too.
 */
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { VarTextPipe } from './var-text-pipe';
import { VariablesStateService } from './variables-state-service';

describe('var_text', () => {
  // A placeholder runs to the last "}}" before a blank: "{{a}}/{{b}}" is one placeholder with the
  // name "a}}/{{b", finds no value and stays. The blank in "{{item.name}}, {{item.name}}" makes
  // two, each replaced in its turn. Of a dotted name only the first two parts count, so
  // "item.name.short" gives the name.
  it.each([
    { text: '+{{bonus}} бонусов', params: { bonus: 30 }, shown: '+30 бонусов' },
    { text: '+{{bonus}} бонусов', params: { bonus: 0 }, shown: '+{{bonus}} бонусов' },
    { text: '+{{bonus}} бонусов', params: undefined, shown: '+{{bonus}} бонусов' },
    { text: '{{item.name}}, {{item.name}}', params: { item: { name: 'Пицца' } }, shown: 'Пицца, Пицца' },
    { text: '{{item.name.short}}', params: { item: { name: 'Пицца' } }, shown: 'Пицца' },
    { text: '{{item.price}} {{x.y}}', params: { item: { name: 'Пицца' } }, shown: '{{item.price}} {{x.y}}' },
    { text: '{{a}}/{{b}}', params: { a: 1, b: 2 }, shown: '{{a}}/{{b}}' },
    { text: 'Код: {{code}}', params: { code: '$&$1' }, shown: 'Код: $&$1' },
    { text: '{{constructor}}', params: {}, shown: '{{constructor}}' },
  ])('shows "$text" with $params as "$shown"', ({ text, params, shown }) => {
    TestBed.configureTestingModule({ providers: [provideAppStores()] });
    TestBed.inject(VariablesStateService).setVariables({ 'cafe.text': text });
    expect(TestBed.inject(VarTextPipe).transform('cafe.text', params)).toBe(shown);
  });
});
