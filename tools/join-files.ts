import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { type ModuleInfo, type Plugin, rolldown } from 'rolldown';

/**
 * What a guest comes to, in this order, by the names of the source files. Angular's build gives whatever two pages share a
 * file of its own, twenty and more for one page, and on a phone's network each of them is a way to the server and back.
 * Here each line becomes one file, with all that it needs and no line before it has.
 */
const journey = [
  ['main'],
  // With what the first page begins, and what its buttons do.
  [
    'start-behind-page',
    'navigation-action-service',
    'block-tap-service',
    'slide-taps',
    'cart-store',
    'orvik-integration-service',
    'left-menu',
  ],
  ['shop-category-list-page', 'shop-product-list-page', 'catalog-loaders'],
  ['modal-controller', 'alert-controller', 'toast-controller', 'clean-html'],
  ['shop-product-view-modal'],
  ['shop-cart-page', 'shop-order-page'],
];

/** The UI kit asks for these as soon as the app is there. Together they are smaller than the requests for them. */
const isOfKit = ({ id, code }: ModuleInfo) => id.startsWith('p-') && code !== null && code.length < 2000;

const nameOf = (file: string) => file.replace(/-[\w-]{8}(\.js)?$/, '');

/** Joins the files of a built app, and gives the name of the one with which it begins now. */
export async function joinFiles(folder: string): Promise<string> {
  const built = readdirSync(folder).filter((file) => file.endsWith('.js'));
  const first = built.find((file) => nameOf(file) === 'main')!;
  let joined = new Map<string, string>();
  const files: Plugin = {
    name: 'built files',
    resolveId: (address) => built.find((file) => address === file || address === `./${file}`) ?? false,
    load: (file) => readFileSync(join(folder, file), 'utf8'),
    buildEnd() {
      const infos = Array.from(this.getModuleIds(), (file) => this.getModuleInfo(file));
      joined = alongJourney(infos.filter((info) => info !== null));
    },
  };
  const bundle = await rolldown({
    input: first,
    preserveEntrySignatures: 'allow-extension',
    plugins: [files],
  });
  const { output } = await bundle.generate({
    minify: { mangle: false, compress: false },
    entryFileNames: 'main-[hash].js',
    chunkFileNames: ({ name }) => `${nameOf(name)}-[hash].js`,
    codeSplitting: {
      includeDependenciesRecursively: false,
      // What isn't built is the bundler's own.
      groups: [
        { debugName: 'journey', name: (file) => joined.get(file) ?? (built.includes(file) ? null : 'main') },
      ],
    },
  });
  const chunks = output.filter((file) => file.type === 'chunk');
  const old = new Set(chunks.flatMap(({ moduleIds }) => moduleIds));
  for (const file of built) if (old.has(file)) rmSync(join(folder, file));
  for (const { fileName, code } of chunks) writeFileSync(join(folder, fileName), code);

  const main = chunks.find(({ isEntry }) => isEntry)!.fileName;
  const page = join(folder, 'index.html');
  writeFileSync(page, readFileSync(page, 'utf8').replaceAll(first, main));
  return main;
}

/** For each file of the journey the name of the one that it goes into. */
function alongJourney(files: ModuleInfo[]): Map<string, string> {
  const infos = new Map(files.map((info) => [info.id, info]));
  const joined = new Map<string, string>();
  const take = (file: string, home: string) => {
    if (joined.has(file)) return;
    joined.set(file, home);
    infos.get(file)?.importedIds.forEach((needed) => take(needed, home));
  };
  files.filter(isOfKit).forEach(({ id }) => take(id, 'main'));
  for (const names of journey) {
    for (const name of names) {
      const file = files.find(({ id }) => nameOf(id) === name);
      if (!file) throw new Error(`The app has no file "${name}" that is fetched when it is needed.`);
      take(file.id, names[0]);
    }
  }
  return joined;
}
