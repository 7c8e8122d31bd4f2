import { merge } from './bag';
import type { Thing } from './items';

/** Parts that add up to a whole thing may lack a hair of it. */
const HAIR = 1e-6;

/** Things that come in parts: whole ones can be taken, and what is left of the others counts on. */
export class Gathered {
  private rests: Thing[] = [];

  /** What can be taken now; `since` has come since somebody took the last. */
  whole(since: readonly Thing[]): Thing[] {
    const all = merge([...this.rests, ...since]);
    return all.map((thing) => ({ ...thing, num: Math.floor(thing.num + HAIR) })).filter(({ num }) => num > 0);
  }

  take(since: readonly Thing[]): Thing[] {
    const taken = this.whole(since);
    this.add([...since, ...taken.map((thing) => ({ ...thing, num: -thing.num }))]);
    return taken;
  }

  /** Keeps what has come until somebody takes it. */
  add(things: readonly Thing[]): void {
    this.rests = merge([...this.rests, ...things]);
  }
}
