import { ask, say } from '../../core/data/registry/prompts';
import { AttrId } from '../../defs/GameEnum';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { TipHelp } from '../../ui/widgets/TipHelp';

/** Something that can be done so many times, and then costs. */
export interface Tries {
  left(): number;
  /** Of the next one, as an item text. */
  price(): string;
  /** Purchases made, and allowed. */
  bought?(): number;
  limit?(): number;
  /** Whether the server has told how many were bought: the price depends on it. */
  isKnown?(): boolean;
  /** When the next free one comes, in server time; 0 when all are there. */
  returns?(): number;
  /** Sent once when that time has passed. */
  ask?(): void;
}

export interface SaleWords {
  readonly ask: string;
  /** Said when no more are sold. */
  readonly none: string;
  /** Said to who can't pay, beside the way to the recharge. */
  readonly poor?: string;
}

const isSoldOut = ({ bought, limit }: Tries): boolean => (bought?.() ?? 0) >= (limit?.() ?? Number.POSITIVE_INFINITY);

/** Sells one more after a question, or says why not. Nothing is offered before its price is certain. */
export function sell(tries: Tries, go: () => void, words: SaleWords): void {
  if (tries.isKnown?.() === false) return;
  if (isSoldOut(tries)) {
    say(words.none);
    return;
  }
  ask(null, words.ask, () => {
    // Something may have been bought elsewhere while the question was open.
    if (isSoldOut(tries)) say(words.none);
    else if (canPay(tries.price())) go();
    else if (words.poor) say(words.poor);
  });
}

/** Does it, or sells it after a question, or says why not; `paid` tells the caller which. */
export function spend(tries: Tries, go: (paid: boolean) => void, words: SaleWords): void {
  if (tries.left() > 0) go(false);
  else sell(tries, () => go(true), words);
}

/** Ingots can be bought, so who has too few is led there; the server judges everything else. */
function canPay(price: string): boolean {
  const { type, num } = ItemCreateHelp.createItemByString(price);
  return type !== AttrId.YuanBao || TipHelp.goldEnoughOrPopPay(num);
}
