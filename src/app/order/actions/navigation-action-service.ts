import { Injectable } from '@angular/core';
import type { Id } from '../../core/records/common';

/** What the platform attaches to menu items, buttons, messages and links: what happens on a tap. */
export interface NavigationActionRecord {
  action: string;
  action_param?: Id | null;
  title?: string;
  showCaseId?: Id | null;
}

@Injectable({ providedIn: 'root' })
export class NavigationActionService {
  /** Starts the action and returns at once. */
  doAction(_record: NavigationActionRecord) {}
}
