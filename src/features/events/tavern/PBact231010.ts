/*
 * Keeps the event's state as the server reports it. 5951 opens the store, and the later answers
 * change parts of its info, which the pages read directly or through find. The prizes of a draw
 * are held apart in drawn, where the next 5955 replaces them.
 */
import { request } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_5951, GC_5952, GC_5953, GC_5954, GC_5955, GC_5956, GC_5957, GC_5958, GC_5959 } from '../../../proto';

/** Stones thrown for wine on credit. */
export const PBact231010 = new (class PBact231010 extends EventStore<GC_5951> {
  /** What stood under the last bowls. */
  drawn = '';

  readonly ask = request(5951);
  readonly reqSheJian = request(5952, 'score');
  readonly reqCleanSJ = request(5953);
  readonly reqSJRew = request(5954, 'id');
  readonly askDraw = request(5955, 'count');
  readonly reqTaskRew = request(5956, 'id');
  readonly reqBuyShop = request(5958, 'id', 'num');
  readonly reqLiBaoRew = request(5960, 'id');

  NDGC_5951(info: GC_5951): void {
    this.opened(info);
  }

  NDGC_5952({ turnShotTimes, todayHighScore, turnShotScore }: GC_5952): void {
    this.patch({ turnShotTimes, todayHighScore, turnShotScore });
  }

  NDGC_5953({ resetTimes, turnShotTimes, turnShotScore }: GC_5953): void {
    // A new turn leaves todayHighScore alone, so the chests measured by it keep their progress.
    this.patch({ resetTimes, turnShotTimes, turnShotScore });
  }

  NDGC_5954({ id }: GC_5954): void {
    // Without info there is no list, and the id is dropped.
    this.info?.claimedShotIds.push(id);
  }

  NDGC_5955({ normalReward }: GC_5955): void {
    this.drawn = normalReward;
  }

  NDGC_5956({ id }: GC_5956): void {
    this.claimed('tasks', id);
  }

  NDGC_5957({ update }: GC_5957): void {
    this.put('tasks', ...update);
  }

  NDGC_5958({ update }: GC_5958): void {
    this.put('shopItems', update);
  }

  NDGC_5959({ update }: GC_5959): void {
    this.put('gifts', update);
  }
})();
