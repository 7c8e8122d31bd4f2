/*
 * Holds what the server says about the flower event and sends its requests. A request is a message
 * number with the names of its fields; a message that comes in is handled by the NDGC_ method with
 * its number, which changes the store that the pages read.
 */
import { request } from '../../../core/net/request';
import { CharmStore } from '../../../kits/kinds/CharmStore';
import { showFlowers } from '../../../kits/kinds/FlowerEffect';
import type {
  GC_5771,
  GC_5772,
  GC_5773,
  GC_5774,
  GC_5775,
  GC_5776,
  GC_5777,
  GC_5778,
  GC_5779,
  GC_5780,
  GC_5781,
  GC_5782,
  GC_5784,
} from '../../../proto';

/** The flower field of the seventh night. */
export const PBact230822 = new (class PBact230822 extends CharmStore<GC_5771> {
  readonly ask = request(5771);
  readonly reqZhongHua = request(5772, 'fieldId');
  readonly reqCaiHua = request(5773);
  readonly reqTaskAward = request(5775, 'id');
  readonly reqXunBao = request(5776, 'type');
  readonly reqRank = request(5777);
  readonly reqGiftLog = request(5778);
  readonly reqXunBaoAward = request(5779, 'id');
  readonly reqZengSong = request(5780, 'cnt', 'playerId');
  readonly reqFriends = request(5781);
  readonly reqLiBao = request(5785, 'id');

  NDGC_5771(info: GC_5771): void {
    this.opened(info);
  }

  /**
   * Despite its name, this field is passed on as a single entry, while the next message replaces
   * the whole list of beds.
   */
  NDGC_5772({ fieldInfos }: GC_5772): void {
    this.put('fieldInfos', fieldInfos);
  }

  NDGC_5773({ fieldInfos }: GC_5773): void {
    this.patch({ fieldInfos });
  }

  NDGC_5774({ update }: GC_5774): void {
    this.put('tasks', ...update);
  }

  NDGC_5775({ id }: GC_5775): void {
    this.claimed('tasks', id);
  }

  /**
   * The counters go into the info for the gauge and the free draw; the result is kept apart in
   * drawn, where the wheel fetches it.
   */
  NDGC_5776({ freeCnt, blessValue, ids, rewards }: GC_5776): void {
    this.patch({ freeCnt, blessValue });
    this.drawn = { ids, items: rewards };
  }

  NDGC_5777({ rankList, myRank }: GC_5777): void {
    this.ranked(rankList, myRank);
  }

  NDGC_5778({ recordList }: GC_5778): void {
    this.records = recordList;
  }

  NDGC_5779({ id }: GC_5779): void {
    this.claimedStep(id);
  }

  NDGC_5780({ charmCnt, playerId, playerCharm }: GC_5780): void {
    this.patch({ charmCnt });
    this.gave(playerId, playerCharm);
  }

  NDGC_5781({ giveFriends }: GC_5781): void {
    this.friends = giveFriends;
  }

  NDGC_5782({ giftRecRed }: GC_5782): void {
    this.received(giftRecRed);
  }

  /**
   * Only starts the effect; nothing in the store changes.
   */
  NDGC_5783(): void {
    showFlowers();
  }

  /**
   * Packs are claimed with 5785, but their new state arrives here.
   */
  NDGC_5784({ update }: GC_5784): void {
    this.put('giftList', update);
  }
})();
