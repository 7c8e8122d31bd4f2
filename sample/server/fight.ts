import { AttrId } from '../../src/defs/GameEnum';
import type {
  AttackData,
  Buff,
  generalTongJiInfo,
  HEAD_INFO,
  WAR_DATA,
  WAR_INIT,
  WAR_UNIT,
  WarResult,
  WarTarget,
  XiaKeInfo,
} from '../../src/proto/gen/types';
import { Effect, pairsOf, powerIn, sumOf, USUAL_CRITICAL } from './attributes';
import {
  absorb,
  amountOf,
  BuffKind,
  blessing,
  breathe,
  type Carrier,
  calmDown,
  hex,
  lift,
  raiseShield,
  revival,
  unburdened,
} from './fightBuffs';
import { formOf, skinModel } from './forms';
import type { GameServer } from './GameServer';
import { companyOf, passiveOf, qualityOf } from './heroes';
import type { Thing } from './items';
import type { Player } from './Player';
import { petBeside } from './pet';
import { looksOf } from './role';
import type { PushFields } from './wire';

const ROUNDS = 20;
/**
 * So much harder than in the round before are blows: equal sides, too, come to an end within a minute. A weapon, which
 * only one side has, doesn't decide it.
 */
const HARDER = 2;
/** Between equals blows count for more from the beginning: such a fight takes some 40 s. */
export const DUEL_BLOWS = 2.5;
export const FULL_ANGER = 4;
/** So that everybody's great skill comes in the second round. */
const FIRST_ANGER = 3;
const HIT = 1;
const CRITICAL = 2;
const DODGE = 3;
/** So many of a hundred blows miss, if nobody aims or dodges better than others. */
const USUAL_MISSES = 6;
const CRITICAL_FORCE = 1.6;
/** Nobody is invulnerable: effects take no more than so many percent from a blow. */
const MOST_GUARD = 60;
const USUAL_EFFECTS: ReadonlyMap<number, number> = new Map([[Effect.critical, USUAL_CRITICAL]]);
/** Kinds of units: the role, a hero, somebody of the game's own. */
const ROLE = 1;
const HERO = 2;
const NPC = 3;
const PET = 4;
const WEAPON = 5;

/** The great skills of common people: no hero is known for them. */
const COMMON_SKILLS = { first: 225001, last: 225999 };
/** The divine weapon of roles that have come so far, and its skill. */
const RAIN_SWORD = { sid: 620001, level: 60, skill: 220023, pos: 8 };
const PET_PLACE = 9;
/** Aides act every few rounds, from this one on. */
const AIDES = { everyRounds: 3, first: { [PET]: 2, [WEAPON]: 4 } as Readonly<Record<number, number>> };
/** Heroes who bar the way on some stages, and are announced. */
const STRONG_ENEMIES: Readonly<Record<number, number>> = { 8004: 1000602 };

/** Who falls beside somebody with such a skill rises again. */
const REVIVES = /复活/;
const CALLS_HELP = /助阵/;
const HELPER = { sid: 20082, name: '纸兵', places: 6, hp: 0.4, attack: 0.5 };
/** Two whose great skills look like this strike together when both are ready. */
const JOINT = { look: '2', force: 1.5 };

/** What somebody does once in a fight. */
type Feat = 'joint' | 'help' | 'revival' | 'rise';

interface Fighter extends Carrier {
  side: 1 | -1;
  readonly unit: WAR_UNIT;
  attack: number;
  defence: number;
  readonly speed: number;
  readonly skill: number;
  readonly rage: number;
  damage: number;
  taken: number;
  healed: number;
  feats: Set<Feat>;
  /** The part of every blow that a wall takes. */
  cover?: number;
  /** The kind that he has become, as lists show him. */
  readonly form?: number;
}

export interface Side {
  readonly fighters: Fighter[];
  readonly info: HEAD_INFO;
  /** A divine weapon and a pet, which act every few rounds; nobody can hit them. */
  readonly aides?: readonly Fighter[];
}

