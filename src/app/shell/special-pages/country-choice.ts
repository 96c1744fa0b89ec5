import { Component, input, model } from '@angular/core';
import type { Organization } from '../../core/records/start';

/** The countries of this build, one organisation each. A tap on the marked one takes the mark away. */
@Component({
  selector: 'app-country-choice',
  template: `
    @for (organization of organizations(); track organization.id) {
      <button
        type="button"
        [class]="classesOf(organization)"
        [attr.aria-pressed]="isMarked(organization)"
        (click)="toggle(organization)"
      >
        {{ organization.name }}
      </button>
    }
  `,
  styleUrl: './country-choice.scss',
})
export class CountryChoice {
  readonly organizations = input.required<Organization[]>();
  /** The marked organisation; empty while none is. */
  readonly organizationId = model.required<string>();
  /** The screen's name, with which the classes of its rows begin. */
  readonly screen = input.required<string>();

  protected isMarked({ id }: Organization): boolean {
    return id === this.organizationId();
  }

  protected classesOf(organization: Organization): string {
    const row = `${this.screen()}__country-item`;
    return this.isMarked(organization) ? `${row} ${row}_selected` : row;
  }

  protected toggle(organization: Organization) {
    this.organizationId.set(this.isMarked(organization) ? '' : organization.id);
  }
}
