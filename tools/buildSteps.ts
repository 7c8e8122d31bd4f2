import type { Plugin } from 'vite';
import { layoutFile } from './layoutFile';
import { olderBrowsers } from './olderBrowsers';
import { packedFiles } from './packedFiles';
import { sourceMaps } from './sourceMaps';
import { testersTools } from './testersTools';

/** What the production build does besides bundling. */
export function buildSteps(): Plugin[] {
  return [testersTools(), layoutFile(), olderBrowsers(), sourceMaps(), packedFiles()];
}
