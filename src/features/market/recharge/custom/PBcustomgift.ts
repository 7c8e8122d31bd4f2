/*
 * Holds today's packs and applies the server's messages to them. The table decides which packs and
 * slots exist, while the server adds counts and choices. Views read giftDict and send through the
 * three requests.
 */
import { Store } from '../../../../core/data/Store';
import { request, requestLast } from '../../../../core/net/request';
import type { CustomGiftVo, GC_4341, GC_4342, GC_4343, GC_4344 } from '../../../../proto';
import { CommonHelp } from '../../../../state/CommonHelp';
import { offeredGifts, product } from './customGifts';

/** The packs whose contents the player completes. */
export const PBcustomgift = new (class PBcustomgift extends Store {
  /** Today's packs, in the order of their table. */
  giftDict: ReadonlyMap<number, CustomGiftVo> = new Map();
  /** The level that opens further choices. */
  drugLv = 0;
  /** When the counts begin anew, in seconds. */
  resetTime = 0;

  readonly askEnter = request(4341);
  readonly askSel = requestLast(4342, 'id', 'cell', 'index');
  readonly askGet = request(4343, 'id');

  /**
   * Product 0 marks a free pack, which costs 0.
   */
  getMoney(id: number): number {
    return product(id) ? CommonHelp.PayMoney(product(id)) : 0;
  }

  /**
   * Serves the server's answer and the popup's own first choice alike. A slot not yet known is
   * added; an unknown pack is left alone.
   */
  setIndex(id: number, cell: number, index: number): void {
    const gift = this.giftDict.get(id);
    const slot = gift?.cells.find((other) => other.cell === cell);
    if (slot) slot.index = index;
    else gift?.cells.push({ cell, index });
    this.changed();
  }

  NDGC_4341({ gifts, resetTime, drugLv }: GC_4341): void {
    this.drugLv = drugLv;
    this.resetTime = resetTime;
    // Starts from empty packs, so one that the server does not mention keeps zero counts and open
    // slots.
    this.giftDict = new Map(offeredGifts(drugLv).map((gift) => [gift.id, gift]));
    for (const { id, buy, obtain, cells } of gifts) {
      const gift = this.giftDict.get(id);
      // The server may name packs that are not offered today; they are dropped.
      if (!gift) continue;
      Object.assign(gift, { buy, obtain });
      for (const slot of gift.cells) slot.index = cells.find(({ cell }) => cell === slot.cell)?.index ?? slot.index;
    }
  }

  NDGC_4342({ id, cell, index }: GC_4342): void {
    this.setIndex(id, cell, index);
  }

  NDGC_4343({ id, obtain }: GC_4343): void {
    const gift = this.giftDict.get(id);
    if (gift) gift.obtain = obtain;
  }

  NDGC_4344({ id, buy }: GC_4344): void {
    const gift = this.giftDict.get(id);
    if (gift) gift.buy = buy;
  }
})();
