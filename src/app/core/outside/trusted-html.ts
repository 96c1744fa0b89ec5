import { inject, Injectable } from '@angular/core';
import { DomSanitizer, SafeHtml, SafeResourceUrl } from '@angular/platform-browser';
import { isForFrame } from './addresses';
import { cleanHtml, cleanStyledHtml } from './clean-html';
import { playerAddress } from './player-address';

/** Cleaned HTML and addresses for frames, in the form in which templates take them. */
@Injectable({ providedIn: 'root' })
export class TrustedHtml {
  private readonly sanitizer = inject(DomSanitizer);

  clean(html: unknown, buttonClasses?: readonly string[]): SafeHtml {
    return this.sanitizer.bypassSecurityTrustHtml(cleanHtml(html, buttonClasses));
  }

  cleanStyled(html: unknown): SafeHtml {
    return this.sanitizer.bypassSecurityTrustHtml(cleanStyledHtml(html));
  }

  /** The player of an embed code, for a frame that keeps it apart from the app. */
  player(embedCode: string | undefined): SafeResourceUrl | undefined {
    const address = playerAddress(embedCode);
    return address && this.sanitizer.bypassSecurityTrustResourceUrl(address);
  }

  /** Somebody else's page, such as a bank's, for a frame. Nothing when it must not be shown inside the app. */
  page(address: string | undefined): SafeResourceUrl | undefined {
    return address && isForFrame(address)
      ? this.sanitizer.bypassSecurityTrustResourceUrl(address)
      : undefined;
  }
}
