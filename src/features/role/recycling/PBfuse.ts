import { UIOpen } from '../../../core/data/registry/openers';
import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import type { AttrId } from '../../../defs/GameEnum';
import type { GC_3822, GC_3824, GC_3825, GongFaItem, SimpleItem } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';

/** Heroes go by texts, everything else by the units of the bag. */
export interface Chosen {
  readonly heroes: readonly string[];
  readonly units: readonly string[];
}

type Command = 3822 | 3823 | 3824 | 3825;

/** What a reset or the melting down of things gives back. */
export const PBfuse = new (class PBfuse extends Store {
  /** What the chosen things would bring; null until the server has told it of just these. */
  lookBacks: SimpleItem[] | null = null;

  reqResetLook(type: AttrId, chosen: Chosen): void {
    this.lookBacks = null;
    this.ask(3822, type, chosen);
  }

  reqReset(type: AttrId, chosen: Chosen): void {
    this.ask(3823, type, chosen);
  }

  reqRecycleLook(type: AttrId, chosen: Chosen): void {
    this.lookBacks = null;
    this.ask(3824, type, chosen);
  }

  reqRecycle(type: AttrId, chosen: Chosen): void {
    this.ask(3825, type, chosen);
  }

  reqRecycleGongFa(manuals: readonly Pick<GongFaItem, 'id'>[]): void {
    if (manuals.length > 0) request(3830, { param: manuals.map(({ id }) => `${id}_1`).join(',') });
  }

  NDGC_3822({ rewards }: GC_3822): void {
    this.lookBacks = rewards;
  }

  NDGC_3824({ rewards }: GC_3824): void {
    this.lookBacks = rewards;
  }

  NDGC_3825({ rew }: GC_3825): void {
    if (rew) UIOpen.GoodsFlyMoreShow?.(ItemCreateHelp.itemsIn(rew));
  }

  private ask(command: Command, type: AttrId, { heroes, units }: Chosen): void {
    if (heroes.length + units.length > 0) request(command, { type, strOnlyId: [...heroes], numOnlyId: [...units] });
  }
})();
