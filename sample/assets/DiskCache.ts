import { randomUUID } from 'node:crypto';
import { appendFileSync, existsSync, mkdirSync, readdirSync, readFileSync, rmdirSync, rmSync, statSync } from 'node:fs';
import { readFile, rename, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { digest } from './digest';

/** Editions that nobody has used for a week are thrown away. */
const KEPT_MS = 7 * 24 * 60 * 60 * 1000;
const NAMES = 'names.txt';

/** Files that take time to make: made once for each name and edition, then kept in memory and on disk. */
export class DiskCache {
  private readonly files = new Map<string, Promise<Uint8Array>>();
  private readonly folder: string;
  private readonly known: Set<string>;

  /**
   * `edition` names the code and data the files are made of; a new edition starts an empty folder. One that doesn't
   * remember keeps files, but no names of them.
   */
  constructor(
    private readonly root: string,
    edition: string,
    private readonly remembers = true,
  ) {
    this.folder = join(root, edition);
    mkdirSync(this.folder, { recursive: true });
    this.known = new Set(namesIn(this.folder));
    const now = this.markAsUsed();
    for (const other of readdirSync(root)) {
      const folder = join(root, other);
      // Another world that starts at the same moment may be removing it, too.
      const used = statSync(folder, { throwIfNoEntry: false })?.mtimeMs ?? now;
      if (now - used > KEPT_MS) rmSync(folder, { recursive: true, force: true, maxRetries: 5 });
    }
  }

  /** Everything that was asked for, in this edition or in one before: a changed table begins a new one. */
  get names(): readonly string[] {
    return [...new Set(readdirSync(this.root).flatMap((edition) => namesIn(join(this.root, edition))))];
  }

  get(name: string, make: () => Promise<Uint8Array>): Promise<Uint8Array> {
    let file = this.files.get(name);
    if (!file) {
      file = this.readOrMake(name, make);
      this.files.set(name, file);
      // A failure is not kept: the next request tries again.
      file.catch(() => this.files.delete(name));
      this.note(name);
    }
    return file;
  }

  /** The disk says what time it is: worlds of tests live in other years. */
  private markAsUsed(): number {
    const mark = join(this.folder, randomUUID());
    mkdirSync(mark);
    rmdirSync(mark);
    return statSync(this.folder).mtimeMs;
  }

  private note(name: string): void {
    if (!this.remembers || this.known.has(name)) return;
    this.known.add(name);
    appendFileSync(join(this.folder, NAMES), `${name}\n`);
  }

  private async readOrMake(name: string, make: () => Promise<Uint8Array>): Promise<Uint8Array> {
    const path = join(this.folder, digest(name));
    const kept = await readFile(path).catch(() => undefined);
    if (kept) return kept;
    const made = await make();
    // Written beside and moved, so that no half file is ever read.
    const part = `${path}.${randomUUID()}`;
    await writeFile(part, made);
    await rename(part, path);
    return made;
  }
}

function namesIn(folder: string): string[] {
  const file = join(folder, NAMES);
  return existsSync(file) ? readFileSync(file, 'utf8').split('\n').filter(Boolean) : [];
}
