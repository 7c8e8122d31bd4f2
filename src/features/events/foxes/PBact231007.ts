/*
 * Holds the state of the fox event and the requests that its pages send. The reply 5921 opens the
 * store; the later ones change single fields or entries of that info, so they build on it. What a
 * draw has won is kept beside the info, in `drawn`.
 */
import { reportEach, request } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { Drawn } from '../../../kits/kinds/wheel';
import type {
  GC_5921,
  GC_5922,
  GC_5923,
  GC_5924,
  GC_5925,
  GC_5926,
  GC_5927,
  GC_5928,
  GC_5929,
  GC_5930,
} from '../../../proto';

/** Borrowing fire from the foxes on the ridge. */
export const PBact231007 = new (class PBact231007 extends EventStore<GC_5921> {
  drawn: Drawn = { ids: [], items: '' };

  readonly ask = request(5921);
  readonly reqMinGame = reportEach(5922, 'point');
  readonly reqMinGameAward = request(5923, 'id');
  readonly reqXunBao = request(5924, 'type');
  readonly reqLiBaoRew = request(5925, 'id');
  readonly reqBuyShop = request(5926, 'id', 'num');
  readonly reqCircleRew = request(5927, 'id');
  readonly reqloginRew = request(5928);
  readonly reqBigRew = request(5929);

  NDGC_5921(info: GC_5921): void {
    this.opened(info);
  }

  NDGC_5922({ point, num }: GC_5922): void {
    this.patch({ point, num });
  }

  /**
   * The id joins the list of taken chests in place; without info it is dropped.
   */
  NDGC_5923({ id }: GC_5923): void {
    this.info?.gameRew.push(id);
  }

  /**
   * The counters belong to the lasting state, the prizes to this one draw, so the next draw
   * replaces them.
   */
  NDGC_5924({ blessValue, drawNum, rewardId, rew }: GC_5924): void {
    this.patch({ blessValue, drawNum });
    this.drawn = { ids: rewardId, items: rew };
  }

  NDGC_5925({ update }: GC_5925): void {
    this.put('gift', update);
  }

  NDGC_5926({ update }: GC_5926): void {
    this.put('shop', update);
  }

  NDGC_5927({ drawRew }: GC_5927): void {
    this.patch({ drawRew });
  }

  NDGC_5928({ loginRew }: GC_5928): void {
    this.patch({ loginRew });
  }

  NDGC_5929({ specRew }: GC_5929): void {
    this.patch({ specRew });
  }

  /**
   * `isLit` looks a night up in this list, but `areAllLit` merely counts it, so a night must not
   * stand in it twice.
   */
  NDGC_5930({ dayCharge }: GC_5930): void {
    this.patch({ dayCharge });
  }
})();
