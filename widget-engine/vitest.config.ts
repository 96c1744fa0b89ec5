import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    environment: 'jsdom',
    globals: true,
    include: ['**/*.spec.ts'],
    unstubGlobals: true,
    // Generous: a busy machine is slow, and a test that passes doesn't wait.
    testTimeout: 60_000,
  },
});
