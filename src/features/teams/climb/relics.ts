import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { HtmlText } from '../../../core/text/HtmlText';
import { rangeOf } from '../../../kits/people/Bands';
import type { BraveJewelPosInfo, Item } from '../../../proto';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { PByongchuang } from './PByongchuang';

/** States of a slot for relics. */
export enum RelicSlot {
  locked = 0,
  /** The player can pay for it now. */
  affordable = 1,
  free = 2,
  filled = 3,
}

export interface Take {
  readonly mode: 'place' | 'raise' | 'replace';
  readonly slot: number;
}

const table = () => TableMng.getTB('cangpin');
const isSame = (one: number, other: number): boolean =>
  one > 0 && other > 0 && table().v_n(one, 'fuid') === table().v_n(other, 'fuid');

/** The relic one level higher; 0 when there is none. */
export function nextRelic(relic: number): number {
  if (relic <= 0) return 0;
  const rows = table();
  const level = rows.v_n(relic, 'lv') + 1;
  return Number(rows.aIds.find((id) => isSame(Number(id), relic) && rows.v_n(id, 'lv') === level) ?? 0);
}

/**
 * Where a relic goes: the last slot it can raise, the first free one, or the one that the player gives up; null while
 * he must choose.
 */
export function takeOf(grid: readonly BraveJewelPosInfo[], relic: number, chosen = 0): Take | null {
  const raised = grid.findLast(({ jewel }) => isSame(jewel, relic) && nextRelic(jewel) > 0);
  if (raised) return { mode: 'raise', slot: raised.pos };
  const free = grid.filter(({ state }) => state === RelicSlot.free);
  const place = free.find(({ pos }) => pos === chosen) ?? free[0];
  if (place) return { mode: 'place', slot: place.pos };
  const given = grid.find(({ pos, state }) => pos === chosen && state === RelicSlot.filled);
  // A weaker piece of what is already complete would only lose levels.
  return given && !isSame(given.jewel, relic) ? { mode: 'replace', slot: given.pos } : null;
}

export const priceOfSlot = (slot: number): Item =>
  ItemCreateHelp.createItemByString(TableMng.v_s('cangpingz', slot, 'jiesuo'));

/** All slots in their order; the first locked one shows whether the player can pay for it. */
export function relicGrid(): BraveJewelPosInfo[] {
  const slots = TableMng.getTB('cangpingz').aIds.map((id) => ({ ...PByongchuang.getMyCpInfoPos(Number(id)) }));
  const next = slots.find(({ state }) => state <= RelicSlot.affordable);
  if (next?.state === RelicSlot.locked && CommonHelp.checkPropEnough(priceOfSlot(next.pos))) {
    next.state = RelicSlot.affordable;
  }
  return slots;
}

/** The one slot that can be opened now; slots open in their order. */
export const nextSlot = (grid: readonly BraveJewelPosInfo[]): number =>
  1 + Math.max(0, ...grid.filter(({ state }) => state >= RelicSlot.free).map(({ pos }) => pos));

/** What the next relic drawn for another costs. */
export function rerollPrice(): Item {
  const rows = TableMng.getTB('sxcangpin');
  const next = (PByongchuang.msg_5561?.jewelRefreshCnt ?? Number.POSITIVE_INFINITY) + 1;
  const row = rows.aIds.find((id) => {
    const [first, last] = rangeOf(rows.v_s(id, 'cishu'));
    return next >= first && next <= last;
  });
  return ItemCreateHelp.createItemByString(rows.v_s(row ?? rows.aIds.at(-1) ?? 0, 'xiaohao'));
}

export const relicIcon = (relic: number): string => `res/zhanyi/canjuan/${table().v_s(relic, 'tp')}.png`;
export const relicInk = (relic: number): string => GameColor.getColor(table().v_n(relic, 'pz'));
export const relicName = (relic: number): string => HtmlText.font(table().v_s(relic, 'name'), relicInk(relic));
