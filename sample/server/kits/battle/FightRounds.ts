import type { AttackData, Buff, DelBuff, HEAD_INFO } from '../../../../src/proto/gen/types';
import type { GameServer } from '../../core/GameServer';
import { Effect } from '../../state/attributes';
import { amountOf, calmDown, raiseShield, together } from './fightBuffs';
import { asItStands, type Fighter, FULL_ANGER, isUp, UnitKind } from './fighter';
import { helperOf, takeTurn } from './fightTurns';

const ROUNDS = 20;
/** The growth of blows comes half while a round goes on: who strikes first has less of an advantage. */
const WITHIN_A_ROUND = 0.5;
/** Aides act every few rounds, from this one on. */
const AIDES = {
  everyRounds: 3,
  first: { [UnitKind.pet]: 2, [UnitKind.weapon]: 4 } as Readonly<Record<number, number>>,
};

export interface Side {
  readonly fighters: Fighter[];
  readonly info: HEAD_INFO;
  /** A divine weapon and a pet, which act every few rounds; nobody can hit them. */
  readonly aides?: readonly Fighter[];
}

/** What the course of a fight depends on besides those who fight. */
export interface Course {
  /** So many times harder than a round before are blows: equal sides, too, come to an end within a minute. */
  readonly harder: number;
  /** Everybody is up to so much faster or slower than usual, so that a little more speed doesn't decide a fight. */
  readonly pace: number;
}
export const USUAL_COURSE: Course = { harder: 2, pace: 0.2 };
/** In the story less is left to chance: the order of turns changes less, and a single late blow seldom decides. */
export const STORY_COURSE: Course = { harder: 1.2, pace: 0.1 };

/** The course of a fight: everybody has his turn, round by round, until one side has fallen. */
export class FightRounds {
  /** Those who are called come last. */
  readonly order: Fighter[];
  /** By their places. */
  private readonly all: Fighter[];
  private readonly opening: Buff[];
  /** What is over, but not shown yet: the next one who acts shows it. */
  private readonly over: DelBuff[] = [];

  /** Every blow counts at least `force` times. */
  constructor(
    private readonly server: GameServer,
    private readonly left: Side,
    private readonly right: Side,
    private readonly force: number,
    private readonly course: Course,
  ) {
    for (const one of [...left.fighters, ...(left.aides ?? [])]) one.side = 1;
    for (const one of [...right.fighters, ...(right.aides ?? [])]) one.side = -1;
    this.all = [...left.fighters, ...right.fighters];
    const { pace } = course;
    for (const one of this.all) one.pace = Math.round(one.speed * (1 - pace + 2 * pace * server.random()));
    this.order = [...this.all].sort((a, b) => b.pace - a.pace);
    for (const one of this.all) one.feats = new Set();
    this.opening = together(this.all.flatMap((one) => prepare(server, one)));
  }

  play(): AttackData[] {
    const steps: AttackData[] = [];
    for (let round = 1; round <= ROUNDS && this.isOpen(); round++) {
      for (const aide of [...(this.left.aides ?? []), ...(this.right.aides ?? [])]) {
        if (!this.isOpen()) break;
        const waits = round - (AIDES.first[aide.unit.type] ?? 0);
        const isReady = waits >= 0 && waits % AIDES.everyRounds === 0;
        // It does less than the heroes as the blows grow: it doesn't decide a fight.
        steps.push(...this.turnOf(aide, isReady, round, Math.sqrt(this.forceIn(round - 1))));
      }
      const { length } = this.order;
      for (const [turn, one] of this.order.entries()) {
        if (!this.isOpen()) break;
        steps.push(...this.turnOf(one, isUp(one), round, this.forceIn(round - 1 + (WITHIN_A_ROUND * turn) / length)));
      }
    }
    // What everybody begins with is seen when the first one acts.
    steps[0]?.buffBefore.unshift(...this.opening);
    return steps;
  }

  standing(side: number): Fighter[] {
    return this.all.filter((one) => one.side === side && isUp(one));
  }

  private isOpen(): boolean {
    return this.standing(1).length > 0 && this.standing(-1).length > 0;
  }

  private forceIn(rounds: number): number {
    return Math.max(this.force, this.course.harder ** rounds);
  }

  /** What somebody gave has lasted one round more when his turn is over, also if he can't act. */
  private turnOf(one: Fighter, canAct: boolean, round: number, force: number): AttackData[] {
    const steps = canAct ? [this.act(one, round, force)] : [];
    steps[0]?.delBufs.push(...this.over.splice(0));
    (steps[0]?.aftDelBufs ?? this.over).push(...this.all.flatMap((other) => calmDown(other, one)));
    return steps;
  }

  private act(one: Fighter, round: number, force: number): AttackData {
    const friends = this.standing(one.side);
    const step = takeTurn(this.server, one, round, this.standing(-one.side), friends, force);
    const helper = helperOf(this.server, one, step.skillid, friends);
    if (!helper) return step;
    this.order.push(helper);
    this.all.push(helper);
    return { ...step, zhaoHuanData: [asItStands(helper)], fightOrder: this.order.filter(isUp).map(({ id }) => id) };
  }
}

/** Some begin a fight behind a shield, or ready for their great skill. */
function prepare({ random }: GameServer, one: Fighter): Buff[] {
  const rage = amountOf(one, Effect.rage);
  if (rage > 0 && random() * 100 < rage) one.anger = Math.max(one.anger, FULL_ANGER);
  return raiseShield(one, amountOf(one, Effect.shield));
}
