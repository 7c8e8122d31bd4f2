/*
 * Simulates two camps of fighters on a grid, with chance coming from a function passed in. The
 * constructor lines them up, `summon` brings more, and each call of `step` lets the living strike
 * or walk one after the other. Changes take effect at once, so whoever acts later sees them, and
 * are collected in a `Step` for the caller. Damage and kills feed the score of the camp and the
 * deeds of the fighter's owner.
 */
import type { QlfAttackUnit, QlfNpc, QlfNpcMove } from '../../../../../src/proto/gen/types';

export type Camp = 1 | 2;
export const CAMPS: readonly Camp[] = [1, 2];
export const otherCamp = (camp: Camp): Camp => (camp === 1 ? 2 : 1);

/** What a kind of fighter can do, from table `qlf_npc`. */
export interface Kind {
  readonly id: number;
  readonly hp: number;
}

interface Fighter {
  readonly uid: number;
  readonly kind: Kind;
  readonly camp: Camp;
  readonly isBoss: boolean;
  /** Whose fighter it is: he gets the points. */
  readonly owner: string;
  x: number;
  y: number;
  hp: number;
}

/** What somebody has done tonight. */
export interface Deeds {
  readonly rid: string;
  readonly camp: Camp;
  score: number;
  kills: number;
  /** How many his fighters have beaten since the last of them fell. */
  streak: number;
}

/**
 * `added` holds newcomers and also leaders hurt in this step, whose health has changed.
 */
export interface Step {
  readonly added: QlfNpc[];
  readonly dead: number[];
  readonly attacks: QlfAttackUnit[];
  readonly moves: QlfNpcMove[];
  /** Whose streak has reached a new mark, or ended. */
  readonly streaks: { readonly rid: string; readonly mark: number }[];
}

export interface Phase {
  readonly fury: number;
  readonly siege: number;
  readonly leadersWalk: boolean;
}
export const PHASES = {
  normal: { fury: 1, siege: 0.4, leadersWalk: false },
  faster: { fury: 1.6, siege: 0.4, leadersWalk: false },
  last: { fury: 1.6, siege: 2, leadersWalk: true },
} satisfies Record<string, Phase>;

const COLUMNS = 24;
const ROWS = 14;
const SOLDIERS = 30;
/** Columns of the first line-up; the second camp stands mirrored. */
const BOSS_COLUMN = 6;
/**
 * Columns 7 to 10, mirrored 16 to 13, so two empty columns lie between the camps.
 */
const FRONT = { first: 7, columns: 4 };
/** Who comes later enters from behind. */
const BEHIND = { first: 1, columns: 4 };
/**
 * From 5 up to just under 13, before fury and siege.
 */
const BLOW = { least: 5, more: 8 };
const BOSS_BLOW = 34;
/** How many of all blows leave a trace in the air. */
const SHOWN = 0.12;
/**
 * A soldier brings 10 points for each 100 of his full health, a leader 0.05 for each point of
 * damage.
 */
const POINTS = { soldier: 10, boss: 0.05 };
export const STREAKS = [5, 10, 20];
/** The mark of a streak that has ended. */
export const STOPPED = 0;

/** The fight of two camps on a field of cells, a step each second. */
export class Battle {
  readonly fighters = new Map<number, Fighter>();
  readonly deeds = new Map<string, Deeds>();
  readonly scores: Record<Camp, number> = { 1: 0, 2: 0 };
  private lastUid = 0;
  private arrived: Fighter[] = [];

  constructor(
    private readonly random: () => number,
    kinds: Readonly<Record<Camp, { readonly boss: Kind; readonly soldiers: readonly Kind[] }>>,
    owners: Readonly<Record<Camp, readonly string[]>>,
  ) {
    for (const camp of CAMPS) {
      const { boss, soldiers } = kinds[camp];
      this.place(boss, camp, '', BOSS_COLUMN, ROWS / 2, true);
      for (let i = 0; i < SOLDIERS; i++) {
        // With nobody in a camp the index is NaN, and its soldiers get the empty owner, who earns
        // no deeds.
        const owner = owners[camp][i % owners[camp].length] ?? '';
        const column = FRONT.first + (i % FRONT.columns);
        this.place(soldiers[i % soldiers.length]!, camp, owner, column, Math.floor(random() * ROWS));
      }
    }
    // The first line-up is not reported as arrivals; `npcs` gives it in full.
    this.arrived = [];
  }

