import type { AttackData, WarTarget } from '../../../../src/proto/gen/types';
import type { GameServer } from '../../core/GameServer';
import { Effect, Share } from '../../state/attributes';
import {
  absorb,
  amountOf,
  BuffKind,
  bless,
  breathe,
  type Change,
  hex,
  lift,
  raised,
  raiseShield,
  revival,
} from './fightBuffs';
import { type Fighter, FULL_ANGER, newFighter, UnitKind } from './fighter';
import { type Gift, type Skill, skillOf } from './fightSkills';

const HIT = 1;
const CRITICAL = 2;
const DODGE = 3;
/** So many of a hundred blows miss, if nobody aims or dodges better than others. */
const USUAL_MISSES = 6;
const CRITICAL_FORCE = 1.6;
/** Nobody is invulnerable: effects take no more than so many percent from a blow. */
const MOST_GUARD = 60;
/** Blows and hits give anger, but no more than this above a great skill's. */
const SPARE_ANGER = 2;

const HELPER = { sid: 20082, name: '纸兵', places: 6, hp: 0.4, attack: 0.5 };
/** Two whose great skills look like this strike together when both are ready. */
const JOINT = { look: '2', force: 1.5 };

/** A step in which nothing happens but what `more` says. */
function step({ id, anger, hp }: Fighter, round: number, more: Partial<AttackData>): AttackData {
  return {
    attid: id,
    hejiAttid: [],
    skillid: 0,
    round,
    buffRound1: [],
    delBufs: [],
    buffBefore: [],
    targets: [],
    buffRound2: [],
    aftDelBufs: [],
    anger,
    hp: String(hp),
    bufAfter: [],
    totalHurt: '0',
    zhaoHuanData: [],
    fightOrder: [],
    ...more,
  };
}

/** Whom a skill calls into a free place of the side. */
export function helperOf(
  server: GameServer,
  caller: Fighter,
  skill: number,
  friends: readonly Fighter[],
): Fighter | undefined {
  if (!skill || !skillOf(server, skill).callsHelp || caller.feats.has('help')) return undefined;
  const places = Array.from({ length: HELPER.places }, (_, index) => index + 1);
  const pos = places.find((place) => !friends.some(({ unit }) => unit.pos === place));
  if (!pos) return undefined;
  caller.feats.add('help');
  const { sid, name, hp, attack } = HELPER;
  const { defence, speed, side, unit } = caller;
  const strength = { side, hpMax: caller.hpMax * hp, attack: caller.attack * attack, defence, speed };
  return newFighter(`${caller.id}h`, { sid, name, type: UnitKind.npc, pos, pinzi: 3, lv: unit.lv }, strength);
}

/** A friend who is ready for the same kind of blow. */
function partnerOf(server: GameServer, attacker: Fighter, friends: readonly Fighter[]): Fighter | undefined {
  const isMeant = ({ rage }: Fighter) => server.row('skillsys', rage)?.skillmagic === JOINT.look;
  if (attacker.feats.has('joint') || !isMeant(attacker)) return undefined;
  const partner = friends.find((friend) => friend !== attacker && friend.anger >= FULL_ANGER && isMeant(friend));
  if (partner) attacker.feats.add('joint');
  return partner;
}

/** What somebody gives to himself doesn't take the place of what his whole side has just got. */
const ownGift = ({ toThem, toSelf }: Skill, isAmongThem: boolean): Gift =>
  isAmongThem && toSelf.effects.length > 0 ? { ...toSelf, effects: [...toThem.effects, ...toSelf.effects] } : toSelf;

/** Nobody cures the healthy, or does for friends what one of them has just done. */
function isOfUse(one: Fighter, { isKind, whom, cure, toThem }: Skill, friends: readonly Fighter[]): boolean {
  if (cure > 0) return friends.some(({ hp, hpMax }) => hp < hpMax);
  const isBlessed = ({ blessings }: Fighter) =>
    blessings.some(({ giver, ends }) => (giver === one ? ends > 1 : friends.some((friend) => friend === giver)));
  return !isKind || toThem.effects.length === 0 || !whom(friends).every(isBlessed);
}

/** Somebody's turn. Who sleeps loses it; `force` says how much every blow counts by now. */
export function takeTurn(
  server: GameServer,
  one: Fighter,
  round: number,
  enemies: readonly Fighter[],
  friends: readonly Fighter[],
  force: number,
): AttackData {
  if (one.hexes.has(BuffKind.sleep)) {
    return step(one, round, { buffBefore: breathe(one), delBufs: lift(one, BuffKind.sleep) });
  }
  const isGreat =
    one.anger >= FULL_ANGER && !one.hexes.has(BuffKind.silence) && isOfUse(one, skillOf(server, one.rage), friends);
  const skillid = isGreat ? one.rage : one.skill;
  const skill = skillOf(server, skillid);
  const partner = isGreat ? partnerOf(server, one, friends) : undefined;
  const buffBefore = breathe(one);
  const delBufs = lift(one, BuffKind.silence);
  one.anger += isGreat ? 0 - FULL_ANGER : 1;
  const chosen = skill.whom(skill.isKind ? friends : enemies);
  const share =
    ((skill.force / 100) * force * (partner ? JOINT.force : 1)) / Math.sqrt(skill.isShared ? chosen.length : 1);
  const targets = chosen.map((target) =>
    skill.isKind
      ? help(one, target, skill)
      : rescue(server, target, enemies, strike(server, one, target, share, skill)),
  );
  const gained = give(one, one, ownGift(skill, chosen.includes(one)));
  return step(one, round, {
    skillid,
    hejiAttid: partner ? [partner.id] : [],
    delBufs,
    buffBefore,
    targets,
    bufAfter: gained.added,
    aftDelBufs: gained.removed,
    totalHurt: String(targets.reduce((sum, target) => sum + target.hurt - target.xishou, 0)),
  });
}