const valueIn = (attributes: string, id: number) =>
  Number(
    attributes
      .split(',')
      .find((entry) => entry.startsWith(`${id}_`))
      ?.split('_')[1] ?? 0,
  );

function fighter(id: string, side: 1 | -1, unit: Partial<WAR_UNIT>, values: Partial<Fighter>): Fighter {
  const hpMax = Math.max(1, Math.round(values.hpMax ?? 1));
  const record: WAR_UNIT = {
    unitid: id,
    sid: 0,
    type: HERO,
    hp: String(hpMax),
    maxhp: String(hpMax),
    anger: FIRST_ANGER,
    pos: 1,
    name: '',
    pinzi: 2,
    model: 0,
    tupoLv: 0,
    isjuexing: false,
    lv: 1,
    jingmaiLv: 0,
    atkspeed: values.speed ?? 100,
    ...unit,
  };
  return {
    id,
    side,
    unit: record,
    attack: 1,
    defence: 0,
    speed: 100,
    effects: USUAL_EFFECTS,
    skill: 210001,
    rage: 220001,
    ...values,
    hp: hpMax,
    hpMax,
    anger: FIRST_ANGER,
    ...unburdened(),
    damage: 0,
    taken: 0,
    healed: 0,
    feats: new Set(),
  };
}

/** The role's formation as it stands, or the heroes with these ids by slot. */
export function ownSide(player: Player, formation: readonly string[] = companyOf(player).formation): Side {
  const { heroes } = companyOf(player);
  const placed = formation
    .map((id, index) => ({ hero: heroes.find((one) => one.id === id), pos: index + 1 }))
    .filter((entry): entry is { hero: XiaKeInfo; pos: number } => entry.hero !== undefined);
  const fighters = placed.map(({ hero, pos }) => {
    const isRole = hero.sysId === player.heroId;
    const [skill = 210001, rage = 220001] = hero.skills;
    return fighter(
      `a${hero.id}`,
      1,
      {
        sid: hero.sysId,
        type: isRole ? ROLE : HERO,
        pos,
        pinzi: hero.quality,
        lv: hero.lv,
        name: isRole ? player.name : '',
        model: skinModel(player.server, hero),
      },
      {
        hpMax: valueIn(hero.attrs, AttrId.Hp),
        attack: valueIn(hero.attrs, AttrId.Atk),
        defence: valueIn(hero.attrs, AttrId.Def),
        speed: valueIn(hero.attrs, AttrId.speed),
        effects: sumOf(pairsOf(hero.attrs)),
        skill,
        rage,
        form: formOf(player.server, hero),
      },
    );
  });
  const { head, frame } = looksOf(player);
  const info = headInfo({
    id: player.heroId,
    name: player.name,
    lv: player.level,
    zl: String(player.get(AttrId.Power)),
    pinzi: qualityOf(player),
    headId: head,
    headframe: frame,
  });
  return { fighters, info, aides: aidesOf(player, fighters) };
}

/** They strike as hard as the strongest hero. */
function aidesOf(player: Player, fighters: readonly Fighter[]): Fighter[] {
  const attack = Math.max(...fighters.map((one) => one.attack));
  const aide = (id: string, skill: number, unit: Partial<WAR_UNIT>) =>
    fighter(id, 1, { pinzi: 4, ...unit }, { attack, skill, rage: skill });
  const { sid, pos, skill, level } = RAIN_SWORD;
  const pet = petBeside(player);
  return [
    ...(player.level >= level ? [aide('s1', skill, { sid, type: WEAPON, pos })] : []),
    ...(pet ? [aide('p1', pet.skill, { sid: pet.id, type: PET, pos: PET_PLACE, model: pet.look })] : []),
  ];
}

function headInfo(info: Partial<HEAD_INFO>): HEAD_INFO {
  return {
    type: 0,
    id: 0,
    name: '',
    lv: 1,
    zl: '0',
    gzAward: '',
    pinzi: 2,
    buffRate: 0,
    headframe: 0,
    isDie: false,
    headBuff: [],
    headId: 0,
    ...info,
  };
}

