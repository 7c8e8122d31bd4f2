/*
 * Reads the asset for each path posted to this thread and posts the outcome back under the same
 * path, by which the asker matches it.
 */
import { parentPort } from 'node:worker_threads';
import { Assets } from './Assets';

const assets = new Assets({ forPlayers: false });

parentPort?.on('message', (path: string) => {
  // An `error` goes along even with a file; it counts only when `file` is missing.
  assets.read(path).then(
    (file) => parentPort?.postMessage({ path, file, error: 'there is none' }),
    (error: unknown) => parentPort?.postMessage({ path, error: String(error) }),
  );
});
