import type { GameServer } from '../../../core/GameServer';

const MINUTE = 60;
/** Each master rests, prepares, lets the others fight, and is there; then it begins anew. */
const PHASES = [6 * MINUTE, 2 * MINUTE, 2 * MINUTE, 5 * MINUTE] as const;
const CYCLE = PHASES.reduce((sum, one) => sum + one, 0);
/** He comes back so often until signs call for guests again. */
const ROUNDS = 4;
export const State = { rests: 0, prepares: 1, waits: 2, appeared: 3 } as const;

interface Phase {
  readonly state: number;
  readonly end: number;
  readonly appears: number;
  /** The number of its round; the next one is another room. */
  readonly round: number;
}

/** When each master receives guests. */
export class Masters {
  /** Developers call a master before his time. */
  private readonly shifts = new Map<number, number>();

  constructor(private readonly server: GameServer) {}

  get ids(): number[] {
    return this.server.idsOf('sword_master');
  }

  /** Whether signs call to him: he receives guests, or soon will. */
  isAnnounced(master: number): boolean {
    const { state, round } = this.phaseOf(master);
    return round % ROUNDS === 0 && (state === State.prepares || state === State.waits);
  }

  phaseOf(master: number): Phase {
    const clock = this.clockOf(master);
    const now = this.server.seconds();
    let passed = clock % CYCLE;
    let state = 0;
    while (passed >= PHASES[state]!) passed -= PHASES[state++]!;
    const before = PHASES.slice(state, State.appeared).reduce((sum, one) => sum + one, 0);
    const appears = now + before - (state < State.appeared ? passed : 0);
    return { state, end: now + PHASES[state]! - passed, appears, round: Math.floor(clock / CYCLE) };
  }

  /** He comes out now, or begins to prepare, and signs call to him. */
  call(master: number, toPrepare: boolean): void {
    const wanted = toPrepare ? PHASES[0] : CYCLE - PHASES[State.appeared];
    const all = ROUNDS * CYCLE;
    const shift = (wanted - (this.clockOf(master) % all) + all) % all;
    this.shifts.set(master, (this.shifts.get(master) ?? 0) + shift);
  }

  clear(): void {
    this.shifts.clear();
  }

  /** Shifted, so that one can always be entered. */
  private clockOf(master: number): number {
    const { ids, shifts, server } = this;
    return server.seconds() + (shifts.get(master) ?? 0) + Math.round((ids.indexOf(master) * CYCLE) / ids.length);
  }
}
