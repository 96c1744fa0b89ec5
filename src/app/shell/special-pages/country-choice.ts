import { Component, computed, input, model } from '@angular/core';
import type { Organization } from '../../core/records/start';
import { ChoiceList } from '../../ui/choice/choice-list';

/** The countries of this build, one organisation each. A tap on the marked one takes the mark away. */
@Component({
  selector: 'app-country-choice',
  imports: [ChoiceList],
  template: `
    <app-choice-list
      [chosenClass]="screen() + '__country-item_selected'"
      [options]="options()"
      [chosen]="organizationId()"
      (tapped)="toggle($event)"
    />
  `,
})
export class CountryChoice {
  readonly organizations = input.required<Organization[]>();
  /** The marked organisation; empty while none is. */
  readonly organizationId = model.required<string>();
  /** The screen's name, with which the class of the marked row begins. */
  readonly screen = input.required<string>();

  protected readonly options = computed(() =>
    this.organizations().map(({ id, name }) => ({ value: id, label: name })),
  );

  protected toggle(id: string) {
    this.organizationId.set(id === this.organizationId() ? '' : id);
  }
}
