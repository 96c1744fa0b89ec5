import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { reportVisit } from '../../core/marketing/report-visit';
import { WebPage } from './web-page';

/** Shows what a button or a menu of the platform links to. */
@Component({
  selector: 'url-internal',
  imports: [WebPage],
  template: `<app-web-page [heading]="title()" [url]="url()" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
})
export class UrlInternalModal {
  readonly url = input('');
  readonly title = input('');

  constructor() {
    reportVisit('url-internal-modal');
  }
}
