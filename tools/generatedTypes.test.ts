/*
 * Runs the plugin's watcher hook on a stub program in a temporary folder. Changes are events
 * emitted by hand, and a log tells when runs begin and end.
 */
import { EventEmitter } from 'node:events';
import { chmodSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { generatedTypes } from './generatedTypes';

/** On a busy machine a process begins late. */
const PATIENCE = { timeout: 30_000 };

let root = '';
beforeEach(() => {
  root = mkdtempSync(join(tmpdir(), 'types-'));
  const bin = join(root, 'node_modules/.bin');
  mkdirSync(bin, { recursive: true });
  // The plugin starts this in root, so the log lands there; the sleep leaves time for changes
  // during a run.
  writeFileSync(join(bin, 'tsx'), '#!/bin/sh\necho begins >> log; sleep 0.2; echo ends >> log\n');
  chmodSync(join(bin, 'tsx'), 0o755);
});
afterEach(() => rmSync(root, { recursive: true, force: true }));

it('writes types one after the other, and once more for all that has changed meanwhile', async () => {
  const watcher = new EventEmitter();
  const { configureServer } = generatedTypes();
  (configureServer as (server: object) => void)({ watcher, config: { root, logger: console } });
  const change = (table: number) => watcher.emit('all', 'change', join(root, `sample/tables/table${table}.tsv`));
  const log = () => readFileSync(join(root, 'log'), 'utf8').trim().split('\n');
  change(0);
  await vi.waitFor(() => expect(log()).toEqual(['begins']), PATIENCE);
  // The first run no longer waits, so change 1 queues a second and changes 2 to 49 join it. Sent
  // together with change 0, they would have joined the first.
  for (let table = 1; table < 50; table++) change(table);
  await vi.waitFor(() => expect(log()).toEqual(['begins', 'ends', 'begins', 'ends']), PATIENCE);
});
