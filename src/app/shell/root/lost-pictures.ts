import { inject, Injectable } from '@angular/core';
import { distinctUntilChanged, filter, map } from 'rxjs';
import { NetworkStateService } from '../../core/api/network-state-service';
import { DeviceNetworkService } from '../../core/platform/device-network-service';
import { aMoment } from '../../core/requests/guards';

/**
 * A picture that a bad connection has lost would stay blank for as long as its page is open, and a page stays open below
 * the others. Once the network is back, it is asked for again.
 */
@Injectable({ providedIn: 'root' })
export class LostPictures {
  private readonly device = inject(DeviceNetworkService);
  private readonly network = inject(NetworkStateService);
  private lost = new Set<HTMLImageElement>();

  start() {
    const keep = ({ target }: Event) => target instanceof HTMLImageElement && this.lost.add(target);
    // Failures of pictures don't rise: on their way down they pass here.
    document.addEventListener('error', keep, { capture: true });
    const isThere = this.network.networkStatus().pipe(map((status) => status !== 'Error'));
    isThere.pipe(distinctUntilChanged(), filter(Boolean)).subscribe(() => this.askAgain());
    // A connection can be lost and back before its status has been told.
    this.device.onChange(async () => {
      if (!(await this.device.isConnected())) return;
      this.askAgain();
      // A phone says that it is connected a little before anything gets through.
      setTimeout(() => this.askAgain(), aMoment);
    });
  }

  private askAgain() {
    const { lost } = this;
    this.lost = new Set();
    for (const picture of lost) {
      const address = picture.getAttribute('src');
      if (picture.isConnected && address) picture.setAttribute('src', address);
    }
  }
}
