import { ConstHelp } from '../../../core/data/ConstHelp';
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { AttrStrHelp } from '../../../core/text/AttrStrHelp';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import type { QualityType } from '../../../defs/GameEnum';
import type { Item, SbVo } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { ConsumeHelp } from '../../../ui/widgets/ConsumeHelp';
import { PosType, REFINE_SLOTS } from './ShenBingConst';

// What the tables say about divine weapons: their levels of four sorts, what those give and what they cost.

/** Rows of table `shenbincont`. */
const RULES = { refineCosts: 1, refineStar: 2, fusionStar: 3, fusionSeason: 7 };
/** Row of table `const`: temper levels for each level of the role. */
const TEMPER_FOR_LEVEL = 971;
const PERCENT = 100;
const HUNDREDTHS = 100;
const TEMPER_COLUMNS = {
  [PosType.LiQi]: 'qhsx',
  [PosType.BaoJia]: 'baojsx',
  [PosType.PeiShi]: 'shoussx',
  [PosType.BaoWu]: 'baowusx',
} as const;
const MOST_AT_ONCE = 10;

export const getLangStr = (key: string, ...values: readonly unknown[]): string =>
  GameUtil.format(Lang.v('shenbing', key), ...values);
export const getShenBingPos = (kind: number): PosType => TableMng.v_n('shenb', kind, 'zbbw');
export const getShenBingPosName = (kind: number): string => getLangStr(`pos_${getShenBingPos(kind)}`);

/** Fused to the end, a weapon takes a higher quality. */
export function getShenBingPz(kind: number, castLv = 0): number {
  return TableMng.v_n('shenb', kind, castLv < getRongZhuMaxLv(kind) ? 'zbpz' : 'sbrzpz');
}

// ---- attributes ----

export type Attributes = ReadonlyMap<number, number>;

export const getAttrInfo = (text: string): Attributes => AttrStrHelp.parseAttrStrToMap(text);

/** "攻击: 120" or "暴击: 5%"; with what is gained behind it. */
export function attributeText(id: number, value: number, gain = 0, colors = ['#45516b', '#0b8940']): string {
  const isPercent = TableMng.v_n('attrdefine', id, 'sjlx') === PERCENT;
  const show = (amount: number) =>
    isPercent ? `${Math.round(amount * HUNDREDTHS) / HUNDREDTHS}%` : GameUtil.numberShow(Math.ceil(amount));
  const part = (text: string, color = '') => `<font color='${color}'>${text}</font>`;
  const text = part(`${TableMng.v_s('attrdefine', id, 'name')}:&nbsp;${show(value)}`, colors[0]);
  return gain > 0 ? `${text}&nbsp;${part(`+${show(gain)}`, colors[1])}` : text;
}

/** All attributes of a level, with what the next one adds. */
export function attributesText(now: Attributes, next: Attributes = new Map(), colors?: string[]): string {
  const ids = new Set([...now.keys(), ...next.keys()]);
  const parts = [...ids].map((id) => {
    const value = now.get(id) ?? 0;
    return attributeText(id, value, (next.get(id) ?? value) - value, colors);
  });
  return parts.join('&nbsp;&nbsp;&nbsp;');
}

// ---- levels ----

/** A level of any sort: what it gives, and what it costs to reach it. */
export interface WeaponLevel {
  readonly lv: number;
  readonly attr: Attributes;
  /** The skill that comes with it. */
  readonly msg: string;
  readonly res: readonly Item[];
  /** The player can pay for it. */
  readonly resStatus: boolean;
}

const levelOf = (lv: number, attr: string, skill: number, cost: string): WeaponLevel => {
  const res = ItemCreateHelp.itemsIn(cost);
  const msg = skill ? TableMng.v_s('skillsys', skill, 'des') : '';
  return { lv, attr: getAttrInfo(attr), msg, res, resStatus: ConsumeHelp.getItemListNowStatus(res) };
};

// Temper levels are the same for all weapons of a quality and position.

function temperRows(kind: number): string[] {
  const quality = getShenBingPz(kind);
  return TableMng.getTB('shenbincul').aIds.filter((id) => TableMng.v_n('shenbincul', id, 'pinz') === quality);
}

const highest = (levels: readonly number[]): number => Math.max(0, ...levels);

export const getCuiLianLvMax = (kind: number): number =>
  highest(temperRows(kind).map((id) => TableMng.v_n('shenbincul', id, 'lv')));

export function getCuiLianLvModel(kind: number, lv: number): WeaponLevel | undefined {
  const row = temperRows(kind).find((id) => TableMng.v_n('shenbincul', id, 'lv') === lv);
  if (row === undefined) return undefined;
  const attributes = TableMng.v_s('shenbincul', row, TEMPER_COLUMNS[getShenBingPos(kind)]);
  return levelOf(lv, attributes, 0, TableMng.v_s('shenbincul', row, 'qhxh'));
}

/** No weapon is tempered further than the role's level allows. */
export const temperCap = (): number => ConstHelp.getConstNumber(TEMPER_FOR_LEVEL) * PBrole.getLV();

export enum PlanType {
  several = 0,
  /** The single step serves. */
  one = 1,
  capped = 2,
}

export interface TemperPlan {
  readonly lv: number;
  readonly res: readonly Item[];
  readonly resStatus: boolean;
  readonly type: PlanType;
}

