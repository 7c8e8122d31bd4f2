import { UIOpen } from '../../../core/data/registry/openers';
import { ask, askOnce, say } from '../../../core/data/registry/prompts';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import type { Uncheck } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import type { Item } from '../../../proto';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { goodsIcon, lackText } from '../../../ui/widgets/goodsTexts';
import { TipHelp } from '../../../ui/widgets/TipHelp';

/** How many prizes one touch draws. */
export type DrawCount = 1 | 10 | 50;

/** The server's numbers for them. */
export const DRAW_TYPES: readonly DrawCount[] = [1, 10, 50];

/** A price for several: "111_3008745_1" ten times. */
export function multiplied(item: string, count: number): string {
  const [type, id, num] = item.split('_');
  return `${type}_${id}_${Number(num) * count}`;
}

/** What drawing costs, and what happens when the player has too little. */
export interface Draws {
  /** An item text, for each count that the event knows. */
  cost(count: DrawCount): string;
  draw(count: DrawCount): void;
  /** The next single draw costs nothing. */
  free?(): boolean;
  /**
   * `offers` asks whether to buy what is missing with ingots, `buys` does it at once, `asks` confirms what will be spent
   * when there is any and else shows where it comes from, `tells` says what is missing, `leads` shows
   * where it comes from, `sends` leaves it to the server.
   */
  readonly short: 'offers' | 'buys' | 'asks' | 'tells' | 'leads' | 'sends';
  /** With `tells`: who can pay for one may ask for many; the server draws what it can. */
  readonly oneIsEnough?: boolean;
  /** With `asks`: only with all that it costs. */
  readonly needsAll?: boolean;
  /** What one missing item costs. */
  price?(): string;
  /** The question that the player may silence. */
  readonly question?: Uncheck;
}

const itemOf = (text: string): Item => ItemCreateHelp.createItemByString(text);
const owned = ({ type, id }: Item): number => CommonHelp.getItemOrPropNum(type, id);

export const canPay = (draws: Draws, count: DrawCount): boolean =>
  CommonHelp.checkPropEnough(itemOf(draws.cost(count)));

/** Draws, or does what the event does when the player can't pay. */
export function tryDraw(draws: Draws, count: DrawCount): void {
  const go = () => draws.draw(count);
  if (count === 1 && draws.free?.()) {
    go();
    return;
  }
  const cost = itemOf(draws.cost(draws.oneIsEnough ? 1 : count));
  if (draws.short === 'asks') confirmSpending(draws, cost, go);
  else if (draws.short === 'sends' || owned(cost) >= cost.num) go();
  else if (draws.short === 'tells') say(lackText(cost));
  else if (draws.short === 'leads') UIOpen.ToolsGetLocalShow?.(cost);
  else buyMissing(draws, cost, go);
}

function confirmSpending(draws: Draws, cost: Item, go: () => void): void {
  const has = owned(cost);
  if (has < (draws.needsAll ? cost.num : 1)) {
    UIOpen.ToolsGetLocalShow?.(cost);
    return;
  }
  confirm(draws, GameUtil.format(Lang.v('act2309', 'shifhouxiaohao'), goodsIcon(cost), Math.min(has, cost.num)), go);
}

function buyMissing(draws: Draws, cost: Item, go: () => void): void {
  const price = itemOf(draws.price?.() ?? '');
  const missing = cost.num - owned(cost);
  const total = missing * price.num;
  const pay = () => {
    if (TipHelp.goldEnoughOrPopPay(total)) go();
  };
  if (draws.short === 'buys') {
    pay();
    return;
  }
  const text = GameUtil.format(Lang.v('act2309', 'lb_Tips0'), price.type, total, goodsIcon(cost), missing);
  confirm(draws, UIHelp.resContent(text), pay);
}

function confirm({ question }: Draws, text: string, go: () => void): void {
  if (question === undefined) ask(null, text, go);
  else askOnce(question, TipHelp, text, go);
}
