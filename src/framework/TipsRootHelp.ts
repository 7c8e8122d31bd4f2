import { StageLayers } from '../core/host/StageLayers';
import { Sprite } from '../engine';

/** Groups of notices on the tips layer. */
export enum TipsChildKey {
  yaoqianshu = 1,
  flyone = 2,
  flyoneword = 3,
  jianwenlu = 4,
  petword = 5,
  chuangjgd = 6,
  crjhgd = 7,
  fbtocrjh = 8,
}

/** The tips layer, with one sprite for each group of notices. */
export class TipsRootHelp {
  private static readonly dictChilds = new Map<TipsChildKey, Sprite>();

  static getTipsRoot(): Sprite {
    return StageLayers.getTipsCh();
  }

  static getChild(key: TipsChildKey): Sprite {
    const known = TipsRootHelp.dictChilds.get(key);
    if (known && !known.destroyed) return known;
    const child = TipsRootHelp.getTipsRoot().addChild(new Sprite());
    TipsRootHelp.dictChilds.set(key, child);
    return child;
  }

  static destroyChildren(): void {
    TipsRootHelp.getTipsRoot().destroyChildren();
    TipsRootHelp.dictChilds.clear();
  }
}
