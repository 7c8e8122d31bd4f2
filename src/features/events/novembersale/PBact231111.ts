import { request, requestEach, requestLast } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type {
  GC_3981,
  GC_3982,
  GC_3984,
  GC_3985,
  GC_3986,
  GC_3987,
  GC_3988,
  GC_3989,
  GC_3990,
  GC_3992,
} from '../../../proto';

/** The granary opens: cheap hours, nine doors, packs, a cart, and rice for what was spent. */
export const PBact231111 = new (class PBact231111 extends EventStore<GC_3984> {
  /** The door that the last draw has opened. */
  curIndex = 0;
  sale: GC_3992 | null = null;
  /** The sack that is haggled over before the doors open. */
  order: GC_3981 | null = null;

  readonly ask = request(3984);
  readonly reqFuLiGift = request(3985);
  readonly reqLiBaoGift = request(3986, 'id');
  readonly reqSeckill = request(3987, 'id');
  readonly reqCart = requestLast(3988, 'id', 'num');
  readonly reqBuyCart = request(3989);
  readonly reqLeiJiRew = request(3990, 'id');
  readonly reqBigGift = request(3991);
  readonly reqSeckAsk = requestEach(3992);
  readonly reqSeckClose = requestEach(3993);
  readonly reqOrder = request(3981);
  readonly reqCut = request(3982);
  readonly reqOrderGift = request(3983);

  NDGC_3981(order: GC_3981): void {
    this.order = order;
  }

  NDGC_3982(cut: GC_3982): void {
    if (this.order) Object.assign(this.order, cut);
  }

  NDGC_3984(info: GC_3984): void {
    this.opened(info);
  }

  NDGC_3985({ id }: GC_3985): void {
    this.curIndex = id;
    if (!this.info) return;
    this.info.ids.push(id);
    this.info.lotteryCnt--;
  }

  /** A pack that the client hasn't heard of was bought once. */
  NDGC_3986({ id }: GC_3986): void {
    const { buyNum, getNum } = this.find('gifts', id) ?? { buyNum: 1, getNum: 0 };
    const pack = { id, buyNum, getNum: getNum + 1 };
    this.put('gifts', pack);
  }

  NDGC_3987({ killItems, costNum }: GC_3987): void {
    const goods = this.sale?.killItems.find(({ id }) => id === killItems?.id);
    if (goods) Object.assign(goods, killItems);
    this.patch({ costNum });
  }

  NDGC_3988({ item }: GC_3988): void {
    this.put('shopItems', item);
  }

  NDGC_3989(paid: GC_3989): void {
    this.patch(paid);
  }

  NDGC_3990({ id }: GC_3990): void {
    this.info?.costIds.push(id);
  }

  NDGC_3991(): void {
    this.patch({ bigReward: true });
  }

  NDGC_3992(sale: GC_3992): void {
    this.sale = sale;
  }
})();
