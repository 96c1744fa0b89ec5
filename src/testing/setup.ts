// Runs before every unit test file.

// Generous: a busy machine is slow, and a test that passes doesn't wait.
vi.setConfig({ testTimeout: 60_000, hookTimeout: 60_000 });
const { waitFor } = vi;
vi.waitFor = (check, options) => waitFor(check, options ?? { timeout: 20_000 });

// What a phone's web view has and the test environment lacks.
if (!globalThis.matchMedia) {
  globalThis.matchMedia = (query: string) =>
    ({
      matches: false,
      media: query,
      addEventListener: () => {},
      removeEventListener: () => {},
    }) as unknown as MediaQueryList;
}

// Code that a tap has asked for arrives before the test's injector is gone.
afterEach(() => vi.dynamicImportSettled());

globalThis.ResizeObserver ??= class {
  observe() {}
  unobserve() {}
  disconnect() {}
};

// Every test begins in a new tab.
afterEach(() => globalThis.sessionStorage?.clear());
