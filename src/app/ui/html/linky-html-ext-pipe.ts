import { inject, Pipe, PipeTransform } from '@angular/core';
import { SafeHtml } from '@angular/platform-browser';
import { OutsideLinks } from './outside-links';

/** Shows HTML from the platform whose links open outside the app: `[innerHTML]="item.text | linkyHtmlExt"`. */
@Pipe({ name: 'linkyHtmlExt' })
export class LinkyHtmlExtPipe implements PipeTransform {
  private readonly links = inject(OutsideLinks);

  transform<Value>(html: Value): Value | SafeHtml {
    return typeof html === 'string' && html ? this.links.prepare(html) : html;
  }
}
