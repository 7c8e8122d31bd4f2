import { ServerTime } from '../../core/time/ServerTime';
import type { BattleQueueScene, GC_1801, WAR_INIT } from '../../proto';

/** What a list war shows now: two line-ups that wait, a fight, or how the place was decided. */
interface Shown<Result> {
  waiting: WAR_INIT | null;
  fight: GC_1801 | null;
  result: Result | null;
}

/** How the server tells of a place to which the player comes. */
interface Place {
  readonly initdata?: WAR_INIT | undefined;
  readonly scene?: BattleQueueScene | undefined;
  /** Seconds until it is fought. */
  readonly countdown: number;
}

/** What the server says of the queues over a place. */
export class WarQueue<Result = never> {
  waiting: WAR_INIT | null = null;
  fight: GC_1801 | null = null;
  result: Result | null = null;
  /** How many wait on each side. */
  lengths: BattleQueueScene | null = null;
  /** Server time from which on it is fought; 0 for now. */
  begins = 0;

  open({ initdata, scene, countdown }: Place): void {
    this.show({ waiting: initdata ?? null });
    this.lengths = scene ?? null;
    this.begins = ServerTime.after(countdown);
  }

  /** At most one of the three is there. */
  show(next: Partial<Shown<Result>>): void {
    this.waiting = next.waiting ?? null;
    this.fight = next.fight ?? null;
    this.result = next.result ?? null;
  }

  clear(): void {
    this.show({});
    this.lengths = null;
    this.begins = 0;
  }
}
