import { request } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_5721, GC_5722, GC_5723, GC_5724, GC_5725, GC_5726, GC_5727, GC_5728, GC_5729 } from '../../../proto';

/** The autumn drill: arrows, a painting in nine parts, tasks, packs and feathers to spend. */
export const PBact230710 = new (class PBact230710 extends EventStore<GC_5721> {
  /** What the last draw brought; the second text is for the whole painting. */
  drawn: GC_5725 = { normalReward: '', specialReward: '' };

  readonly ask = request(5721);
  readonly reqSheJian = request(5722, 'score');
  readonly reqCleanSJ = request(5723);
  readonly reqSJRew = request(5724, 'id');
  readonly reqImageUp = request(5725, 'count');
  readonly reqTaskRew = request(5726, 'id');
  readonly reqBuyShop = request(5728, 'id', 'num');
  readonly reqLiBaoRew = request(5730, 'id');

  NDGC_5721(info: GC_5721): void {
    this.opened(info);
  }

  NDGC_5722(turn: GC_5722): void {
    this.patch(turn);
  }

  NDGC_5723(turn: GC_5723): void {
    this.patch(turn);
  }

  NDGC_5724({ id }: GC_5724): void {
    this.info?.claimedShotIds.push(id);
  }

  NDGC_5725(drawn: GC_5725): void {
    this.drawn = drawn;
  }

  NDGC_5726({ id }: GC_5726): void {
    this.claimed('tasks', id);
  }

  NDGC_5727({ update }: GC_5727): void {
    this.put('tasks', ...update);
  }

  NDGC_5728({ update }: GC_5728): void {
    this.put('shopItems', update);
  }

  NDGC_5729({ update }: GC_5729): void {
    this.put('gifts', update);
  }
})();
