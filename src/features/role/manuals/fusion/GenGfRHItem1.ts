import { use } from '../../../../core/data/registry/helpers';
import { UIOpen } from '../../../../core/data/registry/openers';
import { GameColor } from '../../../../core/text/GameColor';
import { AttrId } from '../../../../defs/GameEnum';
import { registerLayoutClass } from '../../../../engine';
import type { Item } from '../../../../proto';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { GoodsItem } from '../../../../ui/widgets/GoodsItem';
import { GenGongfaTip } from '../manual/GenGongfaTip';
import { GenGfRHItem1UI } from './GeneralGongfaRH.ui';
import { isCovered, ownedOf } from './recipe';

/** The manual to make, or one of its materials. */
export class GenGfRHItem1 extends GenGfRHItem1UI {
  private readonly goods = GoodsItem.of(this.item, { opensTips: false });

  /** `isTarget` for the manual that comes out, which nobody has to own. */
  setTBID(item: Item | null, isTarget: boolean): void {
    this.spr_have.visible = item !== null;
    if (!item) return;
    const isManual = item.type === AttrId.GongFa;
    const isMissing = !isTarget && !isCovered(item);
    this.goods.UpdateByItem(item);
    this.goods.SetNumNull();
    this.goods.addClick(this, () => {
      if (isManual) GenGongfaTip.createByTip(item.id);
      else if (isMissing) UIOpen.ToolsGetLocalShow?.(item);
      else use('ToolsHelp')?.ShowTips(item.type, item.id);
    });
    const { name, quality } = ConsumeHelp.getItemInfo(item);
    this.lb_name.text = name;
    this.lb_name.color = GameColor.getColorScene(quality);
    this.img_add.visible = isMissing && !isManual;
    this.lb_use.html = isTarget
      ? ''
      : ConsumeHelp.getResLbShow(ownedOf(item), item.num, false, 0, '#8fd29b', '#ce5344');
  }
}
registerLayoutClass(GenGfRHItem1UI.path, GenGfRHItem1);
