import { inject, Pipe, PipeTransform } from '@angular/core';
import { SafeHtml } from '@angular/platform-browser';
import { TrustedHtml } from '../../core/outside/trusted-html';

/** Shows HTML from the platform: `[innerHTML]="block.text | safeHtml"`. */
@Pipe({ name: 'safeHtml' })
export class SafeHtmlPipe implements PipeTransform {
  private readonly trustedHtml = inject(TrustedHtml);

  transform(html: unknown): SafeHtml {
    return this.trustedHtml.clean(html);
  }
}
