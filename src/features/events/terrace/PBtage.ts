/*
 * Holds the event's state for a puzzle with tasks and a wheel. 1732 opens it, and the later
 * answers replace the fields they carry. The wheel's last result stays outside the info, in drawn.
 */
import { request } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { Drawn } from '../../../kits/kinds/wheel';
import type { GC_1732, GC_1733, GC_1734, GC_1735, GC_1736 } from '../../../proto';

/** Dancing round the fire of eighteen villages. */
export const PBtage = new (class PBtage extends EventStore<GC_1732> {
  drawn: Drawn = { ids: [], items: '' };

  readonly ask = request(1732);
  readonly reqTaGeImage = request(1733, 'site');
  readonly reqTaGeImageAward = request(1734, 'id');
  readonly reqTaGeImageTask = request(1735, 'id');
  readonly reqTaGeCircle = request(1736, 'type');

  NDGC_1732(info: GC_1732): void {
    this.opened(info);
  }

  NDGC_1733({ puzzleSite, puzzleNum, pieces }: GC_1733): void {
    this.patch({ puzzleSite, puzzleNum, pieces });
  }

  NDGC_1734({ puzzleRew }: GC_1734): void {
    this.patch({ puzzleRew });
  }

  NDGC_1735({ id, pieces }: GC_1735): void {
    // Claiming a task also changes the pieces, so one answer updates both.
    this.patch({ pieces });
    this.claimed('tasks', id);
  }

  NDGC_1736({ rew, rewardId, blessValue }: GC_1736): void {
    // blessValue belongs to the info, the ids and prizes to this one draw.
    this.patch({ blessValue });
    this.drawn = { ids: rewardId, items: rew };
  }
})();
