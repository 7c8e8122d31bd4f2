import type { AttackData, BattleQueueUnit, GC_1803 } from '../../../../src/proto/gen/types';
import type { GameServer } from '../../core/GameServer';
import type { PushFields } from '../../core/wire';
import { again, fightOut, type Side } from '../battle/fight';
import { drummed, encouraged } from './spirits';

/** In wars over a place blows count double, so that a fight is short. */
const FORCE = 2;
/** How long a replay takes besides its steps. */
const BEFORE = 1350;
const AFTER = 2200;
/** So long a drum is heard that calls for help. */
const DRUM_LASTS = 60_000;
const Status = { fights: 1, next: 2, waits: 3 } as const;

/** A line-up that stands in a queue. */
export interface Troop {
  readonly rid: string;
  side: Side;
  readonly shown: Omit<BattleQueueUnit, 'status' | 'rid'>;
}

export interface PlaceRules {
  /** Row of table `fight`, and the field. */
  readonly warType: number;
  readonly map: number;
  /** The time for this war is over: whoever defends has held the place. */
  isOver?(): boolean;
  /** The queues have changed. */
  changed(): void;
  fought(record: PushFields<1801>, winner: Troop, loser: Troop): void;
  /** Somebody has lost, and his fight has been seen: he stands there no more. */
  beaten?(troop: Troop): void;
  decided(attackersWon: boolean): void;
}

/** Fights out the queues over a place: the first of each side meet, and the winner stays with his wounds. */
export class PlaceQueue {
  attackers: Troop[] = [];
  defenders: Troop[] = [];
  readonly fallen = { attackers: 0, defenders: 0 };
  /** When it begins, in milliseconds; 0 while nobody attacks. */
  begins = 0;
  /** The fight under way, for those who come later. */
  record: PushFields<1801> | null = null;
  /** Until when each side hears its drum. */
  private readonly drums = { attackers: 0, defenders: 0 };
  private timer: NodeJS.Timeout | undefined;
  private troops = 0;

  constructor(
    private readonly server: GameServer,
    private readonly rules: PlaceRules,
  ) {}

  /** Nobody has come to fight yet. */
  get isUntouched(): boolean {
    return this.troops === 0;
  }

  get lengths(): { atkNum: number; defNum: number } {
    return { atkNum: this.attackers.length, defNum: this.defenders.length };
  }

  /** The first attacker starts the clock. */
  join(troop: Troop, attacks: boolean, beginsAfter: number): void {
    this.troops++;
    const side = again(troop.side, `${this.troops}_`, true);
    (attacks ? this.attackers : this.defenders).push({ ...troop, side });
    if (this.attackers.length > 0 && this.begins === 0) {
      this.begins = this.server.now() + beginsAfter;
      this.later(beginsAfter, () => this.next());
    }
    this.rules.changed();
  }

  /** Who calls for help beats the drum. */
  beatDrum(attacks: boolean): void {
    this.drums[attacks ? 'attackers' : 'defenders'] = this.server.now() + DRUM_LASTS;
  }

  /** Whoever fights just now stays; false when nobody could go. */
  leave(rid: string): boolean {
    const stays = (troop: Troop) => troop.rid !== rid || this.isFighting(troop);
    const before = this.attackers.length + this.defenders.length;
    this.attackers = this.attackers.filter(stays);
    this.defenders = this.defenders.filter(stays);
    if (this.attackers.length + this.defenders.length === before) return false;
    this.rules.changed();
    return true;
  }

  /** Somebody of the other side who waits falls out of turn. */
  fell(troop: Troop): void {
    this.remove(troop);
    this.rules.changed();
  }

  isFighting(troop: Troop): boolean {
    return this.record !== null && (troop === this.attackers[0] || troop === this.defenders[0]);
  }

  /** Both queues as the list shows them. */
  list(): GC_1803 {
    const show = (troop: Troop, index: number): BattleQueueUnit => ({
      ...troop.shown,
      rid: troop.rid,
      status: this.isFighting(troop) ? Status.fights : index <= 1 ? Status.next : Status.waits,
    });
    return { scene: this.lengths, atkList: this.attackers.map(show), defList: this.defenders.map(show) };
  }

  end(): void {
    clearTimeout(this.timer);
  }

  private next(): void {
    const [attacker, defender] = [this.attackers[0], this.defenders[0]];
    this.record = null;
    const isOver = this.rules.isOver?.() ?? false;
    if (!attacker || !defender || isOver) {
      this.rules.decided(attacker !== undefined && !isOver);
      return;
    }
    const now = this.server.now();
    attacker.side = drummed(attacker.side, now < this.drums.attackers);
    defender.side = drummed(defender.side, now < this.drums.defenders);
    const { won, best, ...played } = fightOut(this.server, attacker.side, defender.side, FORCE);
    const record: PushFields<1801> = {
      ...played,
      result: {
        id: 0,
        starNumn: 0,
        win: won ? 1 : 0,
        otherKey: '',
        otherValue: '',
        reward: [],
        bestUse: best?.id ?? '',
        bestInfo: '',
      },
      beginTime: this.server.seconds(),
      warType: this.rules.warType,
      mapid: this.rules.map,
      sysguanQia: 0,
      roleLevel: 0,
      qdlx: 0,
      atkRid: attacker.rid,
      defRid: defender.rid,
    };
    this.record = record;
    const [winner, loser] = won ? [attacker, defender] : [defender, attacker];
    this.rules.fought(record, winner, loser);
    this.rules.changed();
    this.later(BEFORE + this.timeOf(played.attackdata) + AFTER, () => {
      winner.side = encouraged(again(winner.side, '', false));
      this.remove(loser);
      this.next();
      this.rules.changed();
    });
  }

  private remove(troop: Troop): void {
    const key = this.attackers.includes(troop) ? 'attackers' : 'defenders';
    this[key] = this[key].filter((other) => other !== troop);
    this.fallen[key]++;
    this.rules.beaten?.(troop);
  }

  private later(ms: number, run: () => void): void {
    this.timer = setTimeout(run, ms).unref();
  }

  /** How long the client plays the steps at the speed of these wars. */
  private timeOf(steps: readonly AttackData[]): number {
    let time = 0;
    for (const { buffBefore, bufAfter, skillid, targets } of steps) {
      for (const buffs of [buffBefore, bufAfter]) if (buffs.length > 0) time += 500 + (buffs.length - 1) * 200;
      const looks = (this.server.row('skillsys', skillid)?.skillmagic ?? '').split('_');
      const look = looks[targets.length - 1] ?? looks[0] ?? '';
      if (look) time += this.server.number('skillmagic', look, 'playTime') + 400;
    }
    return time * 0.6;
  }
}
