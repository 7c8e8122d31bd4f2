import { ConstHelp } from '../../../../core/data/ConstHelp';
import { TableMng } from '../../../../core/data/TableMng';
import { textsOf } from '../../../../core/text/textsOf';
import { AttrId } from '../../../../defs/GameEnum';
import type { Item, NeiGongRoom, XiaKeInfo } from '../../../../proto';
import { CommonHelp } from '../../../../state/CommonHelp';
import { getXiaKeInitIdBySysId } from '../../../../state/heroes/heroKinds';
import { PBxiake } from '../../../../state/heroes/PBxiake';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../../../ui/widgets/GoodsInfoHelp';
import { type Tier, tierAfter, tiersOf } from '../alchemy/pillFacts';
import { PBliangong } from './PBliangong';

const WHOLE = 10_000;
/** Row of table `const`. */
const PILLS_A_DAY = 1040;

const rooms = () => TableMng.getTB('skillroom');
const roomLevels = () => TableMng.getTB('roomlv');
const years = () => TableMng.getTB('yearslv');

export const practiceText = textsOf('xiulian');

/** How many pills of a kind a hero may have in a day. */
export const pillsADay = (): number => ConstHelp.getConstNumber(PILLS_A_DAY);

/** Parts of 10000 as a percentage. */
export const getNumWfb = (value: number): string =>
  value > 0 && value < WHOLE ? `${(value / 100).toFixed(2)}%` : '100%';

// ---- rooms ----

export const allRooms = (): number[] => rooms().aIds.map(Number);
export const roomName = (room: number): string => rooms().v_s(room, 'name');
export const roomLevel = (room: number): number => PBliangong.getRoomInfo(room)?.lv ?? 1;
export const roomBonus = (room: number): string => practiceText('lb_1', roomLevels().v_s(roomLevel(room), 'upsp'));

const parseCost = (text: string): Item | undefined => (text ? ItemCreateHelp.createItemByString(text) : undefined);

export const getRoomLockRes = (room: number): Item | undefined => parseCost(rooms().v_s(room, 'open'));

/** What the next level of a room costs; nothing at the top. */
export function getRoomLvRes(room: number): Item | undefined {
  const next = roomLevel(room) + 1;
  return roomLevels().has(next) ? parseCost(roomLevels().v_s(next, 'up')) : undefined;
}

export const getRoomAllLockStatus = (): boolean => allRooms().every((room) => PBliangong.getRoomInfo(room));

// ---- heroes ----

export const heroOf = (room: NeiGongRoom | undefined): XiaKeInfo | undefined =>
  room?.xiakeId ? PBxiake.allGenDict.get(room.xiakeId) : undefined;

/** Somebody isn't practising. */
export const getXiaKeKongStatus = (): boolean =>
  [...PBxiake.allGenDict.keys()].some((hero) => PBliangong.getXiaKeRoomId(hero) === 0);

/** All heroes: those of the room first, then those of other rooms, then the strongest. */
export function getXiaKeList(room: number): XiaKeInfo[] {
  const rank = ({ id }: XiaKeInfo) => {
    const own = PBliangong.getXiaKeRoomId(id);
    return own === room ? Number.POSITIVE_INFINITY : own;
  };
  const ranked = [...PBxiake.allGenDict.values()].map((hero) => ({ hero, rank: rank(hero) }));
  ranked.sort((a, b) => {
    if (a.rank !== b.rank) return b.rank - a.rank;
    return Number(b.hero.zhanli) - Number(a.hero.zhanli) || a.hero.sysId - b.hero.sysId;
  });
  return ranked.map(({ hero }) => hero);
}

// ---- years ----

const getYearsLvMax = (): number => Number(years().aIds.at(-1));

interface YearsStep {
  /** The next year, or the last one at the top. */
  readonly year: number;
  readonly need: number;
  readonly isTop: boolean;
  /** It comes only with a breakthrough. */
  readonly isBarrier: boolean;
}

export function nextYear({ neigongLv }: Pick<NeiGongRoom, 'neigongLv'>): YearsStep {
  const isTop = neigongLv >= getYearsLvMax();
  const year = isTop ? getYearsLvMax() : neigongLv + 1;
  return { year, need: years().v_n(year, 'power'), isTop, isBarrier: years().v_n(year, 'evolution') > 0 };
}

/** The hero of the room stands before a breakthrough. */
export function canBreakThrough(room: NeiGongRoom): boolean {
  const { need, isTop, isBarrier } = nextYear(room);
  return Boolean(room.xiakeId) && !isTop && isBarrier && room.neili >= need;
}

export interface YearSkill {
  readonly year: number;
  readonly skillId: number;
}

/** Who awakens keeps the skills that his years bring. */
export const getXiaKeAttrList = (kind: number): YearSkill[] =>
  TableMng.v_s('yearskill', getXiaKeInitIdBySysId(kind), 'skill')
    .split(',')
    .filter(Boolean)
    .map((entry) => {
      const [year = 0, skillId = 0] = entry.split('_').map(Number);
      return { year, skillId };
    });

