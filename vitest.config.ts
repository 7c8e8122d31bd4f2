import { availableParallelism } from 'node:os';
import { defineConfig } from 'vitest/config';

/** Some tests take a minute, and several times as long on a busy machine. Only what hangs takes so long. */
const LONGEST = 600_000;
const limits = { testTimeout: LONGEST, hookTimeout: LONGEST };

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
          ...limits,
        },
      },
      {
        // Whole clients that need no browser; the drawing library doesn't load in contexts of its own.
        test: {
          name: 'player',
          include: ['e2e/player/**/*.test.ts'],
          ...limits,
        },
      },
      {
        test: {
          name: 'browser',
          include: ['e2e/**/*.test.ts'],
          exclude: ['e2e/player/**'],
          ...limits,
          expect: { poll: { timeout: 90_000 } },
          // Software drawing takes all cores as it is.
          maxWorkers: 2,
        },
      },
    ],
  },
});