/** What they have, measured as a role's own power is. */
export function sidePower({ fighters }: Pick<Side, 'fighters'>): number {
  return fighters.reduce((sum, { hpMax, attack, defence, speed }) => {
    const attributes = [
      [AttrId.Hp, hpMax],
      [AttrId.Atk, attack],
      [AttrId.Def, defence],
      [AttrId.speed, speed],
    ] as const;
    return sum + powerIn(attributes);
  }, 0);
}

/** That of the middle ones: a single fast hero doesn't hasten everybody he meets. */
function usualSpeed(fighters: readonly Fighter[]): number {
  const speeds = fighters.map(({ speed }) => speed).sort((a, b) => a - b);
  const middle = (speeds.length - 1) / 2;
  return ((speeds[Math.floor(middle)] ?? 0) + (speeds[Math.ceil(middle)] ?? 0)) / 2;
}

/** A line-up of table `battleout`. `share` says how strong each of them is beside the average of those they meet. */
export function enemySide(server: GameServer, lineUp: number, { fighters: others }: Side, share: number): Side {
  const row = server.row('battleout', lineUp);
  const average = (value: (one: Fighter) => number) =>
    others.reduce((sum, one) => sum + value(one), 0) / Math.max(1, others.length);
  const fighters = (row?.zdz ?? '').split(',').flatMap((entry, index) => {
    const sid = Number(entry);
    const npc = sid > 0 ? server.row('battleinside', sid) : undefined;
    if (!npc) return [];
    const quality = Number(npc.quality);
    const looks = Number(npc.npctx);
    const strength = share * (0.7 + quality * 0.08);
    return fighter(
      `d${index + 1}`,
      -1,
      // The same people are stronger later on the road.
      { sid, type: NPC, pos: index + 1, pinzi: quality, lv: Number(row?.dj) },
      {
        hpMax: average(({ hpMax }) => hpMax) * strength,
        attack: average(({ attack }) => attack) * strength,
        defence: average(({ defence }) => defence) * strength,
        speed: Math.round(usualSpeed(others) * (0.8 + (sid % 5) * 0.1)),
        // Heroes whom one meets fight as they do beside oneself.
        rage: skillIn(server.row('xiake', looks)?.nuqijn) || skillOfCommon(server, looks),
      },
    );
  });
  const zl = String(sidePower({ fighters }));
  return { fighters, info: headInfo({ type: 1, id: lineUp, lv: Number(row?.dj ?? 1), zl }) };
}

/** Who looks alike strikes alike, wherever he stands. */
function skillOfCommon(server: GameServer, looks: number): number | undefined {
  const { first, last } = COMMON_SKILLS;
  const skills = server.idsOf('skillsys').filter((id) => id >= first && id <= last);
  return skills[(looks * 7) % skills.length];
}

/** Skills stand with the level that they need: "220001_1". */
const skillIn = (text = '') => Number(text.split('_')[0]);

/**
 * A line-up of heroes, each as strong as `share` of the average of those they meet. `info` names a power only where
 * somebody is known by it.
 */
export function heroSide(
  server: GameServer,
  heroes: readonly number[],
  { fighters: others }: Side,
  share: number,
  info: Partial<HEAD_INFO>,
): Side {
  const average = (value: (one: Fighter) => number) =>
    (others.reduce((sum, one) => sum + value(one), 0) / Math.max(1, others.length)) * share;
  const level = info.lv ?? Math.max(1, ...others.map(({ unit }) => unit.lv));
  const fighters = heroes.map((sid, index) => {
    const row = server.row('xiake', sid);
    return fighter(
      `h${index + 1}`,
      1,
      { sid, type: HERO, pos: index + 1, pinzi: Number(row?.pinzhi ?? 2), lv: info.lv ?? 1 },
      {
        hpMax: average(({ hpMax }) => hpMax),
        attack: average(({ attack }) => attack),
        defence: average(({ defence }) => defence),
        speed: Math.round(usualSpeed(others) * (0.85 + (sid % 4) * 0.1)),
        effects: sumOf([...USUAL_EFFECTS], passiveOf(server, sid, level)),
        skill: skillIn(row?.pugongjn) || 210001,
        rage: skillIn(row?.nuqijn) || 220001,
      },
    );
  });
  return { fighters, info: headInfo({ zl: String(sidePower({ fighters })), ...info }) };
}

