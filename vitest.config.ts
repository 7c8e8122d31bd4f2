import { availableParallelism } from 'node:os';
import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    // What a test file leaves behind fills its thread, which then makes room for a new one.
    vmMemoryLimit: '400MB',
    projects: [
      {
        plugins: [
          {
            name: 'two-workers',
            // A single worker would run all files in one context, where they share stores and views.
            configureVitest({ vitest: { config } }) {
              config.maxWorkers = Math.max(2, config.maxWorkers || availableParallelism() - 1);
            },
          },
        ],
        test: {
          name: 'unit',
          include: ['{src,sample,tools}/**/*.test.ts'],
          setupFiles: 'tools/stillClock.ts',
          // Every file has a client of its own; threads with own contexts are three times cheaper than processes.
          pool: 'vmThreads',
          // Some reckon for half a minute, and several times as long on a busy machine.
          testTimeout: 300_000,
          hookTimeout: 300_000,
        },
      },
      {
        // Whole clients that need no browser; the drawing library doesn't load in contexts of its own.
        test: {
          name: 'player',
          include: ['e2e/player/**/*.test.ts'],
          testTimeout: 180_000,
          hookTimeout: 180_000,
        },
      },
      {
        test: {
          name: 'browser',
          include: ['e2e/**/*.test.ts'],
          exclude: ['e2e/player/**'],
          // Far more than a quiet machine needs.
          testTimeout: 180_000,
          hookTimeout: 180_000,
          expect: { poll: { timeout: 20_000 } },
          // Software drawing takes all cores as it is.
          maxWorkers: 2,
        },
      },
    ],
  },
});
