import { inject, Pipe, PipeTransform } from '@angular/core';
import { SafeResourceUrl } from '@angular/platform-browser';
import { TrustedHtml } from '../../core/outside/trusted-html';

/** Shows somebody else's page in a frame, if it may be shown: `[src]="url | safe"`. */
@Pipe({ name: 'safe' })
export class SafePipe implements PipeTransform {
  private readonly trustedHtml = inject(TrustedHtml);

  transform(address: string | undefined): SafeResourceUrl | undefined {
    return this.trustedHtml.page(address);
  }
}
