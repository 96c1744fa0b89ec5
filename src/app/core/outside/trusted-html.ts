import { inject, Injectable } from '@angular/core';
import { DomSanitizer, SafeHtml } from '@angular/platform-browser';
import { cleanHtml } from './clean-html';

/** Cleaned HTML in the form in which templates take it with its styles and classes. */
@Injectable({ providedIn: 'root' })
export class TrustedHtml {
  private readonly sanitizer = inject(DomSanitizer);

  clean(html: unknown): SafeHtml {
    return this.sanitizer.bypassSecurityTrustHtml(cleanHtml(html));
  }
}
