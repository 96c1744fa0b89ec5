import { Injectable } from '@angular/core';
import type { Id } from '../records/common';

@Injectable({ providedIn: 'root' })
export class OrderCodeService {
  async getCodeHtml(_type: number, _cardId: Id | null = null): Promise<string[]> {
    return [];
  }

  async getCodeHtmlByType(_type: number, _code: string): Promise<string> {
    return '';
  }

  async getNewOfflineOrderCode(): Promise<void> {}
}