// ---- pills ----

export enum PillUse {
  practice = 0,
  breakthrough = 1,
}

interface PillAttribute {
  readonly name: string;
  readonly num: number;
  readonly unit: string;
}

export interface LianGongDanYaoVo {
  readonly itemId: number;
  readonly item: Item;
  readonly itemPz: number;
  readonly expNum: number;
  /** How many a hero may take; 0 is any number. */
  readonly maxNum: number;
  readonly isDaily: boolean;
  readonly isAtLimit: boolean;
  readonly attr: PillAttribute | undefined;
  readonly tiers: readonly Tier[];
  readonly neili: number;
  /** The first and the last year in which it may be taken. */
  readonly years: readonly [first: number, last: number] | undefined;
  /** The hero's years are outside of them. */
  readonly isOutOfYears: boolean;
  readonly addRate: number;
  readonly rest: number;
  readonly rank: number;
}

function attributeOf(pill: number): PillAttribute | undefined {
  const [id = 0, num = 0] = TableMng.v_s('drugbranch', pill, 'Basics').split('_').map(Number);
  if (id === 0) return undefined;
  const unit = TableMng.v_n('attrdefine', id, 'sjlx') === 100 ? '%' : '';
  return { name: TableMng.v_s('attrdefine', id, 'name'), num, unit };
}

/** Pills of the same kind share the limit of a day. */
function isDayFull(pill: number, taken: ReadonlyMap<number, number>): boolean {
  const row = TableMng.getTB('drugbranch');
  if (row.v_n(pill, 'dailyLimit') === 0) return false;
  const sameKind = [...taken].filter(([other]) => row.v_n(other, 'number') === row.v_n(pill, 'number'));
  return sameKind.reduce((sum, [, count]) => sum + count, 0) >= pillsADay();
}

/** A pill for the hero of a room; `taken` counts those that he has had. */
export function getDanYao(itemId: number, room: number, taken: ReadonlyMap<number, number>): LianGongDanYaoVo {
  const row = TableMng.getTB('drugbranch');
  const year = PBliangong.getRoomInfo(room)?.neigongLv ?? 0;
  const [first, last] = row.v_s(itemId, 'stage').split('_').map(Number);
  const range = first !== undefined && last !== undefined ? ([first, last] as const) : undefined;
  const maxNum = row.v_n(itemId, 'limit');
  const expNum = taken.get(itemId) ?? 0;
  const num = CommonHelp.getItemOrPropNum(AttrId.Tool, itemId);
  const tiers = tiersOf(itemId);
  return {
    itemId,
    item: ItemCreateHelp.createItem(AttrId.Tool, itemId, num),
    itemPz: GoodsInfoHelp.getNIQInfo(itemId, AttrId.Tool).quality,
    expNum,
    maxNum,
    isDaily: row.v_n(itemId, 'dailyLimit') > 0,
    isAtLimit: (maxNum > 0 && expNum >= maxNum) || isDayFull(itemId, taken),
    attr: attributeOf(itemId),
    // A single tier changes nothing.
    tiers: tiers.length > 1 ? tiers : [],
    neili: row.v_n(itemId, 'getPower'),
    years: range,
    isOutOfYears: range !== undefined && (year < range[0] || year > range[1]),
    addRate: row.v_n(itemId, 'addRate'),
    rest: row.v_n(itemId, 'time'),
    rank: row.v_n(itemId, 'line'),
  };
}

export function getDanYaoList(room: number, use: PillUse, taken: ReadonlyMap<number, number>): LianGongDanYaoVo[] {
  const row = TableMng.getTB('drugbranch');
  const ids = row.aIds.map(Number).filter((id) => row.v_n(id, 'show') === use);
  return ids.map((id) => getDanYao(id, room, taken));
}

/** The pills that the hero can take now, the best first. Those for a breakthrough stay when he has had his share. */
export const usablePills = (room: number, use: PillUse): LianGongDanYaoVo[] =>
  getDanYaoList(room, use, PBliangong.danYaoList)
    .filter(({ item, isOutOfYears }) => item.num > 0 && !isOutOfYears)
    .filter(({ isAtLimit }) => use === PillUse.breakthrough || !isAtLimit)
    .sort((a, b) => Number(a.isAtLimit) - Number(b.isAtLimit) || b.itemPz - a.itemPz || b.itemId - a.itemId);

/** How well the next pill works, in percent. */
export const effectOf = ({ tiers, expNum }: LianGongDanYaoVo): number =>
  (tiers[tierAfter(tiers, expNum)] ?? tiers.at(-1))?.percent ?? 100;

/** The inner power that all pills taken so far have brought. */
export function totalPower({ tiers, expNum, neili }: LianGongDanYaoVo): number {
  if (tiers.length === 0) return neili * expNum;
  return tiers.reduce((sum, { until, percent }, index) => {
    const from = tiers[index - 1]?.until ?? 0;
    const end = index === tiers.length - 1 ? expNum : Math.min(expNum, until);
    return sum + (Math.max(0, end - from) * neili * percent) / 100;
  }, 0);
}
