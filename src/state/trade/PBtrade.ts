import { EventMng } from '../../core/data/registry/EventMng';
import { say } from '../../core/data/registry/prompts';
import { Store } from '../../core/data/Store';
import { request, requestLast } from '../../core/net/request';
import { Lang } from '../../core/text/Lang';
import { ServerTime } from '../../core/time/ServerTime';
import type { GC_5231, GC_5232, GC_5233, GC_5236, TradeShopItem } from '../../proto';

/** The caravan's trade: the shop of the city where the player is, and the period in which its goods are sold. */
export const PBtrade = new (class PBtrade extends Store {
  /** The period, a row of `xingshangmp`; 0 until the server has named one. */
  openid = 0;
  info: GC_5231 | null = null;
  /** What the city changes about a good, by the good's row in `xingshangwp`. */
  shopMap = new Map<number, TradeShopItem>();
  /** The period changed under the open window, which waits for the next answer. */
  errorFlag = false;
  /** The city whose shop is shown. */
  cityId = 0;
  /** On the page for buying, else on the one for selling. */
  goShopping = true;

  readonly reqInfo = request(5232);
  readonly reqShopInfo = requestLast(5231, 'id');
  readonly reqGoShopping = request(5233, 'id', 'iteamId', 'cnt');
  readonly reqSellShopping = request(5234, 'id', 'iteamId', 'cnt');
  readonly reqGetAwardTime = request(5236);

  /** Another city's goods can't be traded before its own prices have come. */
  visit(cityId: number): void {
    if (cityId !== this.cityId) this.shopMap = new Map();
    this.cityId = cityId;
  }

  NDGC_5231(message: GC_5231): void {
    if (message.id !== this.cityId) return;
    this.info = message;
    this.shopMap = new Map(message.items.map((item) => [item.itemId, item]));
  }

  NDGC_5232({ id }: GC_5232): void {
    console.log('open-server day', ServerTime.getKaifuDay());
    this.errorFlag = false;
    if (id === 0 || id === this.openid) return;
    const wasKnown = this.openid !== 0;
    this.openid = id;
    // Whoever isn't trading finds the new period when he comes.
    if (!wasKnown || this.cityId === 0) return;
    this.errorFlag = true;
    say(Lang.v('xingshang', 'kuatian'));
    EventMng.instance.event(EventMng.XingShangJumpDay);
  }

  NDGC_5233({ todayLeftCnt, buyCntRecoverTs }: GC_5233): void {
    if (this.info) Object.assign(this.info, { todayLeftCnt, buyCntRecoverTs });
  }

  NDGC_5234(): void {
    say(Lang.v('xingshang', 'chushoucg'));
  }

  NDGC_5236({ rewardTs }: GC_5236): void {
    if (this.info) this.info.rewardTs = rewardTs;
  }
})();
