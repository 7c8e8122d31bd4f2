import { PBrole } from '../../../core/data/PBrole';
import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { NetSocket } from '../../../core/net/NetSocket';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { AttrId } from '../../../defs/GameEnum';
import { PBxiake } from '../../../state/heroes/PBxiake';
import { XiakeHelp } from '../../../state/heroes/XiakeHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { view } from '../../../ui/framework/view';
import { GenXiayiUpUI } from './GenXiayiUp.ui';

const BAR_WIDTH = 536;

/** Raises the chivalry level, which good deeds pay for. */
export class GenXiayiUp extends view(GenXiayiUpUI) {
  override init(): void {
    super.init();
    UIHelp.AddClick(this.ui.btn_close, this, this.close, [], true);
    UIHelp.AddClick(this.ui.btn_up, this, this.raise, [], true);
  }

  override refByNetData(): void {
    const { ui } = this;
    const level = PBxiake.xiayiLv;
    const isFull = XiakeHelp.isFullXiayi();
    const need = TableMng.v_n('xiayidengji', isFull ? level : level + 1, 'xiayiz');
    const value = PBrole.getXiayiValue();
    ui.lb_lv.text = GameUtil.format(Lang.v('xiake', 'xiayiLv'), level);
    ui.lb_des.text = Lang.v('xiake', 'xiayiDes');
    ui.lb_bar.text = `${value}/${need}`;
    ui.pn_bar.width = BAR_WIDTH * (isFull ? 1 : Math.min(1, value / need));
    ui.lb_need.text = isFull ? Lang.v('xiake', 'xiayiFull') : '';
    ui.btn_up.visible = !isFull;
    ui.img_red.visible = XiakeHelp.isEngoughXiayi();
  }

  private raise(): void {
    if (XiakeHelp.isEngoughXiayi()) NetSocket.sendMsg(1180, {});
    else UIOpen.ToolsGetLocalShow?.(ItemCreateHelp.createItem(AttrId.Xiayi, 0));
  }
}
