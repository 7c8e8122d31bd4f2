/*
 * Keeps the state of the June event that its pages read. The senders go out by message number, and
 * the handlers write the answers into `info`: 5701 brings all of it, while the later ones change
 * parts. The gift of a draw is also kept apart in `curIndex`, where the draw page looks up what
 * was won.
 */
import { request, requestLast } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_5701, GC_5702, GC_5703, GC_5704, GC_5705, GC_5709, GC_5710, GC_5711, GC_5712 } from '../../../proto';

/** The night market on the lake: gifts, packs, cheap hours and the cart. */
export const PBact230618 = new (class PBact230618 extends EventStore<GC_5701> {
  /** The gift that the last draw brought. */
  curIndex = 0;

  readonly ask = request(5701);
  readonly reqGift = request(5702);
  readonly reqSixGift = request(5703, 'rewardId');
  readonly reqSeckill = request(5704, 'id');
  readonly reqCart = requestLast(5705, 'id', 'num');
  readonly reqBuyCart = request(5706);
  readonly reqClearCart = request(5708);
  readonly reqBigGift = request(5709);

  NDGC_5701(info: GC_5701): void {
    this.opened(info);
  }

  NDGC_5702({ id }: GC_5702): void {
    this.curIndex = id;
    // Before 5701 has come there is nothing to count in, so the gift stays in `curIndex` alone.
    if (!this.info) return;
    this.info.rewardSet.push(id);
    this.info.drawCnt--;
  }

  NDGC_5703({ sixGiftInfo }: GC_5703): void {
    this.put('sixGiftInfo', sixGiftInfo);
  }

  NDGC_5704({ seckillInfo }: GC_5704): void {
    this.put('seckillInfo', seckillInfo);
  }

  NDGC_5705(shop: GC_5705): void {
    this.patch(shop);
  }

  NDGC_5709({ result }: GC_5709): void {
    this.patch({ finalReward: result });
  }

  NDGC_5710({ id, buyCnt }: GC_5710): void {
    const goods = this.find('seckillInfo', id);
    // Goods that aren't in the list are passed over, not added.
    if (goods) goods.buyCnt = buyCnt;
  }

  NDGC_5711(round: GC_5711): void {
    this.patch(round);
  }

  NDGC_5712({ drawCnt }: GC_5712): void {
    this.patch({ drawCnt });
  }
})();
