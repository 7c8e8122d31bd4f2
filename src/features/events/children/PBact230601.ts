/*
 * Keeps the state of children's day and offers its requests. Message 5641 opens the store with
 * everything; the other handlers change that state piece by piece, some through the store's own
 * methods and two by pushing into its lists directly. Those two do nothing while there is no info.
 */
import { reportEach, request } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_5641, GC_5642, GC_5643, GC_5644, GC_5645, GC_5646, GC_5647, GC_5648, GC_5649 } from '../../../proto';

/** Children's day: pieces of the wall, toys, tasks and games. */
export const PBact230601 = new (class PBact230601 extends EventStore<GC_5641> {
  readonly ask = request(5641);
  readonly reqActCard = request(5642, 'pintuId');
  readonly reqCardRew = request(5643, 'rewardId');
  readonly reqTaskRew = request(5644, 'missionId');
  readonly reqGetLiBao = request(5645, 'rewardId');
  readonly reqShopDH = request(5646, 'id', 'num');
  readonly reqMinGameRew = reportEach(5647, 'score');

  NDGC_5641(info: GC_5641): void {
    this.opened(info);
  }

  NDGC_5642({ pintuId }: GC_5642): void {
    // The length of this list is the player's progress towards the chests, so each piece may stand
    // in it once only.
    this.info?.activePintu.push(pintuId);
  }

  NDGC_5643({ rewardId }: GC_5643): void {
    this.info?.pintuRewardSet.push(rewardId);
  }

  NDGC_5644({ missionId }: GC_5644): void {
    this.claimed('tasks', missionId);
  }

  NDGC_5645({ rewardId }: GC_5645): void {
    // A pack may have no record yet; it then starts as bought once and never fetched, and the
    // count below makes that 1 of 1. A known pack with 3 bought and 1 fetched goes to 2 fetched.
    const pack = this.find('gifts', rewardId) ?? { id: rewardId, buyCnt: 1, getCnt: 0 };
    pack.getCnt++;
    this.put('gifts', pack);
  }

  NDGC_5646({ update, nowLayor }: GC_5646): void {
    // One answer brings both the row that was bought and the layer, so they are stored together.
    this.put('shop', update);
    this.patch({ nowLayor });
  }

  NDGC_5647({ gameTime }: GC_5647): void {
    this.patch({ gameTime });
  }

  NDGC_5648({ updateTask }: GC_5648): void {
    // Several tasks may change at once; an empty list puts nothing.
    this.put('tasks', ...updateTask);
  }

  NDGC_5649({ gift }: GC_5649): void {
    this.put('gifts', gift);
  }
})();
