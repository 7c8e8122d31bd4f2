/*
 * Holds what the server tells about the lantern street and sends the requests of its pages. 2620
 * fills `info`, and the later answers change the score, the waiting riddle and the records of
 * packs and goods in it.
 */
import { request } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_2620, GC_2621, GC_2622, GC_2623, GC_2624 } from '../../../proto';

/** The street of lanterns: what the player has lit, guessed, bought and exchanged. */
export const PBact230102 = new (class PBact230102 extends EventStore<GC_2620> {
  /** What the last answer to a riddle has brought. */
  reward = '';

  readonly ask = request(2620);
  readonly dianDeng = request(2621, 'type');
  readonly caimi = request(2622, 'answer');
  readonly libao = request(2623, 'id');
  readonly duihuan = request(2624, 'id', 'num');

  NDGC_2620(info: GC_2620): void {
    this.opened(info);
  }

  NDGC_2621({ score }: GC_2621): void {
    this.patch({ score });
  }

  NDGC_2622({ guessId, reward }: GC_2622): void {
    this.patch({ guessId });
    this.reward = reward;
  }

  NDGC_2623({ id }: GC_2623): void {
    // A pack without a record starts from zero, so its first answer leaves `getCnt` at 1.
    const pack = this.find('giftList', id) ?? { id, buyCnt: 0, getCnt: 0 };
    pack.getCnt++;
    this.put('giftList', pack);
  }

  NDGC_2624({ id, num, score }: GC_2624): void {
    const goods = this.find('exchangeList', id) ?? { id, buyCnt: 0, getCnt: 0 };
    // The answer tells the amount of this exchange, not the sum: 2 before and a `num` of 3 make 5.
    goods.buyCnt += num;
    this.put('exchangeList', goods);
    this.patch({ score });
  }
})();
