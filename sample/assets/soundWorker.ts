/** Renders one sound at a time; runs in a thread of its own, because a piece of music takes seconds. */

import { parentPort } from 'node:worker_threads';
import { renderSound } from '../sound/src';
import { encodeMp3 } from '../sound/src/mp3';

parentPort?.on('message', async (path: string) => {
  try {
    parentPort?.postMessage({ path, file: await encodeMp3(renderSound(path)) });
  } catch (error) {
    parentPort?.postMessage({ path, error: String(error) });
  }
});
