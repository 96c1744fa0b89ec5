import { inject, Injectable } from '@angular/core';
import { NavService } from '../../core/navigation/nav-service';
import { GLOBAL_WINDOW } from '../../core/platform/global-window';
import { PreviewContextService } from '../../core/platform/preview-context-service';
import { AuthService } from '../../core/session/auth-service';
import { STORAGE_PREFIX } from '../../core/storage/storage-prefix';

/** The other tab first forgets the former buyer: nothing of them may be read back here. */
const delay = 1000;

/**
 * All tabs of a browser are one device to the platform. When a buyer has logged in or out in one of them, the others
 * start anew: they would go on showing, and ordering for, somebody else.
 */
@Injectable({ providedIn: 'root' })
export class LoginInAllTabs {
  private readonly auth = inject(AuthService);
  private readonly nav = inject(NavService);
  private readonly preview = inject(PreviewContextService);
  private readonly windowRef = inject(GLOBAL_WINDOW);
  private readonly key = `${inject(STORAGE_PREFIX)}isClientBuyerLogin`;

  start() {
    // A preview has a login of its own.
    if (this.preview.isOn) return;
    this.windowRef.addEventListener('storage', ({ key, newValue }) => {
      if (key !== this.key || newValue === null || newValue === String(this.auth.isLogged())) return;
      setTimeout(() => this.nav.mainWithReload(), delay);
    });
  }
}
