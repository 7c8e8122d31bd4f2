/*
 * Holds the state of the whole event and sends its requests. Answer 4701 brings everything; the
 * later ones change the part they tell of: `num` after a race, `tier` after a draw, or entries of
 * `mission` and `gift`.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { reportEach, request } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_4701, GC_4702, GC_4703, GC_4704, GC_4705 } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';

/** The dragon boats: races, oars to snatch, tasks and packs. */
export const PBact230622 = new (class PBact230622 extends EventStore<GC_4701> {
  /** What the last draw of the tower brought. */
  drawn: Pick<GC_4703, 'smoke' | 'rew'> = { smoke: [], rew: '' };

  readonly ask = request(4701);
  readonly reqGame = reportEach(4702, 'point');
  readonly reqChouJiang = request(4703, 'times');
  readonly reqTask = request(4704, 'id');
  readonly reqLiBao = request(4705, 'id');

  NDGC_4701(info: GC_4701): void {
    this.opened(info);
  }

  NDGC_4702({ num, rew }: GC_4702): void {
    this.patch({ num });
    // A race may bring nothing; only a reward that is there flies.
    if (rew) UIOpen.GoodsFlyMoreShow?.(ItemCreateHelp.itemsIn(rew));
  }

  NDGC_4703({ tier, smoke, rew }: GC_4703): void {
    this.patch({ tier });
    // Kept apart from `info`, as it tells of one draw and is replaced by the next.
    this.drawn = { smoke, rew };
  }

  NDGC_4704({ update }: GC_4704): void {
    this.put('mission', ...update);
  }

  NDGC_4705({ update }: GC_4705): void {
    this.put('gift', update);
  }
})();