/** The same people, ready for another fight: rested, or with the wounds of the last one. */
export function again({ fighters, info, aides }: Side, prefix: string, isRested: boolean): Side {
  const renew = (one: Fighter): Fighter => ({
    ...one,
    id: prefix + one.id,
    unit: { ...one.unit, unitid: prefix + one.id },
    hp: isRested ? one.hpMax : one.hp,
    anger: FIRST_ANGER,
    ...unburdened(),
    ...{ damage: 0, taken: 0, healed: 0 },
  });
  const standing = fighters.filter(({ hp }) => isRested || hp > 0);
  return { fighters: standing.map(renew), info, aides: aides?.map(renew) };
}

export interface FightRules {
  readonly warType: number;
  readonly stage: number;
  readonly rewards: readonly Thing[];
  readonly map?: number;
  /** So many times every blow counts from the first round on. */
  readonly force?: number;
}

/** Fights a battle out and gives the record that the client plays. */
export function fight(
  player: Player,
  own: Side,
  enemy: Side,
  { warType, stage, rewards, map = 0, force }: FightRules,
): { record: PushFields<1801>; won: boolean } {
  const { won, best, ...played } = fightOut(player.server, own, enemy, force);
  const record = {
    ...played,
    result: resultOf(won, best, stage, rewards),
    sysguanQia: stage,
    roleLevel: player.level,
    warType,
    mapid: map,
    atkRid: player.rid,
    qdlx: STRONG_ENEMIES[stage] ?? 0,
  };
  return { record, won };
}

function resultOf(won: boolean, best: Fighter | undefined, stage: number, rewards: readonly Thing[]): WarResult {
  return {
    id: stage,
    starNumn: 3,
    win: won ? 1 : 0,
    otherKey: '5',
    otherValue: '',
    reward: won ? rewards.map(({ type, id, num }) => ({ type, id, num, st: false })) : [],
    bestUse: best?.id ?? '',
    bestInfo: best ? `本场伤害 ${best.damage}` : '',
  };
}

/** Meets one enemy after another, with the wounds of the fights before. */
export function fightWaves(
  player: Player,
  own: Side,
  waves: readonly Side[],
  { warType, stage, rewards, map = 0, force }: FightRules,
): { record: PushFields<1807>; won: boolean } {
  const warData: WAR_DATA[] = [];
  let side = own;
  let won = true;
  let best: Fighter | undefined;
  for (const [index, wave] of waves.entries()) {
    if (index > 0) side = again(side, 'w', false);
    const { initdata, attackdata, ...outcome } = fightOut(player.server, side, again(wave, `${index}`, true), force);
    warData.push({ initdata, attackdata, result: Number(outcome.won) });
    best = outcome.best;
    won = outcome.won;
    if (!won) break;
  }
  const record = {
    warData,
    result: resultOf(won, best, stage, rewards),
    atkInfo: [own.info],
    defInfo: waves.map(({ info }) => info),
    roleLevel: player.level,
    warType,
    mapid: map,
  };
  return { record, won };
}

/** What a victory tells besides its rewards: each kind has a panel of its own. */
export enum News {
  /** Level, experience in it, nothing, and what was gained. */
  growth = 1,
  /** Before and after. */
  rank = 2,
  text = 3,
  /** Rank before and after, score before and after. */
  rankAndScore = 4,
  score = 6,
}

export function addNews({ result }: PushFields<1801>, news: News, ...values: readonly (string | number)[]): void {
  if (result) Object.assign(result, { otherKey: String(news), otherValue: values.join('_') });
}

