import { request } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_1650, GC_1651, GC_1653, GC_1655, GC_1657, ShenGongReward } from '../../../proto';

const CLAIMED = 2;

/** Books in the sun: nine boxes, tasks, packs and how far a manual was read. */
export const PBshengong = new (class PBshengong extends EventStore<GC_1650> {
  /** The box that was opened last. */
  opening: ShenGongReward | null = null;
  /** New boxes were asked for; the next answer deals them. */
  refresh = false;

  readonly ask = request(1650);
  readonly reqDrawBox = request(1651, 'index');
  readonly reqGetTask = request(1653, 'id');
  readonly reqGetGift = request(1655, 'id');
  readonly reqgetTarget = request(1657, 'id');
  private readonly reset = request(1658);

  reqReset(): void {
    this.refresh = true;
    this.reset();
  }

  /** Lists that are empty have not changed; only the boxes are told anew each time. */
  NDGC_1650(info: GC_1650): void {
    const { tasks, gifts, targets } = this.info ?? info;
    this.opened({
      ...info,
      tasks: info.tasks.length > 0 ? info.tasks : tasks,
      gifts: info.gifts.length > 0 ? info.gifts : gifts,
      targets: info.targets.length > 0 ? info.targets : targets,
    });
  }

  NDGC_1651({ item }: GC_1651): void {
    this.opening = item ?? null;
    if (item) this.patch({ list: [...(this.info?.list ?? []).filter(({ index }) => index !== item.index), item] });
  }

  NDGC_1653({ id }: GC_1653): void {
    const task = { ...(this.find('tasks', id) ?? { id, progress: 0 }), status: CLAIMED };
    this.put('tasks', task);
  }

  /** What was free counts as bought, too: nobody takes it again. */
  NDGC_1655({ id }: GC_1655): void {
    const pack = { id, buyCnt: this.find('gifts', id)?.buyCnt || 1, canGet: false };
    this.put('gifts', pack);
  }

  NDGC_1657({ id }: GC_1657): void {
    const target = { id, status: CLAIMED };
    this.put('targets', target);
  }
})();
