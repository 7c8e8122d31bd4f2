import { AttrId } from '../../../defs/GameEnum';
import { isInDays } from '../../../kits/kinds/shop';
import type { Item } from '../../../proto';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { idsOf, rows, setting, textOf } from '../../../ui/widgets/rows';
import { PBact230316 as store } from './PBact230316';

export const CARDS = rows('zm_pintu');
export const SETS = rows('zm_extra');
const CHOICES = rows('zm_dj');
/** The ids by which the server knows the great prize, and the copies that wait on the cards. */
export const BIG = 0;
export const COPIES = -1;
const UNKNOWN = -1;

// ---- cards ----

/** How many copies wait on a card; -1 for a card that the player has never drawn. */
export const copiesOf = (card: number): number => store.find('cards', card)?.num ?? UNKNOWN;
const isHeld = (card: number) => copiesOf(card) !== UNKNOWN;
export const hasAll = (): boolean => idsOf(CARDS).every(isHeld);

const isTaken = (reward: number) => store.info?.extrRewardIds.includes(reward) ?? false;
export const isBigTaken = (): boolean => isTaken(BIG);

export type SetState = 'open' | 'ready' | 'taken';

export function setState(id: number): SetState {
  if (isTaken(id)) return 'taken';
  return textOf(SETS, id, 'jqpt').split('_').map(Number).every(isHeld) ? 'ready' : 'open';
}

/** Rewards change with each time that the event comes back. */
export const rewardColumn = () => `reward${store.info?.qishu || 1}` as 'reward1';

/** What there is to choose from for all nine cards, today. */
export function bigRewards(): readonly string[] {
  const day = store.info?.day ?? 1;
  const row = idsOf(CHOICES).find((id) => isInDays(textOf(CHOICES, id, 'day'), day));
  return row === undefined ? [] : textOf(CHOICES, row, rewardColumn()).split(';').filter(Boolean);
}

// ---- draws ----

export interface Payment {
  /** What the button names: tokens, or ingots when the player has no token at all. */
  readonly item: Item;
  readonly isEnough: boolean;
  /** Tokens that are missing, and the ingots for them. */
  readonly missing: number;
  readonly ingots: number;
}

export function paymentFor(count: number): Payment {
  const token = ItemCreateHelp.createItemByString(setting('zm_cl', 1));
  const held = CommonHelp.getItemOrPropNum(token.type, token.id);
  const missing = Math.max(0, count - held);
  const ingots = missing * Number(setting('zm_cl', 2));
  if (held > 0) return { item: { ...token, num: count }, isEnough: missing === 0, missing, ingots };
  const isEnough = CommonHelp.getItemOrPropNum(AttrId.YuanBao, 0) >= ingots;
  return { item: ItemCreateHelp.createItemByString(`${AttrId.YuanBao}_0_${ingots}`), isEnough, missing, ingots };
}

/** Tokens for a draw are in the bag. */
export const hasTokens = (count: number): boolean => paymentFor(count).missing === 0;

export const hasBoardNews = (): boolean =>
  hasTokens(1) ||
  (hasAll() && !isBigTaken()) ||
  idsOf(CARDS).some((card) => copiesOf(card) > 0) ||
  idsOf(SETS).some((id) => setState(id) === 'ready');