/** Both sides keep their wounds. Blows count more with each round, and `force` times at least. */
export function fightOut(server: GameServer, left: Side, right: Side, force = 1) {
  const { fighters: own, info: atkInfo, aides = [] } = left;
  const enemies = right.fighters;
  for (const one of [...own, ...aides]) one.side = 1;
  for (const one of enemies) one.side = -1;
  const all = [...own, ...enemies];
  for (const one of all) one.feats = new Set();
  const opening = all.flatMap((one) => prepare(server, one));
  const order = inTurns(own, enemies);
  const initdata: WAR_INIT = {
    attack: [...own, ...aides].map(asItStands),
    defense: enemies.map(asItStands),
    guideId: 0,
    atkInfo,
    defInfo: right.info,
    fightOrder: order.map(({ id }) => id),
    atkFirst: order[0]?.side === 1,
    roleSkills: [],
  };
  const attackdata: AttackData[] = [];
  const alive = (side: number) => all.filter((one) => one.side === side && one.hp > 0);
  const act = (attacker: Fighter, round: number): AttackData => {
    const blows = Math.max(force, HARDER ** (round - 1));
    const share = aides.includes(attacker) ? Math.sqrt(blows) : blows;
    const played = strike(server, attacker, round, alive(-attacker.side), alive(attacker.side), share);
    const helper = helperOf(server, attacker, played.skillid, alive(attacker.side));
    if (!helper) return played;
    all.push(helper);
    order.push(helper);
    return { ...played, zhaoHuanData: [asItStands(helper)], fightOrder: order.filter(isUp).map(({ id }) => id) };
  };
  for (let round = 1; round <= ROUNDS && alive(1).length && alive(-1).length; round++) {
    for (const aide of aides) {
      const waits = round - (AIDES.first[aide.unit.type] ?? 0);
      const isReady = waits >= 0 && waits % AIDES.everyRounds === 0 && alive(-1).length > 0;
      if (isReady) attackdata.push(act(aide, round));
    }
    for (const attacker of order) {
      if (attacker.hp <= 0 || !alive(-attacker.side).length) continue;
      attackdata.push(attacker.hexes.has(BuffKind.sleep) ? wake(attacker, round) : act(attacker, round));
    }
  }
  // What everybody begins with is seen when the first one acts.
  attackdata[0]?.buffBefore.unshift(...opening);
  const best = [...own].sort((a, b) => b.damage + b.healed - a.damage - a.healed)[0];
  const tongjiInfo = { gInfo: { att: own.map(statisticsOf), def: enemies.map(statisticsOf) } };
  return { initdata, attackdata, tongjiInfo, won: alive(-1).length === 0, best };
}

/** Some begin a fight behind a shield, or ready for their great skill. */
function prepare({ random }: GameServer, one: Fighter): Buff[] {
  const rage = amountOf(one, Effect.rage);
  if (rage > 0 && random() * 100 < rage) one.anger = Math.max(one.anger, FULL_ANGER);
  return raiseShield(one, amountOf(one, Effect.shield));
}

/** The faster ones first. Where two sides are equally fast, they strike first by turns. */
function inTurns(...sides: readonly (readonly Fighter[])[]): Fighter[] {
  const places = sides.flatMap((side, which) =>
    [...side].sort((a, b) => b.speed - a.speed).map((one, index) => ({ one, turn: 2 * index + which })),
  );
  return places.sort((a, b) => b.one.speed - a.one.speed || a.turn - b.turn).map(({ one }) => one);
}

const isUp = ({ hp }: Fighter): boolean => hp > 0;
const asItStands = ({ unit, hp, anger }: Fighter): WAR_UNIT => ({ ...unit, hp: String(hp), anger });

const statisticsOf = ({ id, damage, taken, healed, hp, hpMax, anger }: Fighter): generalTongJiInfo => ({
  unitid: id,
  damage: String(damage),
  recvDams: String(taken),
  addHp: String(healed),
  hp: String(hp),
  maxHp: String(hpMax),
  anger,
});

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

const textOf = (server: GameServer, skill: number): string => server.row('skillsys', skill)?.des ?? '';