  /** Fighters who come to help. */
  summon(kind: Kind, camp: Camp, owner: string, count: number): void {
    // The middle row lies between 2 and 11, so five helpers fit around it. Any beyond the lowest
    // row are held on row 13.
    const row = 2 + Math.floor(this.random() * (ROWS - 4));
    for (let i = 0; i < count; i++) {
      const column = BEHIND.first + Math.floor(this.random() * BEHIND.columns);
      this.place(kind, camp, owner, column, Math.min(ROWS - 1, Math.max(0, row - 2 + i)));
    }
  }

  count(camp: Camp): number {
    return [...this.fighters.values()].filter((one) => one.camp === camp && !one.isBoss).length;
  }

  bossOf(camp: Camp): Fighter | undefined {
    return [...this.fighters.values()].find((one) => one.isBoss && one.camp === camp);
  }

  deedsOf(rid: string, camp: Camp): Deeds {
    // The camp is fixed by the first call for a `rid`; later calls do not change it.
    const known = this.deeds.get(rid) ?? { rid, camp, score: 0, kills: 0, streak: 0 };
    this.deeds.set(rid, known);
    return known;
  }

  /** `fury` multiplies all blows, `siege` those against a leader. At the end the leaders leave their places. */
  step({ fury, siege, leadersWalk }: Phase): Step {
    const step: Step = { added: this.takeArrived(), dead: [], attacks: [], moves: [], streaks: [] };
    const hurt = new Set<Fighter>();
    // Walks over a copy, because fighters are removed on the way. Whoever falls before his turn is
    // still in it, hence the check of his health.
    for (const one of [...this.fighters.values()]) {
      if (one.hp <= 0) continue;
      const enemy = this.nearest(one);
      if (!enemy) continue;
      // Soldiers reach the eight cells around them, leaders two cells in each direction. Whoever
      // walks does not strike in the same step.
      if (distance(one, enemy) > (one.isBoss ? 2.5 : 1.5)) {
        if (!one.isBoss || (leadersWalk && this.random() < 0.4)) step.moves.push(this.walk(one, enemy));
        continue;
      }
      const blow = one.isBoss ? BOSS_BLOW : BLOW.least + this.random() * BLOW.more;
      // A leader's blow of 34 at fury 1.6 takes 54 from a soldier. Against a leader in the normal
      // phase it is 34 * 0.4, rounded to 14, which earns 0.7 points.
      const damage = Math.round(blow * fury * (enemy.isBoss ? siege : 1));
      step.attacks.push({ atkNpcUid: one.uid, skill: this.random() < SHOWN ? 1 : 0 });
      enemy.hp -= damage;
      if (enemy.isBoss) {
        hurt.add(enemy);
        this.earn(one, damage * POINTS.boss);
      }
      if (enemy.hp <= 0) this.fall(one, enemy, step);
    }
    // Sent after all blows, once for each leader, with the health that remains.
    for (const boss of hurt) step.added.push(npcOf(boss));
    return step;
  }

  npcs(): QlfNpc[] {
    return [...this.fighters.values()].map(npcOf);
  }

  takeArrived(): QlfNpc[] {
    // Empties the list, so each arrival is handed out once.
    return this.arrived.splice(0).map(npcOf);
  }

  private place(kind: Kind, camp: Camp, owner: string, column: number, y: number, isBoss = false): void {
    // Columns run from 0 to 23: a leader in column 6 stands at 17 in the second camp.
    const x = camp === 1 ? column : COLUMNS - 1 - column;
    this.lastUid += 1;
    const fighter = { uid: this.lastUid, kind, camp, owner, isBoss, x, y, hp: kind.hp };
    this.fighters.set(fighter.uid, fighter);
    this.arrived.push(fighter);
  }

