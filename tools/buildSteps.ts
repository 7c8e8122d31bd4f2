import type { Plugin } from 'vite';
import { generatedTypes } from './generatedTypes';
import { layoutFile } from './layoutFile';
import { packedFiles } from './packedFiles';
import { sourceMaps } from './sourceMaps';
import { testersTools } from './testersTools';

/** What the production build does besides bundling, and the dev server besides serving. */
export function buildSteps(): Plugin[] {
  return [generatedTypes(), testersTools(), layoutFile(), sourceMaps(), packedFiles()];
}
