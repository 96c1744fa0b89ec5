// Runs before every unit test file: what a phone's web view has and the test environment lacks.
if (!globalThis.matchMedia) {
  globalThis.matchMedia = (query: string) =>
    ({
      matches: false,
      media: query,
      addEventListener: () => {},
      removeEventListener: () => {},
    }) as unknown as MediaQueryList;
}

// Every test begins in a new tab.
afterEach(() => globalThis.sessionStorage?.clear());
