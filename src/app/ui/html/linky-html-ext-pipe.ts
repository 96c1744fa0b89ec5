import { inject, Pipe, PipeTransform } from '@angular/core';
import { SafeHtml } from '@angular/platform-browser';
import { TrustedHtml } from '../../core/outside/trusted-html';

/** Shows HTML from the platform, and anything else unchanged: `[innerHTML]="item.text | linkyHtmlExt"`. */
@Pipe({ name: 'linkyHtmlExt' })
export class LinkyHtmlExtPipe implements PipeTransform {
  private readonly trustedHtml = inject(TrustedHtml);

  /** With the classes of buttons that mean something to the screen. */
  transform<Value>(html: Value, buttonClasses?: readonly string[]): Value | SafeHtml {
    return typeof html === 'string' && html ? this.trustedHtml.clean(html, buttonClasses) : html;
  }
}