/** Brings somebody back who has just fallen, if he or a friend can. */
function rescue(server: GameServer, fallen: Fighter, friends: readonly Fighter[], blow: WarTarget): WarTarget {
  if (fallen.hp > 0) return blow;
  const rise = fallen.feats.has('rise') ? 0 : amountOf(fallen, Effect.rise);
  fallen.feats.add('rise');
  const rescuer =
    rise > 0 && server.random() * 100 < rise
      ? fallen
      : friends.find((friend) => friend.hp > 0 && !friend.feats.has('revival') && skillOf(server, friend.rage).revives);
  if (!rescuer) return blow;
  if (rescuer !== fallen) rescuer.feats.add('revival');
  return { ...blow, bufAfter: [...blow.bufAfter, revival(fallen)] };
}

interface Blow {
  readonly status: number;
  readonly damage: number;
}

function blowAt(server: GameServer, attacker: Fighter, target: Fighter, share: number, isSure: boolean): Blow {
  // Who aims better than he needs to finds weak spots.
  const aim = amountOf(attacker, Effect.hit) - amountOf(target, Effect.dodge) - USUAL_MISSES;
  const critical = amountOf(attacker, Effect.critical) - amountOf(target, Effect.toughness) + Math.max(0, aim);
  const chance = server.random() * 100;
  if (!isSure && chance >= 100 + aim) return { status: DODGE, damage: 0 };
  const isCritical = chance < critical;
  const attack = raised(attacker.attack, attacker, Share.attack);
  const force = Math.max(attack * 0.2, attack - raised(target.defence, target, Share.defence) * 0.5);
  const harm = 1 + amountOf(attacker, Effect.harm) / 100;
  const open = (1 - (target.cover ?? 0)) * (1 - Math.min(MOST_GUARD, amountOf(target, Effect.guard)) / 100);
  const spread = 0.92 + server.random() * 0.16;
  const damage = force * share * harm * open * spread * (isCritical ? CRITICAL_FORCE : 1);
  return { status: isCritical ? CRITICAL : HIT, damage };
}

/** One blow or several at somebody, and what they leave behind. */
function strike(server: GameServer, attacker: Fighter, target: Fighter, share: number, skill: Skill): WarTarget {
  const blows = Array.from({ length: skill.blows }, () => blowAt(server, attacker, target, share, skill.isSure));
  const landed = blows.filter(({ status }) => status !== DODGE);
  const damage = Math.round(landed.reduce((sum, one) => sum + one.damage, 0));
  const { absorbed, removed } = skill.isPiercing ? { absorbed: 0, removed: [] } : absorb(target, damage);
  const taken = Math.min(target.hp, damage - absorbed);
  target.hp -= taken;
  // Blows make angry, unless they daunt.
  const isDaunted = skill.daunts > 0 && landed.length > 0;
  target.anger = isDaunted
    ? Math.max(0, target.anger - skill.daunts)
    : Math.min(FULL_ANGER + SPARE_ANGER, target.anger + 1);
  target.taken += taken;
  attacker.damage += taken;
  // Thorns never kill.
  const thorns = Math.min(attacker.hp - 1, Math.round((taken * amountOf(target, Effect.thorns)) / 100));
  attacker.hp -= thorns;
  if (landed.length === 0) return outcome(target, 0, DODGE);
  // What flies up is what is counted: nobody loses more than he has.
  return outcome(target, 0 - taken, Math.max(...landed.map(({ status }) => status)), {
    xishou: absorbed,
    rebound: 0 - thorns,
    aftDelBufs: removed,
    bufAfter: hex(attacker, target, skill, server.random),
  });
}

/** Cures are measured by the healer's attack, or by the health of who is cured. */
function help(helper: Fighter, target: Fighter, { cure, isByAttack, lifts, toThem }: Skill): WarTarget {
  const whole = isByAttack ? raised(helper.attack, helper, Share.attack) : target.hpMax;
  const most = Math.round((whole * cure * (1 + amountOf(helper, Effect.cure) / 100)) / 100);
  const value = Math.min(target.hpMax - target.hp, most);
  target.hp += value;
  helper.healed += value;
  const lifted = lift(target, ...lifts);
  const { added, removed } = give(helper, target, toThem);
  return outcome(target, value, HIT, { bufAfter: added, aftDelBufs: [...lifted, ...removed] });
}

function give(giver: Fighter, target: Fighter, { shield, anger, effects }: Gift): Change {
  target.anger += anger;
  const { added, removed } = bless(giver, target, effects);
  return { added: [...raiseShield(target, shield), ...added], removed };
}

function outcome(
  { id, hp, hpMax, anger }: Fighter,
  value: number,
  status: number,
  more: Partial<WarTarget> = {},
): WarTarget {
  return {
    tarUnitId: id,
    bufBefare: [],
    befDelBufs: [],
    status,
    anger,
    isjianjie: false,
    hp: String(hp),
    hpmax: String(hpMax),
    hurt: value,
    rebound: 0,
    xishou: 0,
    bufAfter: [],
    aftDelBufs: [],
    ...more,
  };
}
