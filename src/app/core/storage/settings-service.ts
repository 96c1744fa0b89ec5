import { inject, Injectable } from '@angular/core';
import { InitializableService } from '../platform/initializable-service';
import { settingNames, type SettingName } from './setting-names';
import { StorageService } from './storage-service';
import { STORAGE_PREFIX } from './storage-prefix';

/**
 * The organisation's settings, in memory: read at once, written to the device behind the caller's back. A write that
 * fails is logged; the value then holds until the next start.
 */
@Injectable({ providedIn: 'root' })
export class SettingsService extends InitializableService {
  private readonly storageService = inject(StorageService);
  private readonly prefix = inject(STORAGE_PREFIX);
  private readonly vars = new Map<SettingName, unknown>();

  constructor() {
    super();
  }

  /** A value of this run comes back as it was given; one read at the start is a text, or a boolean for "true" and "false". */
  get(name: SettingName): unknown {
    return this.vars.get(name);
  }

  /** As the device has it now: another tab of the browser may have changed it since the start. */
  async latest(name: SettingName): Promise<unknown> {
    return (await this.storageService.get(this.prefix + name)).value;
  }

  set(name: SettingName, value: unknown): Promise<void> {
    this.vars.set(name, value);
    return this.storageService.set(this.prefix + name, value).catch(warn);
  }

  remove(name: SettingName): Promise<void> {
    this.vars.delete(name);
    return this.storageService.remove(this.prefix + name).catch(warn);
  }

  override async doInit() {
    await Promise.all(settingNames.map((name) => this.load(name)));
    this.initResolve();
  }

  private async load(name: SettingName) {
    const { value } = await this.storageService.get(this.prefix + name);
    if (value !== null && !this.vars.has(name)) this.vars.set(name, value);
  }
}

function warn(error: unknown) {
  console.warn('[SettingsService] the device store refuses', error);
}
