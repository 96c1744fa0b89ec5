import type { MenuController } from '@ionic/angular/menu-controller';

export async function closeSideMenu(menus: MenuController): Promise<void> {
  const menu = await menus.get('left');
  if (menu?.classList.contains('show-menu')) await untilOpen(menu);
  await menus.close('left');
}

/** The kit refuses to close a menu that is still opening. */
async function untilOpen(menu: HTMLIonMenuElement) {
  const opened = new Promise((resolve) => menu.addEventListener('ionDidOpen', resolve, { once: true }));
  if (!(await menu.isOpen())) await opened;
}
