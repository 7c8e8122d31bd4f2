import { UIOpen } from '../../../core/data/registry/openers';
import { Store } from '../../../core/data/Store';
import { TableMng } from '../../../core/data/TableMng';
import { report, request } from '../../../core/net/request';
import type { GC_5491, GC_5492, GC_5493, GC_5494, GC_5495, GC_5496 } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';

/** What the server keeps of the small games: cleared levels, and the rewards claimed today. */
export const PBsgame = new (class PBsgame extends Store {
  /** The cleared levels of the first survival game. */
  readonly ydinfoDic = new Set<number>();
  /** The rewards of the last clear. */
  ydrews = '';
  /** The victory waits for them, to show them. */
  awaitsRewards = false;
  sjIds: number[] = [];
  paokuIds: number[] = [];

  readonly reqydInfo = request(5491);
  readonly reqygGetRew = report(5492, 'level');
  readonly reqsjInfo = request(5493);
  readonly reqsjGetRew = report(5494, 'ids');
  readonly reqPaokuInfo = request(5495);
  readonly reqPaokuGetRew = report(5496, 'id');

  clearByZero(): void {
    this.sjIds = [];
    this.paokuIds = [];
  }

  NDGC_5491({ levels }: GC_5491): void {
    this.ydinfoDic.clear();
    for (const level of levels) this.ydinfoDic.add(level);
  }

  NDGC_5492({ level, rew }: GC_5492): void {
    if (level > 0) this.ydinfoDic.add(level);
    this.ydrews = rew;
    if (rew && !this.awaitsRewards) UIOpen.GoodsFlyOneShowAll?.(ItemCreateHelp.itemsIn(rew));
  }

  NDGC_5493({ ids }: GC_5493): void {
    this.sjIds = ids;
  }

  NDGC_5494({ ids }: GC_5494): void {
    this.sjIds.push(...ids);
    const rewards = ids.flatMap((id) => ItemCreateHelp.itemsIn(TableMng.v_s('sj_jiangli', id, 'jl')));
    if (rewards.length > 0) UIOpen.GoodsFlyMoreShow?.(ItemCreateHelp.overlayItemNums([], rewards));
  }

  NDGC_5495({ runRewId }: GC_5495): void {
    this.paokuIds = runRewId;
  }

  NDGC_5496({ id }: GC_5496): void {
    this.paokuIds.push(...id);
  }
})();
