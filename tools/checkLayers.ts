/** Checks that no lower layer imports a higher one: tsx tools/checkLayers.ts */
import { join } from 'node:path';
import { readSources } from './imports';
import { layerFaults } from './layers';

const sources = readSources(join(import.meta.dirname, '../src'));
const server = readSources(join(import.meta.dirname, '../sample/server'));
/**
 * Both lists are reported together, so faults of the server get a prefix to tell them apart.
 */
const faults = [...layerFaults(sources), ...layerFaults(server, true).map((fault) => `On the server ${fault}`)];
for (const fault of faults) console.error(fault);
console.log(`${sources.size + server.size} files, ${faults.length} faults`);
// Setting the code instead of exiting lets the output finish and still fails the calling script.
if (faults.length > 0) process.exitCode = 1;
