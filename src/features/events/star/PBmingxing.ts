import { request } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type {
  GC_5341,
  GC_5342,
  GC_5343,
  GC_5344,
  GC_5345,
  GC_5941,
  GC_5942,
  GC_5943,
  GC_5944,
  GC_5945,
} from '../../../proto';

/** A night of falling stars: presents for coming, wishes that give points, and a needle that points at more. */
export abstract class StarStore extends EventStore<GC_5341> {
  /** What the last turn of the needle brought. */
  receivedIds: readonly number[] = [];

  abstract readonly reqDay: (day: number) => void;
  abstract readonly reqChest: (id: number) => void;
  abstract readonly reqZhuanPanUp: () => void;
  abstract readonly reqTask: (id: number) => void;

  protected tookTask({ mission, huoYue }: GC_5345): void {
    if (mission && this.find('missions', mission.id)) this.put('missions', mission);
    this.patch({ huoYue });
  }
}

export const PBmingxing = new (class PBmingxing extends StarStore {
  readonly ask = request(5341);
  readonly reqDay = request(5342, 'day');
  readonly reqChest = request(5343, 'missionRewardId');
  readonly reqZhuanPanUp = request(5344);
  readonly reqTask = request(5345, 'missionId');

  NDGC_5341(info: GC_5341): void {
    this.opened(info);
  }

  NDGC_5342(days: GC_5342): void {
    this.patch(days);
  }

  NDGC_5343(chests: GC_5343): void {
    this.patch(chests);
  }

  /** Sectors grow grey with the next visit only. */
  NDGC_5344({ receivedRewardIds }: GC_5344): void {
    this.receivedIds = receivedRewardIds;
  }

  NDGC_5345(task: GC_5345): void {
    this.tookTask(task);
  }
})();

/** The second night, with messages of its own. */
export const PBmingxing2 = new (class PBmingxing2 extends StarStore {
  readonly ask = request(5941);
  readonly reqDay = request(5942, 'day');
  readonly reqChest = request(5943, 'missionRewardId');
  readonly reqZhuanPanUp = request(5944);
  readonly reqTask = request(5945, 'missionId');

  NDGC_5941(info: GC_5941): void {
    this.opened(info);
  }

  NDGC_5942(days: GC_5942): void {
    this.patch(days);
  }

  NDGC_5943(chests: GC_5943): void {
    this.patch(chests);
  }

  NDGC_5944({ receivedRewardIds }: GC_5944): void {
    this.receivedIds = receivedRewardIds;
  }

  NDGC_5945(task: GC_5945): void {
    this.tookTask(task);
  }
})();
