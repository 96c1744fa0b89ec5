/*
 * Rewrites a UTF-8 text file in place with what `change` returns.
 */
import { readFileSync, writeFileSync } from 'node:fs';

export function editFile(path: string, change: (text: string) => string) {
  writeFileSync(path, change(readFileSync(path, 'utf8')));
}
