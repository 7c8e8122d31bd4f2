import { Worker } from 'node:worker_threads';

/** A thread knows no TypeScript by itself. */
const START = `import('tsx/esm/api').then(({ tsImport }) => tsImport(require('worker_threads').workerData, 'file:///'));`;

interface Answer {
  path: string;
  file?: Uint8Array;
  error?: string;
}

interface Waiting {
  resolve(file: Uint8Array): void;
  reject(error: Error): void;
}

/** Has files made in a worker thread, which starts with the first request and never keeps the process alive. */
export class FileMaker {
  private worker: Worker | undefined;
  private readonly waiting = new Map<string, Waiting>();

  /**
   * `script` beside this one answers each message, which names a file, with `{ path, file }`. A quiet one keeps its
   * warnings, which are meant for who draws, to itself.
   */
  constructor(
    private readonly script: string,
    private readonly isQuiet = false,
  ) {}

  make(path: string): Promise<Uint8Array> {
    this.worker ??= this.start();
    const { worker } = this;
    return new Promise((resolve, reject) => {
      this.waiting.set(path, { resolve, reject });
      worker.ref();
      worker.postMessage(path);
    });
  }

  async close(): Promise<void> {
    await this.worker?.terminate();
    this.worker = undefined;
  }

  private start(): Worker {
    const workerData = new URL(this.script, import.meta.url).href;
    const worker = new Worker(START, { eval: true, workerData, stderr: this.isQuiet });
    worker.on('message', (answer: Answer) => this.answer(answer));
    worker.on('error', (error) => this.fail(error as Error));
    return worker;
  }

  private answer({ path, file, error }: Answer): void {
    const waiting = this.waiting.get(path);
    this.waiting.delete(path);
    if (this.waiting.size === 0) this.worker?.unref();
    if (file) waiting?.resolve(file);
    else waiting?.reject(new Error(`${path.slice(0, 80)}: ${error}`));
  }

  private fail(error: Error): void {
    this.worker = undefined;
    for (const { reject } of this.waiting.values()) reject(error);
    this.waiting.clear();
  }
}
