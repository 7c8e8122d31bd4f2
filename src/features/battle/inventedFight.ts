/*
 * Invents skills and whole fight records from a source of numbers, so the same source gives the
 * same fight again. The constructor calls in both sides and then writes step after step, changing
 * the fighters' health and buffs while it creates the messages. The order of the calls is
 * therefore the order of events in the record, and `alive` tells the outcome that a replay has to
 * reach.
 */
import {
  type AttackData,
  type Buff,
  create,
  type DelBuff,
  type GC_1801,
  type WAR_UNIT,
  type WarTarget,
} from '../../proto';
import { SideType } from '../../state/battle/battleTypes';
import type { AttackerRecord, SkillRecord } from './skill/skillFile';

// Fights for tests, with everything that a record can hold in any order.

/** A number from 0 to below the limit. */
export type Next = (limit: number) => number;

/** Buffs by their ids; the first two look alike. */
export const STUN = 1;
/**
 * Shares its effect with STUN but doesn't stop attacks, so ending one of the two while the other
 * lasts must leave the glow.
 */
export const DAZE = 2;
const POISON = 3;
const REVIVAL = 4;
export const STUN_EFFECT = 600;
/**
 * The first string names the columns, and the rows follow it word by word; a value left out would
 * shift the rest of its row.
 */
export const BUFFS = [
  'id effectId effectTime effectPos shifuxh tupinid uitex isstopattck bufftag bufftag2 texjx',
  `${STUN} ${STUN_EFFECT} 500 2 0 0 icon 1 0 0 0`,
  `${DAZE} ${STUN_EFFECT} 500 2 0 0 0 0 0 0 0`,
  `${POISON} 0 0 0 1 0 icon 0 3 0 0`,
  `${REVIVAL} 601 700 0 1 0 0 0 0 16 0`,
];

/** Every second skill helps the own side. */
const SKILLS = Array.from({ length: 16 }, (_, index) => index + 1);
/**
 * Decides both the target column of the table and whom `step` picks, so table and record agree.
 */
const helps = (skill: number): boolean => skill % 2 === 0;
export const SKILL_ROWS = [
  'id skillmagic jinengmz target',
  ...SKILLS.map((id) => `${id} ${id} 0 ${helps(id) ? 1 : 3}`),
];

/** What a skill does with its targets or its attacker: hides, fades and moves them, and shows them again. */
const BEHAVIOURS = [
  '',
  '5_0_0|6_300_0',
  '7_0_0_90,40',
  '9_0_200|8_300_200',
  '10_0_0_10,10',
  '11_0_100|12_200_100',
  '2_0_0_1',
];
/** What flies or stands on the field: without its own hits, and with them. */
const EFFECTS = [
  '',
  '1_1_9_2_0_300_0_1_1_0_0_900',
  '5_1_9_2_0_300_0_1_1_0_0_1900',
  '3_1_9_2_0_300_0_1_1_0_0_900',
  '4_1_9_2_0_300_0_1_1_0_0_900',
];

/**
 * Draws a record for each of the 16 ids. The draws follow the order of the fields, so moving a
 * field changes the skills that a given source yields.
 */
export function inventSkills(next: Next): SkillRecord[] {
  const of = (list: readonly string[]) => list[next(list.length)]!;
  const part = (): AttackerRecord => ({
    action: `att1_0_${200 + next(400)}_2`,
    effect: '',
    begin: next(2) * 100,
    totalTime: 200 + next(500),
    standPos: next(6),
    distance: 100,
    behavior: of(BEHAVIOURS),
  });
  return SKILLS.map((id) => ({
    id,
    attackers: [part(), part(), part()],
    moveDelayTime: next(2) * 100,
    entrance: next(4),
    hurtInfo: `hit1_100_200_2_0|hit1_250_${100 + next(200)}_2_0`,
    sequence: String(next(5)),
    delay: '100_200',
    delayAdjust: of(['', '1:0_100_200']),
    effInDoing: of(EFFECTS),
    bg: '',
    aniBg: '',
    shake: '',
  }));
}

/** Somebody as the server knows him. */
interface Fighter {
  readonly id: string;
  readonly side: SideType;
  readonly slot: number;
  hp: number;
  readonly buffs: Set<number>;
}

const FULL = 500;
const SLOTS = [1, 2, 3, 4, 5, 6];
const STEPS = 20;

/** Fights as a server would, writes it down, and remembers how it leaves everybody. */
export class InventedFight {
  /**
   * The fallen stay in the list with 0 health, since its length makes the next id.
   */
  readonly fighters: Fighter[] = [];
  readonly record: GC_1801;

  constructor(
    private readonly next: Next,
    warType: number,
  ) {
    const attack = [1, 2, 3].flatMap(() => this.call(SideType.ATK));
    const defense = [1, 2, 3].flatMap(() => this.call(SideType.DEF));
    const initdata = create('WAR_INIT', { attack, defense, fightOrder: this.order() });
    // The result is a win whoever survives, so a test can wait for one and the same view.
    this.record = create('GC_1801', { initdata, warType, result: create('WarResult', { win: 1 }) });
    for (let step = 0; step < STEPS && this.isOpen(); step++) {
      // Newcomers join before the step is invented, so they may already act or be struck in it.
      // The order in `plot` is read after they have come and includes them.
      const newcomers = this.may(10) ? this.call(SideType.DEF) : [];
      const plot = create('Juqing', { round: step, defense: newcomers, fightOrder: this.order() });
      if (newcomers.length > 0) this.record.juqingdata.push(plot);
      this.record.attackdata.push(this.step());
    }
  }

