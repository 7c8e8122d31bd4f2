import { say } from '../../core/data/registry/prompts';
import { TableMng } from '../../core/data/TableMng';
import { Unanswered } from '../../core/net/Unanswered';
import { Lang } from '../../core/text/Lang';
import type { GongFaItem, XiaKeInfo } from '../../proto';
import { isRole, isTarvo } from '../heroes/heroKinds';
import { PBxiake } from '../heroes/PBxiake';
import { ItemCreateHelp } from '../ItemCreateHelp';
import { familyOf, getLeix, getLevel, getNextId, gongfaSort } from './manualRows';
import { PBgongfa } from './PBgongfa';

// Who may wear what, and where. A hero wears one manual of each type.

const NONE = -1;
/** The row of the slot table for the role and the protagonist. */
const LEADERS = 11;

const all = (): GongFaItem[] => [...PBgongfa.gongfaDict.values()];
const isWorn = ({ xiakeUid }: GongFaItem): boolean => xiakeUid !== '';
const slots = () => TableMng.getTB('gongfak');

// ---- slots ----

export function getMaxKongNum(): number {
  return Math.max(0, ...slots().aIds.map((row) => slots().v_n(row, 'kongsl')));
}

/** Heroes of a lower quality have no slots. */
export function getMinPinzNum(): number {
  return slots().aIds.length === 0 ? NONE : Math.min(...slots().aIds.map(Number));
}

/** How many slots the hero's quality gives. */
export function slotCountOf({ quality }: XiaKeInfo): number {
  return slots().has(quality) ? slots().v_n(quality, 'kongsl') : 0;
}

export const slotsOf = (hero: XiaKeInfo): number[] =>
  Array.from({ length: slotCountOf(hero) }, (_, index) => index + 1);

/** The talent that opens a slot: negative while the hero has less, -1 when there is no such slot. */
export function isOpenKong(hero: XiaKeInfo | undefined, slot: number): number {
  if (!hero || hero.quality < getMinPinzNum()) return NONE;
  const row = isRole(hero) || isTarvo(hero) ? LEADERS : hero.quality;
  if (!slots().has(row)) return NONE;
  const need = Number(slots().v_s(row, 'tianfjs').split(',')[slot - 1]?.split('_')[1]);
  if (Number.isNaN(need)) return NONE;
  return hero.tianfu >= need ? need : -need;
}

/** The first open slot in which the hero wears nothing, or -1. */
export function autoCaluPos(hero: XiaKeInfo, worn = getGenDressList(hero)): number {
  const isFree = (slot: number) => isOpenKong(hero, slot) > 0 && !worn.some(({ pos }) => pos === slot);
  return slotsOf(hero).find(isFree) ?? NONE;
}

// ---- worn and unworn manuals ----

export function getGenDressList(hero: XiaKeInfo | undefined): GongFaItem[] {
  return hero ? all().filter(({ xiakeUid }) => xiakeUid === hero.id) : [];
}

export function getGenDressIndex(hero: XiaKeInfo | undefined, slot: number): GongFaItem | undefined {
  return getGenDressList(hero).find(({ pos }) => pos === slot);
}

export function getGenYetTypeList(hero: XiaKeInfo): number[] {
  return [...new Set(getGenDressList(hero).map(({ id }) => getLeix(id)))];
}

export function isJudgeDress(hero: XiaKeInfo, { id }: GongFaItem): boolean {
  return !getGenYetTypeList(hero).includes(getLeix(id));
}

export function getCanDressList(hero: XiaKeInfo): GongFaItem[] {
  const types = getGenYetTypeList(hero);
  return all().filter((manual) => !isWorn(manual) && !types.includes(getLeix(manual.id)));
}

export function getNoDressList(): GongFaItem[] {
  return all()
    .filter((manual) => !isWorn(manual))
    .sort(gongfaSort);
}

/** How many unworn manuals of exactly this row there are. */
export function getCanCostNum(row: number): number {
  return all().filter((manual) => manual.id === row && !isWorn(manual)).length;
}

/** The highest level of a manual that the player owns, as its row; 0 for none. */
export function getMaxLvTBId(row: number): number {
  const owned = all().filter(({ id }) => familyOf(id) === familyOf(row));
  return owned.reduce((best, { id }) => (best === 0 || getLevel(id) > getLevel(best) ? id : best), 0);
}

// ---- wearing and raising ----

/** What the hero wears when all has come that was asked for. */
function wornSoon(hero: XiaKeInfo): GongFaItem[] {
  const xiakeUid = hero.id;
  const places = slotsOf(hero).map((pos) => ({ pos, xiakeUid }));
  return all().flatMap((manual) => {
    const place = places.find((one) => Unanswered.has(1421, { unitId: manual.unitId, ...one }));
    if (place) return { ...manual, ...place };
    return manual.xiakeUid === xiakeUid ? manual : [];
  });
}

function slotFor(hero: XiaKeInfo, manual: GongFaItem): number | string {
  const worn = wornSoon(hero);
  const rival = worn.find(({ id }) => getLeix(id) === getLeix(manual.id));
  if (rival) return rival.pos > 0 ? rival.pos : 'yetDressType';
  const free = autoCaluPos(hero, worn);
  return free > 0 ? free : 'noKongDress';
}

/** Wears a manual in the place of the one of its type, else in a free slot; or says why that can't be. */
export function askDressGf(hero: XiaKeInfo, manual: GongFaItem): void {
  const slot = isWorn(manual) ? 'yetDressGf' : slotFor(hero, manual);
  if (typeof slot === 'number') PBgongfa.askDress(manual.unitId, slot, hero.id);
  else say(Lang.v('xiake', slot));
}

/** Whether a manual of a hero in the formation can be raised now. */
export function isCanUpLevel(manual: GongFaItem): boolean {
  const hero = PBxiake.allGenDict.get(manual.xiakeUid);
  const next = getNextId(manual.id);
  if (!hero || !PBxiake.isInZhen(hero.sysId) || next === NONE) return false;
  const costs = ItemCreateHelp.itemsIn(TableMng.v_s('xkgongfa', next, 'hec'));
  return costs.every(({ id, num }) => getCanCostNum(id) >= num);
}

/** No manual is offered for a change by itself. */
export function isCanChange(_manual: GongFaItem): boolean {
  return false;
}
