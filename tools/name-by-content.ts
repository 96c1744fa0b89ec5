import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** The files of the marketing pop-ups, each after those that it names itself. */
const popUpFiles = ['clean-html.js', 'assets/styles/widgetBundle.css', 'bundle.js'];

/**
 * Gives them names that change with their content, as the app's own files have: a browser keeps those for good, and fetches
 * the styles once for the page and for the pop-ups.
 */
export function nameByContent(folder: string) {
  const popUps = join(folder, 'widget-js');
  const names = new Map<string, string>();
  const withNewNames = (text: string, place = '') =>
    Array.from(names).reduce((changed, [old, now]) => changed.replaceAll(place + old, place + now), text);

  for (const file of popUpFiles) {
    const text = withNewNames(readFileSync(join(popUps, file), 'utf8'));
    const hash = createHash('sha256').update(text).digest('hex').slice(0, 8);
    names.set(
      file,
      file.replace(/\.\w+$/, (ending) => `-${hash}${ending}`),
    );
    writeFileSync(join(popUps, names.get(file)!), text);
    rmSync(join(popUps, file));
  }
  for (const name of readdirSync(folder).filter((name) => name.endsWith('.js'))) {
    const text = readFileSync(join(folder, name), 'utf8');
    const changed = withNewNames(text, 'widget-js/');
    if (changed !== text) writeFileSync(join(folder, name), changed);
  }
}