/** Whom a skill calls into a free place of the side. */
function helperOf(
  server: GameServer,
  caller: Fighter,
  skill: number,
  friends: readonly Fighter[],
): Fighter | undefined {
  if (!CALLS_HELP.test(textOf(server, skill)) || caller.feats.has('help')) return undefined;
  const places = Array.from({ length: HELPER.places }, (_, index) => index + 1);
  const pos = places.find((place) => !friends.some(({ unit }) => unit.pos === place));
  if (!pos) return undefined;
  caller.feats.add('help');
  const { sid, name, hp, attack } = HELPER;
  const { defence, speed, side, unit } = caller;
  const strength = { hpMax: caller.hpMax * hp, attack: caller.attack * attack, defence, speed };
  return fighter(`${caller.id}h`, side, { sid, name, type: NPC, pos, pinzi: 3, lv: unit.lv }, strength);
}

/** A friend who is ready for the same kind of blow. */
function partnerOf(server: GameServer, attacker: Fighter, friends: readonly Fighter[]): Fighter | undefined {
  const isMeant = ({ rage }: Fighter) => server.row('skillsys', rage)?.skillmagic === JOINT.look;
  if (attacker.feats.has('joint') || !isMeant(attacker)) return undefined;
  const partner = friends.find((friend) => friend !== attacker && friend.anger >= FULL_ANGER && isMeant(friend));
  if (partner) attacker.feats.add('joint');
  return partner;
}

/** Who sleeps loses the turn. */
function wake(sleeper: Fighter, round: number): AttackData {
  return step(sleeper, round, { delBufs: lift(BuffKind.sleep, sleeper) });
}

function strike(
  server: GameServer,
  attacker: Fighter,
  round: number,
  enemies: readonly Fighter[],
  friends: readonly Fighter[],
  force: number,
): AttackData {
  const usesRage = attacker.anger >= FULL_ANGER && !attacker.hexes.has(BuffKind.silence);
  const skillid = usesRage ? attacker.rage : attacker.skill;
  const row = server.row('skillsys', skillid);
  const text = row?.des ?? '';
  const helps = row?.target === '1';
  const partner = usesRage ? partnerOf(server, attacker, friends) : undefined;
  const share = (Number(/(\d+)%/.exec(text)?.[1] ?? 130) / 100) * (partner ? JOINT.force : 1);
  const buffBefore = breathe(attacker);
  const delBufs = lift(BuffKind.silence, attacker);
  const chosen = choose(text, helps ? friends : enemies);
  attacker.anger = usesRage ? 0 : attacker.anger + 1;
  const targets = chosen.map((target) => {
    if (!helps) {
      const outcome = hurt(server, attacker, target, (force * share) / Math.sqrt(chosen.length), text);
      return target.hp > 0 ? outcome : rescue(server, target, enemies, outcome);
    }
    return /气血/.test(text) && !/护盾/.test(text) ? heal(attacker, target, share, text) : bless(target, text);
  });
  const bufAfter = !helps && /自身获得/.test(text) ? blessing(text, attacker) : [];
  const totalHurt = String(targets.reduce((sum, target) => sum + target.hurt - target.xishou, 0));
  const hejiAttid = partner ? [partner.id] : [];
  const aftDelBufs = helps ? [] : calmDown(attacker);
  return step(attacker, round, { skillid, hejiAttid, delBufs, buffBefore, targets, aftDelBufs, bufAfter, totalHurt });
}

/** Brings somebody back who has just fallen, if he or a friend can. */
function rescue(server: GameServer, fallen: Fighter, friends: readonly Fighter[], blow: WarTarget): WarTarget {
  const rise = fallen.feats.has('rise') ? 0 : amountOf(fallen, Effect.rise);
  fallen.feats.add('rise');
  if (rise > 0 && server.random() * 100 < rise) return { ...blow, bufAfter: [...blow.bufAfter, revival(fallen)] };
  const rescuer = friends.find(
    (friend) => friend.hp > 0 && !friend.feats.has('revival') && REVIVES.test(textOf(server, friend.rage)),
  );
  if (!rescuer) return blow;
  rescuer.feats.add('revival');
  return { ...blow, bufAfter: [...blow.bufAfter, revival(fallen)] };
}

