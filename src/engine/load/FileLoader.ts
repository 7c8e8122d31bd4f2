import { clock } from '../time/Clock';
import { type DataCallback, runCallback } from '../time/Handler';
import type { Atlas } from './Atlas';
import { type AtlasIndex, AtlasLookup } from './AtlasLookup';
import { type FileKind, type FileRequest, fileKind } from './fileKinds';
import { LoadQueue } from './LoadQueue';
import { disposeFile, MISSING, readFile, UNREADABLE } from './readFile';
import { textureBytes, textureCount, undrawnBytes } from './textures';

const USUAL_PRIORITY = 1;

/** One call of `load`, waiting for its files. */
interface LoadCall {
  readonly total: number;
  left: number;
  ok: boolean;
  readonly done: DataCallback<boolean> | null;
  readonly progress: DataCallback<number> | null;
}

/** One file on its way; all calls that want it share it. */
interface LoadJob {
  readonly path: string;
  readonly kind: FileKind;
  readonly calls: LoadCall[];
  priority: number;
  started: boolean;
}

interface CachedFile {
  readonly kind: FileKind;
  readonly data: unknown;
}

/**
 * Fetches files and keeps them under their logical paths. The file name behind a path counts only while fetching, so it
 * may change at any time.
 */
export class FileLoader {
  basePath = '';
  /** Logical path → file name. */
  versions: (path: string) => string = (path) => path;
  /** Told after `reload`, so that what shows these files can take the new ones. */
  onReloaded: ((paths: readonly string[]) => void) | null = null;
  /** Told of each file that the server doesn't have. */
  onMissing: ((path: string) => void) | null = null;

  private readonly cache = new Map<string, CachedFile>();
  /** Addresses where the server had nothing when it was asked last. */
  private readonly missing = new Set<string>();
  private readonly jobs = new Map<string, LoadJob>();
  private readonly queue = new LoadQueue<LoadJob>((job) => this.fetch(job));
  private readonly atlases = new AtlasLookup();

  get textureBytes(): number {
    return textureBytes();
  }

  get undrawnBytes(): number {
    return undrawnBytes();
  }

  get textureCount(): number {
    return textureCount();
  }

  /** Files on their way. */
  get pending(): number {
    return this.jobs.size;
  }

  /**
   * Loads files; `done` gets true when all have arrived. Answers come at the end of a frame, never inside this call.
   * Priority 0 is the most urgent, 4 the least.
   */
  load(
    files: FileRequest | readonly FileRequest[],
    done: DataCallback<boolean> | null = null,
    priority = USUAL_PRIORITY,
    progress: DataCallback<number> | null = null,
  ): void {
    const list = Array.isArray(files) ? (files as readonly FileRequest[]) : [files as FileRequest];
    const call: LoadCall = { total: list.length, left: list.length, ok: true, done, progress };
    if (list.length === 0) clock.atFrameEnd(this, () => runCallback(done, true));
    for (const file of list) this.want(file, call, priority);
  }

  /** A loaded file: texture, bytes, text, parsed JSON or the family name of a font. */
  get(path: string): unknown {
    const atlas = this.atlases.atlasOf(path);
    if (atlas === undefined) return this.cache.get(path)?.data;
    return (this.cache.get(atlas)?.data as Atlas | undefined)?.get(path) ?? this.cache.get(path)?.data;
  }

  /** Forgets a file. Its picture lives on while something shows it. */
  release(path: string): void {
    const file = this.cache.get(path);
    if (!file) return;
    this.cache.delete(path);
    disposeFile(file.kind, file.data);
  }

  /** Fetches files anew and tells `onReloaded`. */
  reload(paths: readonly string[]): void {
    for (const path of paths) this.release(this.atlases.atlasOf(path) ?? path);
    this.load(paths, () => this.onReloaded?.(paths));
  }

  /** Logical paths of all loaded files; atlases and what they pack have a list of their own. */
  loadedFiles(): string[] {
    return [...this.cache].filter(([, file]) => file.kind !== 'atlas').map(([path]) => path);
  }

  loadedAtlases(): string[] {
    return [...this.cache].filter(([, file]) => file.kind === 'atlas').map(([path]) => path);
  }

  /** The address behind a logical path; whole addresses stay as they are. */
  readonly fullUrl = (path: string): string => {
    if (/^([a-z][a-z\d+.-]*:|\/\/)/i.test(path)) return path;
    return this.basePath + this.versions(path);
  };

  /** From now on a packed picture is loaded with its atlas. */
  setAtlasIndex(index: AtlasIndex): void {
    this.atlases.set(index);
  }

  /** The server has said so: waiting for a better line brings nothing. */
  isMissing(path: string): boolean {
    return this.missing.has(this.fullUrl(this.atlases.atlasOf(path) ?? path));
  }

  atlasOf(path: string): string | undefined {
    return this.atlases.atlasOf(path);
  }

  private want(file: FileRequest, call: LoadCall, priority: number): void {
    const asked = typeof file === 'string' ? file : file.url;
    const askedKind = typeof file === 'string' ? fileKind(file) : file.type;
    const atlas = askedKind === 'image' ? this.atlases.atlasOf(asked) : undefined;
    const path = atlas ?? asked;
    const kind = atlas === undefined ? askedKind : 'atlas';
    if (this.cache.get(path)?.kind === kind) {
      clock.atFrameEnd(this, this.arrived, [call, true]);
      return;
    }
    const key = `${kind} ${path}`;
    const present = this.jobs.get(key);
    if (present) {
      present.calls.push(call);
      this.queue.hurry(present, priority);
      return;
    }
    const job: LoadJob = { path, kind, calls: [call], priority, started: false };
    this.jobs.set(key, job);
    this.queue.add(job, priority);
  }

  private fetch(job: LoadJob): void {
    const url = this.fullUrl(job.path);
    readFile(job.kind, job.path, url, this.fullUrl, (ok, data) => {
      if (url === this.fullUrl(job.path)) {
        this.keep(job, url, ok, data);
        return;
      }
      // The path led to another file meanwhile: this one is no longer wanted.
      if (ok) disposeFile(job.kind, data);
      this.fetch(job);
    });
  }

  private keep(job: LoadJob, url: string, ok: boolean, data: unknown): void {
    this.jobs.delete(`${job.kind} ${job.path}`);
    this.missing.delete(url);
    if (ok) {
      this.release(job.path);
      this.cache.set(job.path, { kind: job.kind, data });
    } else {
      const reason = data === UNREADABLE || data === MISSING ? data : 'not loaded';
      console.warn(`${job.kind} "${job.path}" ${reason} from ${url}`);
      if (data === MISSING) {
        this.missing.add(url);
        this.onMissing?.(job.path);
      }
    }
    for (const call of job.calls) clock.atFrameEnd(this, this.arrived, [call, ok]);
    this.queue.finished();
  }

  private arrived(call: LoadCall, ok: boolean): void {
    call.left--;
    if (!ok) call.ok = false;
    try {
      runCallback(call.progress, 1 - call.left / call.total);
    } finally {
      if (call.left === 0) runCallback(call.done, call.ok);
    }
  }
}
