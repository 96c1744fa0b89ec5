import { Pipe, PipeTransform } from '@angular/core';

/** Cuts a name where the guest's search occurs in it: every second piece is what they search for. */
@Pipe({ name: 'highlight' })
export class HighlightPipe implements PipeTransform {
  transform(text: string, search: string): string[] {
    if (!search) return [text];
    return text.split(new RegExp(`(${search.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')})`, 'i'));
  }
}
