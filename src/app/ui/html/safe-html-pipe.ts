import { inject, Pipe, PipeTransform } from '@angular/core';
import { SafeHtml } from '@angular/platform-browser';
import { TrustedHtml } from '../../core/outside/trusted-html';

/** Shows HTML from the platform: `[innerHTML]="block.text | safeHtml"`. */
@Pipe({ name: 'safeHtml' })
export class SafeHtmlPipe implements PipeTransform {
  private readonly trustedHtml = inject(TrustedHtml);

  /** With the classes of buttons that mean something to the screen. */
  transform(html: unknown, buttonClasses?: readonly string[]): SafeHtml {
    return this.trustedHtml.clean(html, buttonClasses);
  }
}