/** How many levels the player can pay for at once. */
export function getCuiLianLvUpShi(kind: number, level: number): TemperPlan {
  const last = Math.min(level + MOST_AT_ONCE, getCuiLianLvMax(kind));
  const cap = temperCap();
  const sum: Item[] = [];
  let best: { lv: number; res: Item[] } | undefined;
  for (let lv = level + 1; lv <= last; lv++) {
    ItemCreateHelp.overlayItemNums(sum, getCuiLianLvModel(kind, lv)?.res ?? []);
    if (lv <= cap && ConsumeHelp.getItemListNowStatus(sum)) best = { lv, res: sum.map((item) => ({ ...item })) };
  }
  if (best && best.lv > level + 1) return { ...best, resStatus: true, type: PlanType.several };
  const type = best ? PlanType.one : level >= cap ? PlanType.capped : PlanType.several;
  return { lv: last, res: sum, resStatus: type !== PlanType.several, type };
}

// Stars and fusion levels belong to each kind.

export function getTuPoLVList(kind: number): WeaponLevel[] {
  const table = TableMng.getTB('shenbtp');
  const rows = table.aIds.filter((id) => table.v_n(id, 'shenbid') === kind);
  return rows.map((id) => levelOf(table.v_n(id, 'tupdj'), '', table.v_n(id, 'qdjineng'), table.v_s(id, 'tupxh')));
}

export const getTuPoMaxStar = (kind: number): number => highest(getTuPoLVList(kind).map(({ lv }) => lv));

export function getRongZhuList(kind: number): WeaponLevel[] {
  const table = TableMng.getTB('shenbrz');
  const rows = table.aIds.filter((id) => table.v_n(id, 'shenbid') === kind);
  return rows.map((id) =>
    levelOf(table.v_n(id, 'level'), table.v_s(id, 'attr'), table.v_n(id, 'qdjineng'), table.v_s(id, 'cost')),
  );
}

export function getRongZhuMaxLv(kind: number): number {
  const table = TableMng.getTB('shenbrz');
  return highest(table.aIds.filter((id) => table.v_n(id, 'shenbid') === kind).map((id) => table.v_n(id, 'level')));
}

/** What a fusion level gives; before the first one the kind has attributes of its own. */
export const fusionAttributes = (kind: number, castLv: number): Attributes =>
  getRongZhuList(kind).find(({ lv }) => lv === castLv)?.attr ?? getAttrInfo(TableMng.v_s('shenb', kind, 'rongzhushux'));

export const getRongZhuOpenStatus = (kind: number): boolean => TableMng.v_n('shenb', kind, 'rongzhu') === 1;
export const getRongZhuOpenStar = (): number => TableMng.v_n('shenbincont', RULES.fusionStar, 'args');

export enum FusionGate {
  hidden = 0,
  locked = 1,
  open = 2,
}

/** Fusion comes with the end of a season. */
export function getRongZhuStatusObj(): { type: FusionGate; str: string } {
  const season = TableMng.v_n('shenbincont', RULES.fusionSeason, 'args');
  const now = PBrole.rBInfo?.seasonInfo;
  const str = GameUtil.format(getLangStr('tip_17'), `${season}.2`);
  if (!now || now.seasonId < season) return { type: FusionGate.hidden, str };
  const isRunning = now.seasonId === season && Number(now.endTime) > ServerTime.GetServerTimeSec();
  return isRunning ? { type: FusionGate.locked, str } : { type: FusionGate.open, str: '' };
}

// ---- refining ----

export const getXiLianOpenStar = (): number => TableMng.v_n('shenbincont', RULES.refineStar, 'args');

/** Every lock has its price. */
export function getXiLianResInfo(locks: number): Pick<WeaponLevel, 'res' | 'resStatus'> {
  const res = ItemCreateHelp.itemsIn(TableMng.v_s('shenbincont', RULES.refineCosts, 'args').split('|')[locks] ?? '');
  return { res, resStatus: res.length > 0 && ConsumeHelp.getItemListNowStatus(res) };
}

export const getXiLianAttrPz = (id: number): number => TableMng.v_n('shenbinxl', id, 'quality');
export const getXiLianAttrMsg = (id: number): string => TableMng.v_s('shenbinxl', id, 'ms');
export const getXiLianSkillId = (id: number): number => TableMng.v_n('shenbinxl', id, 'skill');
/** Some attributes only come on weapons of one position. */
export const getXiLianSkillBelong = (id: number): number => TableMng.v_n('shenbinxl', id, 'belong');

export function getXiLianAttrMsgToTip(id: number): string {
  const skill = getXiLianSkillId(id);
  return skill ? TableMng.v_s('skillsys', skill, 'des') : getXiLianAttrMsg(id);
}

/** One entry for each slot, 0 for an empty one. */
export const getXiLianPosIdList = (ids: readonly number[]): number[] =>
  Array.from({ length: REFINE_SLOTS }, (_, slot) => Math.max(0, ids[slot] ?? 0));

export const getXiLianAttrPzNum = (ids: readonly number[], quality: QualityType): number =>
  ids.filter((id) => id > 0 && getXiLianAttrPz(id) === quality).length;

/** What a slot says: its attribute in the colour of its quality, or why it is empty. */
export function slotText(
  id: number,
  slot: number,
  stars: number,
  describe = getXiLianAttrMsgToTip,
): { text: string; quality: number } {
  const isOpen = stars >= slot;
  const opens = (key: string) => GameUtil.format(getLangStr(key), slot);
  if (id === 0) return { text: isOpen ? getLangStr('xl_no') : opens('xl_star'), quality: 0 };
  const text = describe(id);
  return isOpen ? { text, quality: getXiLianAttrPz(id) } : { text: text + opens('lb_lock_star'), quality: 0 };
}

export const nameOf = ({ sysId }: Pick<SbVo, 'sysId'>): string => TableMng.v_s('shenb', sysId, 'mz');