  private nearest(one: Fighter): Fighter | undefined {
    let best: Fighter | undefined;
    for (const other of this.fighters.values()) {
      if (other.camp === one.camp || other.hp <= 0) continue;
      // On equal effort the one found first is kept.
      if (!best || effort(one, other) < effort(one, best)) best = other;
    }
    return best;
  }

  /** Towards an enemy, around those of the own camp. */
  private walk(one: Fighter, to: Fighter): QlfNpcMove {
    const far = Math.abs(to.x - one.x);
    // Stops a column short of the enemy: 6 columns away he goes 2, at 3 he goes 1, at 1 he stays
    // in his column.
    const ahead = Math.sign(to.x - one.x) * Math.min(far > 4 ? 2 : 1, Math.max(0, far - 1));
    const aside = Math.sign(to.y - one.y);
    const ways = [
      [ahead, aside],
      [ahead, 0],
      [0, aside || 1],
      [ahead, -aside || 1],
      [0, -aside || -1],
    ] as const;
    // The first free way wins, straight towards the enemy before any detour. His own cell counts
    // as taken, so standing still is left for when every way is blocked; the move then repeats his
    // place.
    const [x, y] = ways.find(([dx, dy]) => this.isFree(one.x + dx, one.y + dy)) ?? [0, 0];
    one.x += x;
    one.y += y;
    return { uid: one.uid, toX: one.x, toY: one.y };
  }

  private isFree(x: number, y: number): boolean {
    // Only rows need a limit, since a step ahead never passes the enemy's column.
    return y >= 0 && y < ROWS && ![...this.fighters.values()].some((other) => other.x === x && other.y === y);
  }

  private earn({ owner, camp }: Fighter, points: number): void {
    this.scores[camp] += points;
    if (owner) this.deedsOf(owner, camp).score += points;
  }

  private fall(victor: Fighter, fallen: Fighter, step: Step): void {
    // Removed first, so that the search for the loser's remaining fighters below does not find
    // him.
    this.fighters.delete(fallen.uid);
    step.dead.push(fallen.uid);
    // A leader brings nothing here, as each blow against him has already been paid.
    this.earn(victor, fallen.isBoss ? 0 : (POINTS.soldier * fallen.kind.hp) / 100);
    if (victor.owner) {
      const deeds = this.deedsOf(victor.owner, victor.camp);
      deeds.kills += 1;
      deeds.streak += 1;
      // Compared for equality, so each mark is told once per streak, at 5, 10 and 20.
      if (STREAKS.includes(deeds.streak)) step.streaks.push({ rid: deeds.rid, mark: deeds.streak });
    }
    const loser = this.deeds.get(fallen.owner);
    // A streak lasts as long as one fighter of the owner still stands.
    if (!loser || [...this.fighters.values()].some(({ owner }) => owner === loser.rid)) return;
    // Below 5 no mark was ever told, so the end is not told either.
    if (loser.streak >= STREAKS[0]!) step.streaks.push({ rid: loser.rid, mark: STOPPED });
    loser.streak = 0;
  }
}

/**
 * A diagonal neighbour is at distance 1, like one beside him.
 */
const distance = (a: Fighter, b: Fighter) => Math.max(Math.abs(a.x - b.x), Math.abs(a.y - b.y));

/** They rather fight along the whole line than all in one place. */
const effort = (a: Fighter, b: Fighter) => Math.abs(a.x - b.x) + 2 * Math.abs(a.y - b.y);

/**
 * The last blow may push a leader's health below zero, so it is sent as at least 0. For soldiers
 * `bossHp` is always 0.
 */
const npcOf = ({ uid, kind, camp, owner, isBoss, x, y, hp }: Fighter): QlfNpc => ({
  npcId: kind.id,
  uid,
  x,
  y,
  rid: owner,
  campId: camp,
  isBoss,
  bossHp: isBoss ? Math.max(0, hp) : 0,
});
