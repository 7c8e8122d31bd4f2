/*
 * Keeps what the server has told about the fair and offers the requests to it. The handlers carry
 * the number of their message: 5741 opens the store with the whole state, and later messages patch
 * single fields or put a single row into a list. The prizes of the last draw and the ranking are
 * kept beside that state, in fields of their own.
 */
import { request } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_5741, GC_5743, GC_5744, GC_5745, GC_5746, GC_5747, GC_5748, GC_5749, GC_5750 } from '../../../proto';

/** The temple fair: presents by day, seats, the wheel, packs, a shop and a ranking. */
export const PBact230725 = new (class PBact230725 extends EventStore<GC_5741> {
  /** The prizes of the last draw. */
  rewIds: readonly number[] = [];
  /**
   * Null until the first answer to `reqRank`.
   */
  ranking: GC_5750 | null = null;

  readonly ask = request(5741);
  /**
   * The names give the order of the arguments: `reqFuli(3, 1)` sends day 3 and type 1.
   */
  readonly reqFuli = request(5742, 'day', 'type');
  readonly reqBuyHKLibao = request(5745, 'type');
  readonly reqHKLibao = request(5746);
  readonly reqXuBao = request(5747, 'type');
  readonly reqLiBaoRew = request(5748, 'id');
  readonly reqBuyShop = request(5749, 'id', 'num');
  readonly reqRank = request(5750);

  NDGC_5741(info: GC_5741): void {
    this.opened(info);
  }

  NDGC_5743({ update }: GC_5743): void {
    this.patch({ welfareInfos: update });
  }

  NDGC_5744({ buySenior }: GC_5744): void {
    this.patch({ buySenior });
  }

  NDGC_5745({ type }: GC_5745): void {
    this.patch({ feedbackType: type });
  }

  NDGC_5746({ feedbackClaimedDay }: GC_5746): void {
    this.patch({ feedbackClaimedDay });
  }

  /**
   * The answer to a draw. Its prizes replace those of the draw before, so they have to be read
   * before the next answer comes.
   */
  NDGC_5747({ freeCnt, blessValue, rewards }: GC_5747): void {
    this.patch({ freeCnt, blessValue });
    this.rewIds = rewards;
  }

  NDGC_5748({ update }: GC_5748): void {
    this.put('giftList', update);
  }

  NDGC_5749({ update }: GC_5749): void {
    this.put('shopInfo', update);
  }

  NDGC_5750(ranking: GC_5750): void {
    this.ranking = ranking;
  }
})();
