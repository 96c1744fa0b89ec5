import type { TabStore } from '../platform/tab-store';

/** Keeps them apart from what else the tab remembers. */
const mark = 'device:';

/** The tab in the part of a device store. */
export class TabPreferences {
  constructor(private readonly tab: TabStore) {}

  async get({ key }: { key: string }) {
    return { value: this.tab.get(mark + key) };
  }

  async set({ key, value }: { key: string; value: string }) {
    this.tab.set(mark + key, value);
  }

  async remove({ key }: { key: string }) {
    this.tab.remove(mark + key);
  }

  async keys() {
    const own = this.tab.keys().filter((key) => key.startsWith(mark));
    return { keys: own.map((key) => key.slice(mark.length)) };
  }
}
