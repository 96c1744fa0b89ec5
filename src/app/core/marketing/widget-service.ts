import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class WidgetService {
  /** Takes pairs of widget and container: `callEmbed.next([hash, containerId])`. */
  readonly callEmbed = new Subject<[hash: string, containerId: string]>();

  async show(_hash: string, _showId: string | null = null, _gamification?: object): Promise<void> {}
  async close(_hash: string, _showId: string | null = null): Promise<void> {}
  async closeAll(): Promise<void> {}
  async embed(_hash: string, _containerId: string): Promise<void> {}
}