/** Whom a skill reaches, as its text says. */
function choose(text: string, candidates: readonly Fighter[]): readonly Fighter[] {
  const rowOf = ({ unit }: Fighter) => Math.floor((unit.pos - 1) / 3);
  const first = candidates.find((one) => rowOf(one) === 0) ?? candidates[0];
  if (!first) return [];
  if (/全体|全队/.test(text)) return candidates;
  if (/前排/.test(text)) return candidates.filter((one) => rowOf(one) === rowOf(first));
  if (/一列/.test(text)) return candidates.filter(({ unit }) => unit.pos % 3 === first.unit.pos % 3);
  const weakest = /气血最低/.test(text) ? [...candidates].sort((a, b) => a.hp / a.hpMax - b.hp / b.hpMax) : candidates;
  if (/三名/.test(text)) return weakest.slice(0, 3);
  if (/两名/.test(text)) return weakest.slice(0, 2);
  if (/后排/.test(text)) return [candidates.find((one) => rowOf(one) > 0) ?? first];
  return weakest === candidates ? [first] : weakest.slice(0, 1);
}

function hurt(server: GameServer, attacker: Fighter, target: Fighter, share: number, text: string): WarTarget {
  // Who aims better than he needs to finds weak spots.
  const aim = amountOf(attacker, Effect.hit) - amountOf(target, Effect.dodge) - USUAL_MISSES;
  const critical = amountOf(attacker, Effect.critical) - amountOf(target, Effect.toughness) + Math.max(0, aim);
  const chance = server.random() * 100;
  const isCritical = chance < critical;
  const status = chance >= 100 + Math.min(0, aim) ? DODGE : isCritical ? CRITICAL : HIT;
  const force = Math.max(attacker.attack * 0.2, attacker.attack - target.defence * 0.5);
  const harm = 1 + amountOf(attacker, Effect.harm) / 100;
  const open = (1 - (target.cover ?? 0)) * (1 - Math.min(MOST_GUARD, amountOf(target, Effect.guard)) / 100);
  const spread = 0.92 + server.random() * 0.16;
  const blow = force * share * harm * open * spread * (isCritical ? CRITICAL_FORCE : 1);
  const damage = status === DODGE ? 0 : Math.round(blow);
  const { absorbed, removed } = absorb(target, damage);
  const taken = Math.min(target.hp, damage - absorbed);
  target.hp -= taken;
  target.anger = Math.min(FULL_ANGER + 2, target.anger + 1);
  target.taken += taken;
  attacker.damage += taken;
  // Thorns never kill.
  const thorns = Math.min(attacker.hp - 1, Math.round((taken * amountOf(target, Effect.thorns)) / 100));
  attacker.hp -= thorns;
  const bufAfter = status === DODGE ? [] : hex(text, attacker, target, server.random);
  // What flies up is what is counted: nobody loses more than he has.
  const more = { xishou: absorbed, rebound: 0 - thorns, aftDelBufs: removed, bufAfter };
  return outcome(target, 0 - taken, status, more);
}

function bless(target: Fighter, text: string): WarTarget {
  return outcome(target, 0, HIT, { bufAfter: blessing(text, target) });
}

/** Cures are measured by the healer's attack, or by the health of who is cured. */
function heal(attacker: Fighter, target: Fighter, share: number, text: string): WarTarget {
  const whole = /相当于攻击/.test(text) ? attacker.attack : target.hpMax;
  const cure = whole * share * (1 + amountOf(attacker, Effect.cure) / 100);
  const value = Math.min(target.hpMax - target.hp, Math.round(cure));
  target.hp += value;
  attacker.healed += value;
  return outcome(target, value, HIT, { aftDelBufs: /解毒/.test(text) ? lift(BuffKind.poison, target) : [] });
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
