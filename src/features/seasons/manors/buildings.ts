import { ConstHelp } from '../../../core/data/ConstHelp';
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import type { FieldOf } from '../../../defs/Tables';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { PBsaiji } from '../../../state/season/PBsaiji';
import { PBsaijibuild } from './PBsaijibuild';

const ROLE_LEVEL = 0;
const MOST_AT_ONCE = 10;
/** Rows of table `const` with the season's points, by season. */
const POINTS = { things: [0, 1072, 1118], ingots: [0, 1073, 1119] } as const;

type Column = FieldOf<'jiansheshengji'>;

const types = () => TableMng.getTB('jiansheleixing');
const levels = () => TableMng.getTB('jiansheshengji');
const isSecond = () => PBrole.getSaiJi() === 2;

/** The kinds of buildings; in the second season the list ends before the first that it doesn't know. */
export function buildingTypes(): number[] {
  const ids = types().aIds.map(Number);
  const end = isSecond() ? ids.findIndex((id) => types().v_n(id, 'S2buxians') > 0) : -1;
  return end < 0 ? ids : ids.slice(0, end);
}

export const typeName = (type: number): string => types().v_s(type, 'jianshemc');
export const pictureOf = (type: number): string => `res/saiji/build/${types().v_s(type, 'jianshetb')}.png`;

function rowOf(type: number, level: number): string | number | undefined {
  const rows = levels();
  return rows.aIds.find((id) => rows.v_n(id, 'jianshelx') === type && rows.v_n(id, 'jianshedj') === level);
}

/** How a building is unlocked further: by the role's level, or by another building of the city. */
function isUnlocked(condition: string): boolean {
  if (!condition) return true;
  const [kind = 0, least = 0] = condition.split('_').map(Number);
  const level = kind === ROLE_LEVEL ? PBrole.getLV() : (PBsaijibuild.getHouseInfo(kind)?.lv ?? -1);
  return level >= least;
}

/** One of the two ways to build: what it costs, brings and how far it leads. */
export interface Work {
  readonly cost: string;
  readonly rewards: string;
  readonly gain: number;
  readonly times: number;
}

export interface Building {
  readonly level: number;
  readonly exp: number;
  /** What the next level takes. */
  readonly needed: number;
  readonly isFull: boolean;
  /** Why the next level can't be built yet; empty when it can. */
  readonly lock: string;
  readonly words: string;
  readonly byThings: Work;
  readonly byIngots: Work;
}

/** A building of the open city, also one that nobody has begun. */
export function buildingOf(type: number): Building {
  const { lv: level = 0, exp = 0 } = PBsaijibuild.getHouseInfo(type) ?? {};
  const [own, next] = [rowOf(type, level) ?? 0, rowOf(type, level + 1)];
  const text = (first: Column, second: Column = first) => levels().v_s(own, isSecond() ? second : first);
  const isFull = next === undefined;
  const cost = text('jianshexh', 'S2jianshexh');
  const times = timesFor(cost);
  return {
    level,
    exp,
    isFull,
    needed: Number(text('jianshez', 'S2jianshez')),
    lock: isFull || isUnlocked(levels().v_s(next, 'qztj')) ? '' : levels().v_s(next, 'jsms'),
    words: text('jianshemc'),
    byThings: {
      cost,
      times,
      rewards: withPoints(text('jianshejl', 'S2jianshejl'), POINTS.things),
      gain: Number(text('jszjl')) * times,
    },
    byIngots: {
      cost: text('jiansheyb'),
      times: 1,
      rewards: withPoints(text('ybjianshejl1', 'S2ybjianshejl1'), POINTS.ingots),
      gain: Number(text('ybjszjl1')),
    },
  };
}

/** As often as the player can pay, up to ten times. */
function timesFor(cost: string): number {
  if (!cost) return 1;
  const often = CommonHelp.timesPayable(ItemCreateHelp.createItemByString(cost));
  return Math.min(MOST_AT_ONCE, Math.max(1, often));
}

/** While the season's main phase runs, building counts for its ranking. */
function withPoints(rewards: string, rows: readonly number[]): string {
  const { id, phase } = PBsaiji.season;
  const points = phase === 'main' ? ConstHelp.getConstString(rows[id] ?? 0) : '';
  return [rewards, points].filter(Boolean).join(',');
}

export interface Effect {
  readonly level: number;
  readonly text: string;
  readonly isReached: boolean;
}

export function effectsOf(type: number): Effect[] {
  const row = TableMng.getTB('jianshexiaoguo');
  const own = PBsaijibuild.getHouseInfo(type)?.lv ?? 0;
  const entries = row.v_s(type, 'jianshexg').split(',').filter(Boolean);
  return entries.map((entry) => {
    const [level = 0, value = 0] = entry.split('_').map(Number);
    return { level, text: GameUtil.format(row.v_s(type, 'xgms'), value), isReached: level <= own };
  });
}

/** The first that can be built further. */
export function firstToBuild(): number {
  const all = buildingTypes();
  const canGrow = (type: number) => {
    const { isFull, lock } = buildingOf(type);
    return !isFull && lock === '';
  };
  return all.find(canGrow) ?? all[0] ?? 0;
}
