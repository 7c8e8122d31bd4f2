/*
 * Keeps the event's state: the request fields send messages 4751 to 4758, and the NDGC_ method of
 * the same number takes the answer. 4751 opens the store with its info, which later answers change
 * piece by piece. The prizes of a draw stay outside the info, in drawn.
 */
import { reportEach, request, requestLast } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_4751, GC_4752, GC_4753, GC_4754, GC_4755, GC_4756, GC_4757, GC_4758 } from '../../../proto';

const FIFTY = 50;

/** Running after the ice cart. */
export const PBact230810 = new (class PBact230810 extends EventStore<GC_4751> {
  /** What the last boxes held, and whether the painting is complete with them. */
  drawn = { items: '', isComplete: false };

  readonly ask = request(4751);
  readonly reqMinGame = reportEach(4752, 'point');
  readonly reqMinGameAward = request(4753, 'id');
  readonly reqPingTu = request(4754, 'num');
  readonly reqTaskAward = request(4755, 'id');
  readonly reqLiBaoAward = request(4756, 'id');
  readonly reqBuyShop = request(4757, 'id', 'num');
  readonly reqChangeTimes = requestLast(4758, 'how');

  NDGC_4751(info: GC_4751): void {
    this.drawsFifty = info.how === FIFTY;
    this.opened(info);
  }

  NDGC_4752({ point, num }: GC_4752): void {
    this.patch({ point, num });
  }

  NDGC_4753({ id }: GC_4753): void {
    // Before 4751 has been answered there is no list, and the id is dropped.
    this.info?.gameRew.push(id);
  }

  NDGC_4754({ rew, big }: GC_4754): void {
    this.drawn = { items: rew, isComplete: big };
  }

  NDGC_4755({ update }: GC_4755): void {
    // This update is a list, so it is spread; gifts and shop rows come one at a time.
    this.put('mission', ...update);
  }

  NDGC_4756({ update }: GC_4756): void {
    this.put('gift', update);
  }

  NDGC_4757({ update }: GC_4757): void {
    this.put('shop', update);
  }

  NDGC_4758({ how }: GC_4758): void {
    this.drawsFifty = how === FIFTY;
  }
})();
