/*
 * Holds the state of the autumn event and is the one place that talks to the server about it. The
 * request fields send, the NDGC_ methods take what comes back. 5871 brings the whole info; the
 * later answers change just the part they carry, so 5871 has to come first for them to have
 * something to build on.
 */
import { reportEach, request } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { Drawn } from '../../../kits/kinds/wheel';
import type { GC_5871, GC_5872, GC_5873, GC_5874, GC_5876, GC_5877, GC_5878, GC_5879 } from '../../../proto';

/** The golden autumn: what the player has run, drawn, bought and done. */
export const PBact230907 = new (class PBact230907 extends EventStore<GC_5871> {
  /** What the last draw of the wheel brought. */
  drawn: Drawn = { ids: [], items: '' };

  readonly ask = request(5871);
  readonly reqMinGame = reportEach(5872, 'score');
  readonly reqXunBao = request(5873, 'type');
  readonly reqLiBao = request(5875, 'id');
  readonly reqTaskAward = request(5877, 'id');
  readonly reqBuyShop = request(5878, 'id', 'num');
  readonly reqMinGameAward = request(5879, 'id');

  NDGC_5871(info: GC_5871): void {
    this.opened(info);
  }

  NDGC_5872({ gameTimes, gameHighScore }: GC_5872): void {
    this.patch({ gameTimes, gameHighScore });
  }

  NDGC_5873({ blessValue, ids, rewards }: GC_5873): void {
    // The blessing belongs to info, but what was drawn is kept beside it, replaced by each draw.
    this.patch({ blessValue });
    this.drawn = { ids, items: rewards };
  }

  NDGC_5874({ update }: GC_5874): void {
    this.put('giftList', update);
  }

  NDGC_5876({ update }: GC_5876): void {
    // Several tasks can change in one message, so the list is spread; gifts and shop items come
    // one at a time.
    this.put('tasks', ...update);
  }

  NDGC_5877({ id }: GC_5877): void {
    this.claimed('tasks', id);
  }

  NDGC_5878({ update }: GC_5878): void {
    this.put('shopItems', update);
  }

  NDGC_5879({ gameClaimedIds }: GC_5879): void {
    this.patch({ gameClaimedIds });
  }
})();
