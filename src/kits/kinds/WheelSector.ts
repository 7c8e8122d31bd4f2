/*
 * Builds one sector in its constructor from a cell, an angle and a function that finds pictures;
 * after that `isLit` shows or hides the light. A touch on the tip button asks `ToolsHelp` for the
 * item's tips, and does nothing if that helper isn't there.
 */
import { use } from '../../core/data/registry/helpers';
import { GameUtil } from '../../core/text/GameUtil';
import { UIHelp } from '../../framework/UIHelp';
import type { Item } from '../../proto';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../ui/widgets/GoodsInfoHelp';
import { WheelSectorUI } from './WheelPage.ui';
import type { WheelCell } from './wheel';

/** One prize on a wheel. Its ground turns with its place, what it holds stays upright. */
export class WheelSector extends WheelSectorUI {
  private readonly item: Item;

  readonly prize: number;

  constructor({ id, reward, isRare, label }: WheelCell, angle: number, art: (name: string) => string) {
    super();
    this.prize = id;
    this.item = ItemCreateHelp.createItemByString(reward);
    const { iconskin, quality } = GoodsInfoHelp.getNIQInfo(this.item.id, this.item.type);
    // Quality less one picks the ground, but at least 1: qualities 1 and 2 both take `_01`,
    // quality 4 takes `_03`.
    this.img_bg.skin = art(`wheel_${isRare ? 'plate' : 'sector'}_0${Math.max(1, quality - 1)}.png`);
    this.img_light.skin = art('light.png');
    this.img_bg.rotation = this.img_light.rotation = angle;
    this.img_icon.skin = iconskin;
    this.lb_num.text = label ?? GameUtil.numberShow(this.item.num);
    UIHelp.AddClick(this.btn_tip, this, () => use('ToolsHelp')?.ShowTips(this.item.type, this.item.id));
  }

  set isLit(value: boolean) {
    this.img_light.visible = value;
  }
}
