import { inject, Injectable } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { MenuController } from '@ionic/angular/menu-controller';
import { AlertService } from '../../core/dialogs/alert-service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl-service';
import { closeSideMenu } from '../menus/close-side-menu';

/**
 * In a browser the way back leaves the page at once: the side menu, dialogs and sheets that lie over it go with it, as if
 * swiped away.
 */
@Injectable({ providedIn: 'root' })
export class BrowserBack {
  private readonly alert = inject(AlertService);
  private readonly menus = inject(MenuController);
  private readonly router = inject(Router);
  private readonly sheets = inject(ModalCtrlService);

  start() {
    this.router.events.subscribe((event) => {
      if (!(event instanceof NavigationStart) || event.navigationTrigger !== 'popstate') return;
      void closeSideMenu(this.menus);
      void this.closeDialogsAndSheets();
    });
  }

  private async closeDialogsAndSheets() {
    await this.alert.removeAllAlerts();
    // One that may not be closed now stays.
    const { length } = this.sheets.getOpenModals();
    for (let asked = 0; asked < length; asked++) await this.sheets.closeModal();
  }
}
