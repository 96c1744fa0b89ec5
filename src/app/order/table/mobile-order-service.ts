import { Injectable } from '@angular/core';

/** Seats the guest at a table of the venue. */
@Injectable({ providedIn: 'root' })
export class MobileOrderService {
  /** Takes what a table's QR code says, or the code that a link into the app carried. */
  async registerDesk(_code: string, _isFromLink = false): Promise<void> {
    console.warn('Ordering at a table is not available yet');
  }
}
