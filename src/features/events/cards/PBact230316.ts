import { request, requestLast } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_2640, GC_2641, GC_2642, GC_2643, GC_2644, GC_2645 } from '../../../proto';

/** Nine herbs on cards: which of them the player has met, and what he has chosen for all nine. */
export const PBact230316 = new (class PBact230316 extends EventStore<GC_2640> {
  /** The cards of the last draw, one entry for each copy. */
  drawn: readonly number[] = [];

  readonly ask = request(2640);
  readonly reqChouCard = request(2641, 'type');
  readonly getExtReward = request(2642, 'id');
  readonly getTaskReward = request(2643, 'id');
  readonly getBagReward = request(2644, 'id');
  readonly setBigReward = requestLast(2645, 'selectReward');

  /** Who doesn't want to see the drawn cards is asked only once. */
  protected override keep() {
    return ['skipsShow'] as const;
  }

  NDGC_2640(info: GC_2640): void {
    this.opened(info);
  }

  NDGC_2641({ ids }: GC_2641): void {
    this.drawn = ids;
    for (const id of ids) {
      const card = this.find('cards', id) ?? { id, num: 0 };
      card.num++;
      this.put('cards', card);
    }
  }

  /** What was claimed comes with the answer to the next question for everything. */
  NDGC_2642(_: GC_2642): void {}

  NDGC_2643({ id }: GC_2643): void {
    this.claimed('tasks', id);
  }

  NDGC_2644({ id }: GC_2644): void {
    const pack = this.find('gifts', id);
    if (pack) pack.buyCount++;
  }

  NDGC_2645({ selectReward }: GC_2645): void {
    this.patch({ superReward: selectReward });
  }
})();
