/*
 * Answers what heroes and manuals the duel offers and which are in use, by joining the id lists of
 * table `peak_cont` with the state that `PBduijue` holds. Nothing is stored here: each question
 * reads that state anew, and changes leave as requests through `PBduijue`. `groupWearer` binds
 * these functions to one group, so that cells and tips can work without knowing about groups.
 * Groups and slots count from 1, and a slot whose manual id is 0 is empty.
 */
import { provide, use } from '../../../core/data/registry/helpers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { Unanswered } from '../../../core/net/Unanswered';
import { Lang } from '../../../core/text/Lang';
import { textsOf } from '../../../core/text/textsOf';
import { bands } from '../../../kits/people/Bands';
import { create, type GongFaItem, type PeakGongFa, type XiaKeInfo } from '../../../proto';
import { getLeix, getPinz } from '../../../state/manuals/manualRows';
import { PBduijue } from './PBduijue';
import { hasReward } from './tiers';

/**
 * Slots start at 1, so this can't be mistaken for one.
 */
const NONE = -1;
/** Rows of table `peak_cont`. */
export const Peak = { manuals: 1, heroes: 2, places: 5, givesUp: 8, matches: 9 } as const;
export const SLOTS = 6;
export const GROUPS = 6;
export const GROUP_SLOTS = 8;

export const text = textsOf('duijue');
export const peakNumber = (row: number): number => TableMng.v_n('peak_cont', row, 'args');
/**
 * The cell holds ids parted by commas: "3,7" gives [3, 7].
 */
const peakList = (row: number): number[] => TableMng.v_s('peak_cont', row, 'args').split(',').map(Number);

/**
 * A group that `PBduijue` doesn't know reads as one with nothing in it.
 */
const listOf = (group: number): readonly PeakGongFa[] => PBduijue.gongFaGroupDict.get(group)?.gongFaList ?? [];
const wornIn = (group: number): PeakGongFa[] => listOf(group).filter(({ gongFaId }) => gongFaId > 0);

/** What the group wears when all has come that was asked for. */
function wornSoon(id: number): PeakGongFa[] {
  const places = Array.from({ length: GROUP_SLOTS }, (_, index) => index + 1);
  // Requests can only be looked up by their exact content, so each manual is paired with each slot
  // and tested. What is worn stands before what is asked for in the result, and a search from the
  // front finds it first.
  const asked = peakList(Peak.manuals).flatMap((gongFaId) => places.map((num) => ({ num, gongFaId })));
  return [...wornIn(id), ...asked.filter((place) => Unanswered.has(4554, { id, ...place }))];
}

/** The heroes and manuals of the peak duel, and who wears what. */
export class DuijueHelp {
  // ---- heroes ----

  static createXiakeInfo(this: void, hero: number): XiaKeInfo {
    // `this: void` here and below lets the function be handed to `map` or `sort` without its
    // class. The hero's table id serves as his `id` too, as text.
    return create('XiaKeInfo', {
      id: String(hero),
      sysId: hero,
      quality: TableMng.v_n('battleinside', hero, 'quality'),
      lv: TableMng.v_n('battleinside', hero, 'lvl'),
    });
  }

  /**
   * By quality, then by level, both falling.
   */
  static genSort(this: void, a: XiaKeInfo, b: XiaKeInfo): number {
    return b.quality - a.quality || b.lv - a.lv;
  }

  /** Who is placed comes first. */
  static getGenListSorted(): XiaKeInfo[] {
    // 0 for a placed hero and 1 for a free one, so that rising order puts the placed ones first.
    const isFree = ({ sysId }: XiaKeInfo) => Number(PBduijue.slotOf(sysId) === 0);
    const heroes = peakList(Peak.heroes).map(DuijueHelp.createXiakeInfo);
    return heroes.sort((a, b) => isFree(a) - isFree(b) || DuijueHelp.genSort(a, b));
  }

  /**
   * Places that hold 0 are empty and don't count.
   */
  static placedCount(): number {
    return [...PBduijue.xiakeZhenDict.values()].filter((hero) => hero > 0).length;
  }

  // ---- manuals in groups ----

  static createGongfa(this: void, id: number): GongFaItem {
    // Made from the table id alone: 12 gets the `unitId` "12000".
    return create('GongFaItem', { id, unitId: String(id * 1000), pos: 0, xiakeUid: '' });
  }

