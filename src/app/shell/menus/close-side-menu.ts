import type { MenuController } from '@ionic/angular/menu-controller';

/** The kit refuses to close a menu that is still opening: such a menu closes as soon as it is open. */
export async function closeSideMenu(menus: MenuController): Promise<void> {
  const menu = await menus.get('left');
  const opened = new Promise((resolve) => menu?.addEventListener('ionDidOpen', resolve, { once: true }));
  if (menu?.classList.contains('show-menu') && !(await menu.isOpen())) await opened;
  await menus.close('left');
}
