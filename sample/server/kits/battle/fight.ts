import { AttrId } from '../../../../src/defs/GameEnum';
import type { HEAD_INFO, WAR_DATA, WAR_INIT, WAR_UNIT, WarResult, XiaKeInfo } from '../../../../src/proto/gen/types';
import type { GameServer } from '../../core/GameServer';
import type { Player } from '../../core/Player';
import type { PushFields } from '../../core/wire';
import { Effect, pairsOf, powerIn, sumOf, USUAL_CRITICAL } from '../../state/attributes';
import { formOf, skinModel } from '../../state/forms';
import { companyOf, passiveOf, qualityOf } from '../../state/heroes';
import type { Thing } from '../../state/items';
import { looksOf } from '../../state/role';
import { type Course, FightRounds, type Side, USUAL_COURSE } from './FightRounds';
import { asItStands, type Fighter, newFighter, renewed, statisticsOf, UnitKind } from './fighter';
import { commonSkills } from './fightSkills';

/** Between equals blows count for more from the beginning: such a fight takes some 40 s. */
export const DUEL_BLOWS = 2.5;
/** The divine weapon of roles that have come so far, and its skill. */
const RAIN_SWORD = { sid: 620001, level: 60, skill: 226001, pos: 8 };
const PET_PLACE = 9;
/** Heroes who bar the way on some stages, and are announced. */
const STRONG_ENEMIES: Readonly<Record<number, number>> = { 8004: 1000602 };

export type { Side };

const valueIn = (attributes: string, id: number) =>
  Number(
    attributes
      .split(',')
      .find((entry) => entry.startsWith(`${id}_`))
      ?.split('_')[1] ?? 0,
  );

/** The role's formation as it stands, or the heroes with these ids by slot. */
export function ownSide(player: Player, formation: readonly string[] = companyOf(player).formation): Side {
  const { heroes } = companyOf(player);
  const placed = formation
    .map((id, index) => ({ hero: heroes.find((one) => one.id === id), pos: index + 1 }))
    .filter((entry): entry is { hero: XiaKeInfo; pos: number } => entry.hero !== undefined);
  const fighters = placed.map(({ hero, pos }) => {
    const isRole = hero.sysId === player.heroId;
    const [skill = 210001, rage = 220001] = hero.skills;
    return newFighter(
      `a${hero.id}`,
      {
        sid: hero.sysId,
        type: isRole ? UnitKind.role : UnitKind.hero,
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

type PetOf = (player: Player) => { id: number; look: number; skill: number } | undefined;
const pets = new WeakMap<GameServer, PetOf>();

/** The pet that comes along into fights: how it looks, and what it does there. */
export function bringsPet(server: GameServer, petOf: PetOf): void {
  pets.set(server, petOf);
}

/** They strike as hard as the strongest hero. */
function aidesOf(player: Player, fighters: readonly Fighter[]): Fighter[] {
  const attack = Math.max(...fighters.map((one) => one.attack));
  const aide = (id: string, skill: number, unit: Partial<WAR_UNIT>) =>
    newFighter(id, { pinzi: 4, ...unit }, { attack, skill, rage: skill });
  const { sid, pos, skill, level } = RAIN_SWORD;
  const pet = pets.get(player.server)?.(player);
  return [
    ...(player.level >= level ? [aide('s1', skill, { sid, type: UnitKind.weapon, pos })] : []),
    ...(pet ? [aide('p1', pet.skill, { sid: pet.id, type: UnitKind.pet, pos: PET_PLACE, model: pet.look })] : []),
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

/**
 * That of the middle ones, as they were born: neither a single fast hero nor what he wears and has learnt hastens whom
 * he meets.
 */
function usualSpeed(server: GameServer, fighters: readonly Fighter[]): number {
  const speeds = fighters
    .map(({ unit, form = unit.sid, speed }) => Number(server.row('xiake', form)?.sudu ?? speed))
    .sort((a, b) => a - b);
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
    return newFighter(
      `d${index + 1}`,
      // The same people are stronger later on the road.
      { sid, type: UnitKind.npc, pos: index + 1, pinzi: quality, lv: Number(row?.dj) },
      {
        hpMax: average(({ hpMax }) => hpMax) * strength,
        attack: average(({ attack }) => attack) * strength,
        defence: average(({ defence }) => defence) * strength,
        speed: Math.round(usualSpeed(server, others) * (0.8 + (sid % 5) * 0.1)),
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
  const skills = commonSkills(server);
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
    return newFighter(
      `h${index + 1}`,
      { sid, type: UnitKind.hero, pos: index + 1, pinzi: Number(row?.pinzhi ?? 2), lv: info.lv ?? 1 },
      {
        hpMax: average(({ hpMax }) => hpMax),
        attack: average(({ attack }) => attack),
        defence: average(({ defence }) => defence),
        speed: Math.round(usualSpeed(server, others) * (0.85 + (sid % 4) * 0.1)),
        effects: sumOf([[Effect.critical, USUAL_CRITICAL]], passiveOf(server, sid, level)),
        skill: skillIn(row?.pugongjn) || 210001,
        rage: skillIn(row?.nuqijn) || 220001,
      },
    );
  });
  return { fighters, info: headInfo({ zl: String(sidePower({ fighters })), ...info }) };
}

/** The same people, ready for another fight: rested, or with the wounds of the last one. */
export function again({ fighters, info, aides }: Side, prefix: string, isRested: boolean): Side {
  const renew = (one: Fighter) => renewed(one, prefix + one.id, isRested);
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
  readonly course?: Course;
}

/** Fights a battle out and gives the record that the client plays. */
export function fight(
  player: Player,
  own: Side,
  enemy: Side,
  { warType, stage, rewards, map = 0, force, course }: FightRules,
): { record: PushFields<1801>; won: boolean } {
  const { won, best, ...played } = fightOut(player.server, own, enemy, force, course);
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

/** Both sides keep their wounds. Blows count more with each turn, and `force` times at least. */
export function fightOut(server: GameServer, left: Side, right: Side, force = 1, course = USUAL_COURSE) {
  const rounds = new FightRounds(server, left, right, force, course);
  const [own, enemies] = [left.fighters, right.fighters];
  const initdata: WAR_INIT = {
    attack: [...own, ...(left.aides ?? [])].map(asItStands),
    defense: [...enemies, ...(right.aides ?? [])].map(asItStands),
    guideId: 0,
    atkInfo: left.info,
    defInfo: right.info,
    fightOrder: rounds.order.map(({ id }) => id),
    atkFirst: rounds.order[0]?.side === 1,
    roleSkills: [],
  };
  const attackdata = rounds.play();
  const won = rounds.standing(-1).length === 0;
  const best = [...(won ? own : enemies)].sort((a, b) => b.damage + b.healed - a.damage - a.healed)[0];
  const tongjiInfo = { gInfo: { att: own.map(statisticsOf), def: enemies.map(statisticsOf) } };
  return { initdata, attackdata, tongjiInfo, won, best };
}
