import { Pipe, PipeTransform } from '@angular/core';

export interface TruncateOptions {
  limit: number;
  /** Cuts between words where it can. */
  completeWords?: boolean;
  ellipsis?: string;
}

/** Shortens a text: `{{ product.name | truncate: { limit: 30, completeWords: true } }}`. */
@Pipe({ name: 'truncate' })
export class TruncatePipe implements PipeTransform {
  transform(text: string, { limit, completeWords, ellipsis = '...' }: TruncateOptions): string {
    if (text.length <= limit) return text;
    const beginning = text.slice(0, limit);
    const lastBlank = completeWords ? beginning.lastIndexOf(' ') : -1;
    return (lastBlank < 0 ? beginning : beginning.slice(0, lastBlank)) + ellipsis;
  }
}
