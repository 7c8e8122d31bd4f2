/** Checks that no lower layer imports a higher one: tsx tools/checkLayers.ts */
import { join } from 'node:path';
import { readSources } from './imports';
import { layerFaults } from './layers';

const sources = readSources(join(import.meta.dirname, '../src'));
const faults = layerFaults(sources);
for (const fault of faults) console.error(fault);
console.log(`${sources.size} files, ${faults.length} faults`);
if (faults.length > 0) process.exitCode = 1;
