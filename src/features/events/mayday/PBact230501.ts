/*
 * Keeps the state of the harvest event and sends its requests. A request and the NDGC_ method that
 * takes its answer share a number, and the answers change info, from which the pages and their red
 * dots read. Message 5559 has no request here: it brings changed tasks.
 */
import { reportEach, request } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_5551, GC_5552, GC_5553, GC_5554, GC_5555, GC_5556, GC_5557, GC_5558, GC_5559 } from '../../../proto';

/** The harvest: fields, tasks, and a card that feeds its owner. */
export const PBact230501 = new (class PBact230501 extends EventStore<GC_5551> {
  readonly ask = request(5551);
  readonly reqCardReward = request(5552);
  readonly reqShouGe = request(5553, 'site');
  readonly reqPionReward = request(5554, 'rewardId');
  readonly reqWiYiTask = request(5555, 'missionId');
  readonly reqWiYiGift = request(5556, 'rewardId');
  readonly reqWiYiShop = request(5557, 'id', 'num');
  readonly reqWiYiMinGame = reportEach(5558, 'score');

  NDGC_5551(info: GC_5551): void {
    this.opened(info);
  }

  NDGC_5552({ reward }: GC_5552): void {
    this.patch({ cardTodayReward: reward });
  }

  NDGC_5553({ site, harvestTimes }: GC_5553): void {
    // The list of cut fields and the count are kept apart: isCut reads the one, the granary the
    // other, so both have to change.
    this.info?.havedharvest.push(site);
    this.patch({ harvestTimes });
  }

  NDGC_5554({ rewardId }: GC_5554): void {
    this.info?.harvestRewardSet.push(rewardId);
  }

  NDGC_5555({ missionId }: GC_5555): void {
    this.claimed('tasks', missionId);
  }

  NDGC_5556({ rewardId }: GC_5556): void {
    // A gift without a record starts as bought once and not yet taken, so the first claim leaves
    // buyCnt and getCnt both at 1.
    const pack = this.find('gift', rewardId) ?? { id: rewardId, buyCnt: 1, getCnt: 0 };
    pack.getCnt++;
    this.put('gift', pack);
  }

  NDGC_5557({ update, nowLayor }: GC_5557): void {
    this.put('shop', update);
    this.patch({ nowLayor });
  }

  NDGC_5558({ gameTime }: GC_5558): void {
    this.patch({ gameTime });
  }

  NDGC_5559({ updateTask }: GC_5559): void {
    this.put('tasks', ...updateTask);
  }
})();