  /** Manuals that the group doesn't wear, the best first. */
  static getNoDressList(group: number): GongFaItem[] {
    return peakList(Peak.manuals)
      .filter((id) => !DuijueHelp.isDressGf(group, id))
      .sort((a, b) => getPinz(b) - getPinz(a))
      .map(DuijueHelp.createGongfa);
  }

  /** The lowest slot that nothing is worn in, or -1. */
  static autoCaluPos(worn: readonly PeakGongFa[]): number {
    // A slot listed with manual id 0 is free as well as one not listed: with 1, 2 and 4 worn, the
    // answer is 3.
    for (let num = 1; num <= GROUP_SLOTS; num++) {
      if (!worn.some((slot) => slot.num === num && slot.gongFaId > 0)) return num;
    }
    return NONE;
  }

  /** Wears a manual in the place of the one of its type, else in the first free slot. */
  static askDressGf(group: number, manual: number): void {
    // Until the group is known nothing can be said about its slots, so nothing is asked for.
    if (!PBduijue.gongFaGroupDict.has(group)) return;
    // Counts unanswered requests too. Otherwise two quick presses on manuals of different types
    // would both get the same free slot, and the second would push out the first.
    const worn = wornSoon(group);
    const rival = worn.find(({ gongFaId }) => getLeix(gongFaId) === getLeix(manual));
    // The rival's slot goes first, so a full group can still change a manual for another of its
    // type. Only a new type needs a free slot, and without one the player is told so.
    const num = rival?.num ?? DuijueHelp.autoCaluPos(worn);
    if (num === NONE) say(Lang.v('xiake', 'noKongDress'));
    else PBduijue.askDress(group, num, manual);
  }

  static getGenDressIndex(group: number, num: number): GongFaItem | null {
    const worn = wornIn(group).find((slot) => slot.num === num);
    return worn ? DuijueHelp.createGongfa(worn.gongFaId) : null;
  }

  static getGenDressPos(group: number, manual: number): number {
    return wornIn(group).find(({ gongFaId }) => gongFaId === manual)?.num ?? NONE;
  }

  static isDressGf(group: number, manual: number): boolean {
    return DuijueHelp.getGenDressPos(group, manual) !== NONE;
  }

  static getGroupName(group: number): string {
    // `||` rather than `??`, so an empty name also falls back to the default with the group's
    // number.
    return PBduijue.gongFaGroupDict.get(group)?.name || `${text('gongfazu')}${group}`;
  }

  static getGenYetTypeList(group: number): number[] {
    return wornIn(group).map(({ gongFaId }) => getLeix(gongFaId));
  }

  // ---- season ----

  static getRankReward(place: number): string {
    const rows = TableMng.getTB('peak_rankreward');
    const row = bands(rows.aIds.map((id) => [Number(id), rows.v_s(id, 'rank')])).rowOf(place);
    // A place that no band covers brings nothing, shown as empty text.
    return row === undefined ? '' : rows.v_s(row, 'pmjl');
  }

  static isRewardRed(): boolean {
    return hasReward(PBduijue);
  }
}

/** A group of manuals as somebody who wears them. */
export const groupWearer = (group: number) => ({
  worn: (slot: number) => DuijueHelp.getGenDressIndex(group, slot),
  wornTypes: () => DuijueHelp.getGenYetTypeList(group),
  free: () => DuijueHelp.getNoDressList(group),
  // Goes into the very slot given, whatever the type; `wear` below chooses the slot itself.
  dress: ({ id }: GongFaItem, slot: number) => PBduijue.askDress(group, slot, id),
  wear: ({ id }: GongFaItem) => DuijueHelp.askDressGf(group, id),
  // Needs a manual that the group wears, as the slot is looked up by its id and would be -1
  // otherwise.
  takeOff: ({ id }: GongFaItem) => PBduijue.askOffDress(group, DuijueHelp.getGenDressPos(group, id)),
  tell: (manual: GongFaItem) => use('DuijueGongfaTip')?.create(group, manual),
});

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    DuijueHelp: typeof DuijueHelp;
  }
}
provide('DuijueHelp', DuijueHelp);
