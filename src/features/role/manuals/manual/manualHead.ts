/*
 * Fills the head that the manual windows share, from nothing but the manual's row id. The id gives
 * the item for icon and name, the level text, and the quality that picks the background.
 */
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { AttrId } from '../../../../defs/GameEnum';
import type { Image, Label } from '../../../../engine';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { GongFaHelp } from '../../../../state/manuals/GongFaHelp';
import { GoodsInfoHelp } from '../../../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../../../ui/widgets/GoodsItem';
import type { GoodsItem1UI } from '../../../../ui/widgets/GoodsItem.ui';

/**
 * Any window whose layout has these four members fits, whatever its class.
 */
interface ManualHead {
  readonly img_bg: Image;
  readonly item: GoodsItem1UI;
  readonly lb_name: Label;
  readonly lb_lv: Label;
}

export function levelText(row: number): string {
  return GameUtil.format(Lang.v('xiake', 'gongfaLv'), GongFaHelp.getLevel(row));
}

/** Shows which manual a window is about. */
export function showManualHead(ui: ManualHead, row: number): void {
  // The count of 1 is only there to make an item; `SetNumNull` must come after `UpdateByItem`, so
  // that the cell shows no number.
  const item = ItemCreateHelp.createItem(AttrId.GongFa, row, 1);
  const cell = GoodsItem.of(ui.item, { opensTips: false });
  cell.UpdateByItem(item);
  cell.SetNumNull();
  GoodsInfoHelp.showName(ui.lb_name, item);
  ui.lb_lv.text = levelText(row);
  // Row to quality to file name: the dictionary's value completes the path.
  ui.img_bg.skin = `res/common/element/${GongFaHelp.gfPinzBgDict[GongFaHelp.getPinz(row)]}`;
}
