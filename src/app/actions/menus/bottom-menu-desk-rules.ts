import type { MenuItem } from '../../core/records/start';

interface DeskRule {
  /** The item that changes. */
  action: string;
  change: Pick<MenuItem, 'action' | 'class' | 'title'>;
}

/** At a table the guest calls the waiter where the profile is otherwise. */
export const BottomMenuDeskRules: Record<'waiter' | 'profile', DeskRule> = {
  waiter: {
    action: 'profile',
    change: { action: 'call_waiter', class: 'app-icon-dinner', title: 'Официант' },
  },
  profile: {
    action: 'call_waiter',
    change: { action: 'profile', class: 'app-icon-user', title: 'Профиль' },
  },
};