  alive(side?: SideType): Fighter[] {
    return this.fighters.filter((one) => one.hp > 0 && (side === undefined || one.side === side));
  }

  private isOpen(): boolean {
    return this.alive(SideType.ATK).length > 0 && this.alive(SideType.DEF).length > 0;
  }

  private may(rarity: number): boolean {
    return this.next(rarity) === 0;
  }

  private order(): string[] {
    return this.alive().map(({ id }) => id);
  }

  /** Somebody takes a free place, if there is one. */
  private call(side: SideType): WAR_UNIT[] {
    // The place of a fallen fighter is free again. With six alive on a side nobody comes, and the
    // callers get an empty list.
    const slot = SLOTS.find((one) => !this.alive(side).some((other) => other.slot === one));
    if (!slot) return [];
    // Numbers run on over both sides: after a0, a1, a2, d3, d4 and d5 the next defender is d6.
    const id = `${side === SideType.ATK ? 'a' : 'd'}${this.fighters.length}`;
    this.fighters.push({ id, side, slot, hp: FULL, buffs: new Set() });
    return [create('WAR_UNIT', { unitid: id, type: 2, pos: slot, hp: String(FULL), maxhp: String(FULL), model: 5 })];
  }

  /**
   * Invents one turn: buffs end and begin on the attacker, the skill strikes, helpers may come,
   * and buffs may begin again. Needs somebody alive, which `isOpen` has checked.
   */
  private step(): AttackData {
    const all = this.alive();
    const attacker = all[this.next(all.length)]!;
    const { id: attid, side } = attacker;
    const delBufs = this.ends(attacker);
    const buffBefore = this.begins(attacker);
    // Poison may have just killed the attacker. The turn is still recorded, with skill 0, no
    // targets and no helpers.
    const skillid = attacker.hp > 0 ? SKILLS[this.next(SKILLS.length)]! : 0;
    // Relies on the two sides being opposite numbers. A helping skill may also pick the attacker
    // himself.
    const others = helps(skillid) ? side : -side;
    const count = skillid ? 1 + this.next(3) : 0;
    const targets = this.alive(others)
      .slice(0, count)
      .map((one) => this.strike(one, helps(skillid)));
    const zhaoHuanData = skillid && this.may(10) ? this.call(side) : [];
    const bufAfter = attacker.hp > 0 ? this.begins(attacker) : [];
    return create('AttackData', {
      attid,
      skillid,
      round: 1,
      delBufs,
      buffBefore,
      targets,
      zhaoHuanData,
      bufAfter,
      hp: String(attacker.hp),
      fightOrder: zhaoHuanData.length > 0 ? this.order() : [],
    });
  }

  private strike(target: Fighter, isHelped: boolean): WarTarget {
    const befDelBufs = this.ends(target);
    // Help stops at full health: 450 gets 50. A blow of 50 to 449 takes no more than is left: 120
    // struck with 300 gives -120.
    const hurt = isHelped ? Math.min(FULL - target.hp, 100) : -Math.min(target.hp, 50 + this.next(400));
    target.hp += hurt;
    // Read before the buffs that follow, which carry their own health in `bufdata`.
    const hp = String(target.hp);
    const bufAfter = target.hp > 0 ? this.begins(target) : this.revives(target);
    const state = { tarUnitId: target.id, status: 1, hurt, hp, hpmax: String(FULL) };
    return create('WarTarget', { ...state, befDelBufs, bufAfter });
  }

  private ends({ id, buffs }: Fighter): DelBuff[] {
    // A set keeps the order of insertion, so this is the buff held longest; one that begins again
    // keeps its old position.
    const [buffSysId] = buffs;
    if (!buffSysId || this.may(2)) return [];
    buffs.delete(buffSysId);
    return [create('DelBuff', { unitid: id, buffSysId })];
  }

  private begins(fighter: Fighter): Buff[] {
    if (!this.may(4)) return [];
    const kind = [STUN, DAZE, POISON][this.next(3)]!;
    fighter.buffs.add(kind);
    return [this.buff(fighter, kind, kind === POISON ? -40 : 0)];
  }

  private revives(fighter: Fighter): Buff[] {
    // One in three of the fallen comes back with 100 health. The revival isn't put into `buffs`,
    // so no later step ends it.
    return this.may(3) ? [this.buff(fighter, REVIVAL, 100)] : [];
  }

  private buff(fighter: Fighter, buffSysId: number, change: number): Buff {
    const { id } = fighter;
    // Health stops at 0 while `difHp` keeps the full change: poison at 30 leaves 0 and reports
    // -40.
    fighter.hp = Math.max(0, fighter.hp + change);
    const bufdata = change
      ? [create('BuffData', { tarUnitId: id, hp: String(fighter.hp), difHp: String(change) })]
      : [];
    return create('Buff', { unitid: id, buffSysId, bufdata });
  }
}
