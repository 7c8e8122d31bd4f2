/*
 * Builds one sector from its reward string, angle and art lookup; afterwards only its light
 * changes, through isLit. WheelPage places it and compares `prize` with the ids won, so that
 * number must be the cell's id.
 */
import { use } from '../../core/data/registry/helpers';
import type { Item } from '../../proto';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { UIHelp } from '../framework/UIHelp';
import { GoodsInfoHelp } from '../widgets/GoodsInfoHelp';
import { WheelSectorUI } from './WheelPage.ui';

/** One prize on a wheel. Its ground turns with its place, what it holds stays upright. */
export class WheelSector extends WheelSectorUI {
  private readonly item: Item;

  constructor(
    readonly prize: number,
    text: string,
    isRare: boolean,
    angle: number,
    art: (name: string) => string,
  ) {
    super();
    this.item = ItemCreateHelp.createItemByString(text);
    const { iconskin, quality } = GoodsInfoHelp.getNIQInfo(this.item.id, this.item.type);
    // The picture's number is one below the quality but at least 1: quality 4 takes 03, while 2
    // and 1 both take 01.
    this.img_bg.skin = art(`wheel_${isRare ? 'plate' : 'sector'}_0${Math.max(1, quality - 1)}.png`);
    this.img_light.skin = art('light.png');
    this.img_bg.rotation = this.img_light.rotation = angle;
    this.img_icon.skin = iconskin;
    this.lb_num.text = String(this.item.num);
    UIHelp.AddClick(this.btn_tip, this, () => use('ToolsHelp')?.ShowTips(this.item.type, this.item.id));
  }

  set isLit(value: boolean) {
    this.img_light.visible = value;
  }
}
