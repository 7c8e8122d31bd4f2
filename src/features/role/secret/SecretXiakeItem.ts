import { EventMng } from '../../../core/data/registry/EventMng';
import { AttrId } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import type { XiaKeInfo } from '../../../proto';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { SecretXiakeItemUI } from './Secret.ui';

/** Sizes by the distance to the chosen hero. */
const SCALES = [1.2, 1, 0.8];
const SHIFT = 40;
/** Names of those far from the middle can still be read. */
const NAME_SIZE = 26;

/** A hero in the row above the wheel. */
export class SecretXiakeItem extends SecretXiakeItemUI {
  private index = 0;
  private distance = 0;

  constructor(private readonly restX: number) {
    super();
    this.anchorX = 0.5;
    UIHelp.AddClick(this.btn_ok, this, () => EventMng.instance.event(EventMng.SecretXiakeSelect, this.index));
  }

  updateData(hero: XiaKeInfo | undefined, index: number, chosen: number): void {
    this.index = index;
    this.distance = index - chosen;
    this.visible = hero !== undefined;
    this.btn_ok.mouseEnabled = true;
    this.x = this.restX;
    this.resize(SCALES[Math.min(2, Math.abs(this.distance))]!);
    if (!hero) return;
    this.img_head.skin = GoodsInfoHelp.getNIQInfo(hero.sysId, AttrId.General, true).iconskin;
    XiakeHelp.setGenName(this.lb_name, hero, true);
  }

  /** Follows a drag: who comes to the middle grows, who leaves it shrinks. */
  updateMoveScale(progress: number, toRight: boolean): void {
    const direction = toRight ? 1 : -1;
    const comes = this.distance * direction < 0;
    const away = Math.abs(this.distance);
    this.btn_ok.mouseEnabled = false;
    if (away === 0 || (away === 1 && comes)) this.x = this.restX + SHIFT * progress * direction;
    if (away === 0) this.resize(1 + 0.2 * (1 - progress));
    else if (away === 1) this.resize(comes ? 1 + 0.2 * progress : 0.8 + 0.2 * (1 - progress));
    else if (away === 2 && comes) this.resize(0.8 + 0.2 * progress);
  }

  private resize(scale: number): void {
    this.scale(scale, scale);
    this.lb_name.fontSize = Math.round(NAME_SIZE / Math.min(1, scale));
  }
}
