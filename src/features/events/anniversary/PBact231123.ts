/*
 * Keeps what the server tells about the event in one shared store. The requests are fields made
 * from a message number and the names of the arguments, and each `NDGC_` method takes in the
 * message of its number. The event's state goes through `opened`, `patch` and `put`, while the
 * last spin, the ranking and the winners have fields of their own.
 */
import { request, requestEach, requestLast } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { Drawn } from '../../../kits/kinds/wheel';
import type {
  CharmRank,
  GC_5981,
  GC_5982,
  GC_5983,
  GC_5984,
  GC_5985,
  GC_5986,
  GC_5987,
  GC_5988,
  GC_5989,
  GC_5991,
  GC_5992,
  WinPeople,
} from '../../../proto';

/** The year of lanterns: bowls to turn, a draw by numbers, gifts, the wheel and what belongs to it. */
export const PBact231123 = new (class PBact231123 extends EventStore<GC_5981> {
  drawn: Drawn = { ids: [], items: '' };
  /**
   * Null until a ranking has arrived, which tells that apart from an empty one.
   */
  holders: readonly CharmRank[] | null = null;
  own: CharmRank | undefined;
  /** Who has won the prize that the player asked about last. */
  winners: readonly WinPeople[] = [];

  readonly ask = request(5981);
  readonly reqFanPai = request(5982, 'site');
  readonly reqHyRew = request(5983);
  readonly reqXunBao = request(5986, 'type');
  readonly reqLiBaoRew = request(5987, 'id');
  readonly reqBuyShop = request(5988, 'id', 'num');
  readonly reqRank = request(5989);
  readonly reqDJEnter = requestEach(5990);
  readonly reqWinList = requestLast(5991, 'id');
  readonly reqDJExit = requestEach(5993);

  NDGC_5981(info: GC_5981): void {
    this.opened(info);
  }

  NDGC_5982(bowls: GC_5982): void {
    this.patch(bowls);
  }

  NDGC_5983(active: GC_5983): void {
    this.patch(active);
  }

  NDGC_5984({ time, ...draw }: GC_5984): void {
    this.patch({ nextTime: time, ...draw });
  }

  NDGC_5985(bought: GC_5985): void {
    this.patch(bought);
  }

  NDGC_5986({ freeCnt, blessValue, ids, rewards }: GC_5986): void {
    // The counters belong to the event's state; ids and rewards describe this spin alone and
    // replace those of the one before.
    this.patch({ freeCnt, blessValue });
    this.drawn = { ids, items: rewards };
  }

  NDGC_5987({ update }: GC_5987): void {
    this.put('giftList', update);
  }

  NDGC_5988({ update }: GC_5988): void {
    this.put('shopInfo', update);
  }

  NDGC_5989({ rankList, myRank }: GC_5989): void {
    this.holders = rankList;
    this.own = myRank;
  }

  NDGC_5991({ people }: GC_5991): void {
    this.winners = people;
  }

  NDGC_5992({ number, winData, time, bigRew, crossDraw }: GC_5992): void {
    // The list grows in place before the patch, so it already holds the new win when the other
    // values change. Without `info` or `winData` nothing is added.
    if (winData) this.info?.winData.push(winData);
    this.patch({ number, nextTime: time, info: bigRew, crossDraw });
  }
})();
