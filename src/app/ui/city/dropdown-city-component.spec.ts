/*
 * Runs the city field against a stubbed API, once with a list and once with null in its place.
 * Each case checks the name shown for the preset id first, then the options proposed after typing.
 */
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../core/api/api-service';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { DropdownCityComponent } from './dropdown-city-component';

describe('DropdownCityComponent', () => {
  it.each([
    { city_list: [{ id: 1, name: 'Москва' }], typed: 'мос', proposed: ['Москва'] },
    { city_list: null, typed: '', proposed: [] },
  ])('proposes $proposed for "$typed" when the platform tells $city_list', async (given) => {
    const { city_list, typed, proposed } = given;
    TestBed.configureTestingModule({
      providers: [
        { provide: ApiService, useValue: { profileCityList: async () => ({ success: true, city_list }) } },
        { provide: VariablesStateService, useValue: { getVariable: (key: string) => key } },
      ],
    });
    const fixture = TestBed.createComponent(DropdownCityComponent);
    fixture.componentRef.setInput('canChangeCity', true);
    // The id is text here and a number in the list: the field must still find "Москва".
    fixture.componentRef.setInput('cityId', '1');
    // The component starts loading in its constructor, so the name can be expected only after this
    // wait.
    await fixture.whenStable();

    const page: HTMLElement = fixture.nativeElement;
    const field = page.querySelector('input')!;
    // With no cities `proposed[0]` is undefined, and the field must stay empty.
    expect(field.value).toBe(proposed[0] ?? '');
    field.value = typed;
    field.dispatchEvent(new Event('input'));
    await fixture.whenStable();
    const shown = [...page.querySelectorAll('[role=option]')].map((city) => city.textContent?.trim());
    expect(shown).toEqual(proposed);
  });
});
