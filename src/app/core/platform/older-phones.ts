/*
 * What the app and its libraries call, and the oldest phones of `.browserslistrc` lack. The build lowers how the code is
 * written, not what it calls: something that only newer phones know is added here, or not used.
 */

type Functions = Record<string, (...values: never[]) => unknown>;

/** For whoever reads documents. */
const bytes = async function (this: Body) {
  return new Uint8Array(await this.arrayBuffer());
};

const functions: [object, Functions][] = [
  [URL, { canParse }],
  [Promise, { withResolvers }],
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
];

for (const [owner, missing] of functions) {
  for (const [name, value] of Object.entries(missing)) {
    // Not enumerable, like the real ones: some loops go over everything that an object has.
    if (!(name in owner)) Object.defineProperty(owner, name, { value, writable: true, configurable: true });
  }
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
