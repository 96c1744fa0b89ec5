import { inject, Injectable } from '@angular/core';
import { DomSanitizer, SafeHtml, SafeResourceUrl } from '@angular/platform-browser';
import { cleanHtml } from './clean-html';
import { playerAddress } from './player-address';

/** Cleaned HTML in the form in which templates take it with its styles and classes. */
@Injectable({ providedIn: 'root' })
export class TrustedHtml {
  private readonly sanitizer = inject(DomSanitizer);

  clean(html: unknown): SafeHtml {
    return this.sanitizer.bypassSecurityTrustHtml(cleanHtml(html));
  }

  /** The player of an embed code, for a frame that keeps it apart from the app. */
  player(embedCode: string | undefined): SafeResourceUrl | undefined {
    const address = playerAddress(embedCode);
    return address && this.sanitizer.bypassSecurityTrustResourceUrl(address);
  }
}
