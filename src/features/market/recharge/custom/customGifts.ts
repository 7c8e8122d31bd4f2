import { TableMng } from '../../../../core/data/TableMng';
import { ServerTime } from '../../../../core/time/ServerTime';
import { type CustomGiftVo, create } from '../../../../proto';

/** Slots that the player fills, by their numbers. */
const SLOTS = { 2: 'wp2', 3: 'wp3' } as const;
const NONE = -1;

interface Tier {
  readonly level: number;
  readonly items: readonly string[];
}

const isTiered = (choices: string) => choices.includes(';');
const slotText = (id: number, slot: number) =>
  slot === 2 || slot === 3 ? TableMng.v_s('dingzhilb', id, SLOTS[slot]) : '';

/** Choices may come in tiers, each from a level on; plain ones are there from the start. */
function tiersOf(choices: string): Tier[] {
  if (!isTiered(choices)) return [{ level: 0, items: choices.split(',').filter(Boolean) }];
  return choices.split('|').map((tier) => {
    const [level = '', items = ''] = tier.split(';');
    return { level: Number(level), items: items.split(',').filter(Boolean) };
  });
}

/** What can be put into a slot at a level; without one, all that there is. */
export function choicesOf(id: number, slot: number, level = Number.POSITIVE_INFINITY): string[] {
  return tiersOf(slotText(id, slot))
    .filter((tier) => tier.level <= level)
    .flatMap(({ items }) => items);
}

export function product(id: number): number {
  return TableMng.v_n('dingzhilb', id, 'chongzhiid');
}

/** The packs that the table offers today, with nothing chosen. */
export function offeredGifts(level: number): CustomGiftVo[] {
  const today = ServerTime.getKaifuDay();
  const ids = TableMng.getTB('dingzhilb').aIds.map(Number);
  return ids.filter((id) => isOffered(id, today, level)).map(emptyGift);
}

function isOffered(id: number, today: number, level: number): boolean {
  const [first = 0, last = 0] = TableMng.v_s('dingzhilb', id, 'kfts').split('_').map(Number);
  if (today < first || today > last) return false;
  return level > 0 || ![2, 3].some((slot) => isTiered(slotText(id, slot)));
}

function emptyGift(id: number): CustomGiftVo {
  const slots = [2, 3].filter((slot) => slotText(id, slot) !== '');
  return create('CustomGiftVo', { id, buy: 0, obtain: 0, cells: slots.map((cell) => ({ cell, index: NONE })) });
}

export enum GiftState {
  /** The limit is reached. */
  done = -1,
  /** Something must be chosen first. */
  choose = 0,
  claim = 1,
  pay = 2,
}

export function giftState({ id, buy, obtain, cells }: CustomGiftVo): GiftState {
  if (cells.some(({ index }) => index === NONE)) return GiftState.choose;
  if (obtain >= TableMng.v_n('dingzhilb', id, 'xgcs')) return GiftState.done;
  return buy > obtain || product(id) === 0 ? GiftState.claim : GiftState.pay;
}
