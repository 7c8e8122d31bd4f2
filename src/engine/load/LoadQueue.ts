/** Requests that run at the same time. */
const LIMIT = 6;
const LEAST_URGENT = 4;

export interface QueuedJob {
  priority: number;
  started: boolean;
}

/** Starts jobs by priority, 0 first, and a limited number at once. */
export class LoadQueue<T extends QueuedJob> {
  private readonly waiting: T[][] = Array.from({ length: LEAST_URGENT + 1 }, () => []);
  private running = 0;

  constructor(private readonly start: (job: T) => void) {}

  add(job: T, priority: number): void {
    job.priority = Math.min(Math.max(Math.round(priority) || 0, 0), LEAST_URGENT);
    this.waiting[job.priority]!.push(job);
    this.startNext();
  }

  /** A later request can only make a job more urgent. */
  hurry(job: T, priority: number): void {
    if (!job.started && priority < job.priority) this.add(job, priority);
  }

  /** To be called once for each started job. */
  finished(): void {
    this.running--;
    this.startNext();
  }

  private startNext(): void {
    while (this.running < LIMIT) {
      const job = this.next();
      if (!job) return;
      job.started = true;
      this.running++;
      this.start(job);
    }
  }

  private next(): T | undefined {
    for (const [priority, jobs] of this.waiting.entries()) {
      for (let job = jobs.shift(); job; job = jobs.shift()) {
        // A job that was hurried still stands in its old row.
        if (!job.started && job.priority === priority) return job;
      }
    }
    return undefined;
  }
}
