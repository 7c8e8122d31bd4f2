import type { Fields } from '../../../../../src/proto';
import type { SwordPlayer } from '../../../../../src/proto/gen/types';
import type { Player } from '../../../core/Player';
import { again, type Side } from '../../../kits/battle/fight';
import type { Person } from '../../../state/people/people';

/** Who has won catches his breath, but not all of it. */
const LEAST_LIFE = 0.75;

const hpOf = ({ fighters }: Side) => fighters.reduce((sum, { hp }) => sum + Math.max(0, hp), 0);

export class Guest {
  /** How much of their life the heroes still have. */
  private life: readonly number[];

  constructor(
    readonly person: Person,
    readonly side: Side,
  ) {
    this.life = side.fighters.map(() => 1);
  }

  /** Ready for a fight, with the wounds of earlier ones in this room. */
  ready(side: Side, prefix: string): Side {
    const ready = again(side, prefix, true);
    for (const [index, one] of ready.fighters.entries()) one.hp = Math.round(one.hpMax * (this.life[index] ?? 1));
    return ready;
  }

  breathe({ fighters }: Side): void {
    this.life = fighters.map(({ hp, hpMax }) => Math.max(LEAST_LIFE, hp / hpMax));
  }

  get shown(): Fields<SwordPlayer> {
    const { person, side, life } = this;
    const all = side.fighters.reduce((sum, { hpMax }) => sum + hpMax, 0);
    const left = side.fighters.reduce((sum, { hpMax }, index) => sum + hpMax * (life[index] ?? 1), 0);
    return {
      rid: person.rid,
      modeId: person.model,
      name: person.name,
      quality: person.quality,
      curHp: String(Math.round(left)),
      maxHp: String(Math.round(all)),
    };
  }
}

/** A master's room during one of his rounds. */
export class Room {
  readonly guests = new Map<string, Guest>();
  /** He keeps his wounds. */
  private boss: Side | undefined;
  private bossHp = 0;

  constructor(
    readonly master: number,
    readonly round: number,
  ) {}

  get players(): Player[] {
    return [...this.guests.values()].flatMap(({ person }) => person.player ?? []);
  }

  /** Those of the road. */
  get visitors(): Guest[] {
    return [...this.guests.values()].filter(({ person }) => !person.player);
  }

  /** The master, whom `make` brings in at his first fight. */
  bossFor(make: () => Side): Side {
    if (!this.boss) {
      this.boss = make();
      this.bossHp = hpOf(this.boss);
    }
    return again(this.boss, '', false);
  }

  keepWounds(boss: Side): void {
    this.boss = boss;
  }

  /** What the master has left, from 0 to 1. */
  get bossLife(): number {
    return this.boss ? hpOf(this.boss) / this.bossHp : 1;
  }
}
