import { request } from '../../../core/net/request';
import { AttrId } from '../../../defs/GameEnum';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_4471, GC_4472, GC_4473, GC_4474, GC_4476, GC_4477 } from '../../../proto';
import { keeps } from '../../../state/bag/keepers';
import { EggKind } from './eggs';

/** New Year's Day: a bag a day, salted eggs layer by layer, a shop for their stars, and packs. */
export const PByuandan = new (class PByuandan extends EventStore<GC_4471> {
  /** What the last blow brought to light. */
  blow: GC_4473 | null = null;

  readonly ask = request(4471);
  readonly reqFuDai = request(4472);
  readonly reqEgg = request(4473, 'pos');
  readonly reqLayer = request(4474);
  readonly reqGift = request(4476, 'id');
  readonly reqBuy = request(4477, 'id', 'num');

  /** The bag of the day waits. */
  hasBag(): boolean {
    return this.info?.stage === 0;
  }

  NDGC_4471(info: GC_4471): void {
    this.opened(info);
  }

  NDGC_4472({ stage }: GC_4472): void {
    this.patch({ stage });
  }

  /** After a squib all eggs of the layer are whole again. */
  NDGC_4473(blow: GC_4473): void {
    this.blow = blow;
    const { pos, type, rew, point } = blow;
    const others = (this.info?.eggList ?? []).filter((egg) => egg.pos !== pos);
    this.patch({ point, eggList: type === EggKind.squib ? [] : [...others, { pos, type, rew }] });
  }

  NDGC_4474(layer: GC_4474): void {
    this.patch(layer);
  }

  NDGC_4476({ oneGift }: GC_4476): void {
    this.put('giftBuy', oneGift);
  }

  NDGC_4477({ update, point }: GC_4477): void {
    this.patch({ point });
    this.put('shop', update);
  }
})();

/** The bag counts the stars of the eggs as a resource. */
const YuanDanHelp = { getYDPiont: (): number => PByuandan.info?.point ?? 0 };

keeps({ counts: { [AttrId.XuYuanStar]: YuanDanHelp.getYDPiont } });
