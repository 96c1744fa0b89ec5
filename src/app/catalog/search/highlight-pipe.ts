import { Pipe, PipeTransform } from '@angular/core';
import { escapeHtml } from '../../core/outside/clean-html';

/** Marks what the guest searches for: `[innerHTML]="product.name | highlight: search()"`. The name itself stays text. */
@Pipe({ name: 'highlight' })
export class HighlightPipe implements PipeTransform {
  transform(text: string | undefined, search: string | undefined): string {
    if (!text || !search) return escapeHtml(text);
    const wanted = new RegExp(`(${search.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')})`, 'i');
    return text
      .split(wanted)
      .map((piece, index) =>
        index % 2 ? `<span class="highlight">${escapeHtml(piece)}</span>` : escapeHtml(piece),
      )
      .join('');
  }
}
