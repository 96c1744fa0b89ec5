import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import type { NetworkStatus } from '../api/network-state-service';

/** Short notices at the edge of the screen, which ask for nothing. */
@Injectable({ providedIn: 'root' })
export class ToastControllerService {
  /** Takes the network status of a request that didn't go well. */
  readonly apiErrMessage$ = new Subject<NetworkStatus>();

  /** Announces a new push message. Gives "info" when the guest wants to read it. */
  async showPushToast(): Promise<string> {
    return '';
  }
}
