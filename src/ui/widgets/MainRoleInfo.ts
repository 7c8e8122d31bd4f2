/*
 * Fills the role's block from the role's data and opens the role and VIP systems on a tap.
 * updateInfo renews the Drawing, whose function, draw, writes the texts, the bar and the head. The
 * red dots aren't part of that: refreshRedTip has to be called for them.
 */
import { Drawing } from '../../core/data/changes';
import { PBrole } from '../../core/data/PBrole';
import { TableMng } from '../../core/data/TableMng';
import { VexGlobal } from '../../core/host/VexGlobal';
import { GameUtil } from '../../core/text/GameUtil';
import { SysId } from '../../defs/SysId';
import { RedTipMng } from '../../framework/RedTipMng';
import { SysOpenMng } from '../../framework/SysOpenMng';
import { UIHelp } from '../../framework/UIHelp';
import { RoleHelp } from '../../state/role/RoleHelp';
import { XiakeHelp } from '../heroes/XiakeHelp';
import { HeadItemHelp } from './HeadItemHelp';
import { MainRoleInfoUI } from './MainRoleInfo.ui';

const LOWEST_QUALITY = 2;

/** The role's block on the main view: head, name, level, power, VIP and experience. */
export class MainRoleInfo {
  readonly node = new MainRoleInfoUI();
  /**
   * The head replaces img_head, which is destroyed, so that node can't be used afterwards.
   */
  private readonly head = HeadItemHelp.Create2(this.node.img_head, 116, true);
  private readonly drawing = new Drawing(this.node, () => this.draw());
  /**
   * Has to be read before the first draw narrows the panel, or the full width would be lost.
   */
  private readonly barWidth = this.node.pn_exp.width;

  constructor() {
    UIHelp.AddClick(this.node.btn_head, this, () => SysOpenMng.gInst().OpenSys(SysId.ROLE_INFO));
    UIHelp.AddClick(this.node.btn_vip, this, () => SysOpenMng.gInst().OpenSys(SysId.VIP), [], true);
    this.updateInfo();
  }

  updateInfo(): void {
    this.drawing.renew();
  }

  private draw(): void {
    const { node } = this;
    node.lb_name.text = VexGlobal.adaptui_weixin ? '' : PBrole.getName();
    // A quality of 0 counts as 2.
    node.lb_name.color = XiakeHelp.getShowPinzColor(XiakeHelp.getRolePinz() || LOWEST_QUALITY, true);
    node.lb_lv.text = String(PBrole.getLV());
    node.lb_zl.text = GameUtil.numberShow(PBrole.getPower());
    node.fc_vip.text = `VIP ${PBrole.getVipLv()}`;
    node.spr_vip.visible = !VexGlobal.iosNoChongzhi;
    node.img_expadd.visible = PBrole.haveExpUp;
    this.showExperience(PBrole.getExp());
    this.head.updateIcon(PBrole.getHeadId());
    this.head.updateFrame(PBrole.getHeadFrame());
  }

  refreshRedTip(): void {
    this.node.img_red_vip.visible = RedTipMng.getRedStatus(SysId.VIP);
    this.node.img_red_head.visible = RedTipMng.getRedStatus1([SysId.ROLE_TITLE, SysId.ROLE_TOUXIAN, SysId.ROLE_FRAME]);
  }

  private showExperience(experience: number): void {
    const needed = TableMng.v_n('rolelv', RoleHelp.getNextLvLowMax(), 'maxExp');
    // With 150 of 200 the ratio is 0.75: the bar gets 240 * 0.75 = 180 and the text says 75%.
    // Surplus experience stops at 1, and a need of 0 gives 0 instead of a division by zero.
    const ratio = needed > 0 ? Math.min(1, experience / needed) : 0;
    this.node.pn_exp.visible = ratio > 0;
    this.node.pn_exp.width = this.barWidth * ratio;
    // Rounded down, so 100% appears only when the bar is full.
    this.node.lb_exp.text = `${Math.floor(ratio * 100)}%`;
  }
}
