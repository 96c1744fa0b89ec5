/*
 * What the app and its libraries call, and the oldest phones of `.browserslistrc` lack. The build lowers how the code is
 * written, not what it calls. Lists have all here that the `lib` of `tsconfig.json` lets the app use. That doesn't keep an
 * eye on the browser's own functions: one that only newer phones know is added here, or not used.
 */

type Functions = Record<string, (...values: never[]) => unknown>;

/** For whoever reads documents. */
const bytes = async function (this: Body) {
  return new Uint8Array(await this.arrayBuffer());
};

const functions: [object, Functions][] = [
  [globalThis, { structuredClone: copy }],
  [Object, { hasOwn: (owner: object, name: string) => Object.prototype.hasOwnProperty.call(owner, name) }],
  [URL, { canParse }],
  [Promise, { withResolvers }],
  [AbortSignal, { timeout }],
  [Response.prototype, { bytes }],
  [Blob.prototype, { bytes }],
  [
    ArrayBuffer.prototype,
    {
      transferToFixedLength(this: ArrayBuffer, length: number) {
        return this.slice(0, length);
      },
    },
  ],
  [
    Array.prototype,
    {
      findLast(this: unknown[], fits: (one: unknown) => boolean) {
        return [...this].reverse().find(fits);
      },
      findLastIndex(this: unknown[], fits: (one: unknown) => boolean) {
        const fromTheEnd = [...this].reverse().findIndex(fits);
        return fromTheEnd < 0 ? -1 : this.length - 1 - fromTheEnd;
      },
      toReversed(this: unknown[]) {
        return [...this].reverse();
      },
      toSorted(this: unknown[], order?: (one: unknown, other: unknown) => number) {
        return [...this].sort(order);
      },
      toSpliced(this: unknown[], ...change: [number, number]) {
        const changed = [...this];
        changed.splice(...change);
        return changed;
      },
      with(this: unknown[], place: number, value: unknown) {
        return Object.assign([...this], { [place]: value });
      },
    },
  ],
];

for (const [owner, missing] of functions) {
  for (const [name, value] of Object.entries(missing)) add(owner, name, { value, writable: true });
}

// For screen readers and keys. A worker has no elements.
if ('Element' in globalThis) {
  add(Element.prototype, 'role', {
    get(this: Element) {
      return this.getAttribute('role');
    },
    set(this: Element, role: string) {
      this.setAttribute('role', role);
    },
  });
}

/** Not enumerable, like the real ones: some loops go over everything that a list has. */
function add(owner: object, name: string, property: PropertyDescriptor) {
  if (!(name in owner)) Object.defineProperty(owner, name, { ...property, configurable: true });
}

/** Of records and lists; everything else stays the same thing. */
function copy(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(copy);
  if (!value || Object.getPrototypeOf(value) !== Object.prototype) return value;
  return Object.fromEntries(Object.entries(value).map(([name, field]) => [name, copy(field)]));
}

function canParse(address: string, base?: string) {
  try {
    return Boolean(new URL(address, base));
  } catch {
    return false;
  }
}

function withResolvers() {
  const parts = {};
  const promise = new Promise((resolve, reject) => Object.assign(parts, { resolve, reject }));
  return Object.assign(parts, { promise });
}

function timeout(patience: number) {
  const controller = new AbortController();
  setTimeout(() => controller.abort(), patience);
  return controller.signal;
}
