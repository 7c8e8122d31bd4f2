import type { GameServer } from './GameServer';
import { perServer } from './Player';
import type { PushFields } from './wire';

/** Older fights can't be watched again. */
const KEPT = 200;

/** The last fights of a contest, which can be watched again by their paths. */
export class Replays {
  private readonly stateOf = perServer(() => ({ last: 0, records: new Map<string, PushFields<1801>>() }));

  constructor(
    private readonly server: GameServer,
    private readonly contest: string,
  ) {}

  /** Answers the path of the fight. */
  keep(record: PushFields<1801>): string {
    const state = this.stateOf(this.server);
    const path = `${this.contest}/${++state.last}`;
    state.records.set(path, record);
    state.records.delete(`${this.contest}/${state.last - KEPT}`);
    return path;
  }

  find(path: string): PushFields<1801> | undefined {
    return this.stateOf(this.server).records.get(path);
  }
}
