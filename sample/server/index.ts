import { SampleWorld, type WorldOptions } from './SampleWorld';

export type { SampleWorld, WorldOptions };

/** The sample world for the dev server, the tests and the pictures of screens alike. */
export function createSampleWorld(options?: WorldOptions): SampleWorld {
  return new SampleWorld(options);
}
