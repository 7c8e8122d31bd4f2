/*
 * Fills the player's card from the role's current data and opens the windows that change it. Setup
 * happens once in init, which also hides what the platform flags forbid. After that refByNetData
 * rewrites all texts, the portrait and the experience bar, while refreshRedTip sets the red dots
 * apart from it. The bar relies on the full width that init has stored.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { SysId } from '../../../../defs/SysId';
import { RedTipMng } from '../../../../framework/RedTipMng';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { PBmingwang } from '../../../../state/role/PBmingwang';
import { RoleHelp } from '../../../../state/role/RoleHelp';
import { HeadItemHelp } from '../../../../ui/widgets/HeadItemHelp';
import { EditorHead } from './EditorHead';
import { RoleInfoUI } from './RoleInfo.ui';
import { RoleName } from './RoleName';
import { RoleSetting } from './RoleSetting';

const HEAD_SIZE = 164;

/** The player's own card, from which he changes how others see him. */
export class RoleInfo extends view(RoleInfoUI) {
  private head!: ReturnType<typeof HeadItemHelp.Create2>;
  private barWidth = 0;

  override init(): void {
    super.init();
    const { ui } = this;
    // Must be read before showExperience first narrows the bar, or later widths would be taken
    // from an already shortened one.
    this.barWidth = ui.pn_bar.width;
    this.head = HeadItemHelp.Create2(ui.img_head, HEAD_SIZE, true);
    ui.btn_name.visible = !VexGlobal.UNEDITE_TEXT;
    // Hides the whole row with its button and red dot, so refreshRedTip may set that dot
    // regardless.
    ui.box_vip.visible = !VexGlobal.iosNoChongzhi;
    this.head.addClick(this, EditorHead.create);
    UIHelp.AddClick(ui.btn_copy, this, this.copyUid);
    UIHelp.AddClick(ui.btn_name, this, RoleName.create);
    UIHelp.AddClick(ui.btn_setting, this, RoleSetting.create);
    UIHelp.AddClick(ui.btn_head, this, EditorHead.create);
    UIHelp.AddClick(ui.btn_vip, this, () => SysOpenMng.gInst().OpenSys(SysId.VIP));
  }

  override refByNetData(): void {
    const { ui } = this;
    ui.lb_name.text = PBrole.getName();
    ui.lb_power.text = GameUtil.numberShow(PBrole.getPower());
    ui.lb_lv.text = String(PBrole.getLV());
    ui.lb_vip.text = `VIP ${PBrole.getVipLv()}`;
    // Fame level 0 has no name to look up, so the line stays empty.
    ui.lb_fame.text = PBmingwang.currLV ? TableMng.v_s('mingwang', PBmingwang.currLV, 'name') : '';
    ui.lb_guild.text = PBrole.getSect() || Lang.v('playerinfo', 'faction_no');
    ui.lb_uid.text = PBrole.rBInfo?.uid ?? '';
    RoleHelp.setImgSkin_CH(ui.img_title, 0, true);
    this.head.updateIcon(PBrole.getHeadId());
    this.head.updateFrame(PBrole.getHeadFrame());
    this.showExperience();
  }

  override refreshRedTip(): void {
    this.ui.img_redVip.visible = RedTipMng.getRedStatus(SysId.VIP);
    // One dot stands for three kinds of looks. Heads are left out, as headKind in looks.ts marks
    // none of them as new.
    this.ui.img_redHead.visible = RedTipMng.getRedStatus1([SysId.ROLE_TITLE, SysId.ROLE_TOUXIAN, SysId.ROLE_FRAME]);
  }

  /**
   * Shows progress towards the next level. With 30 held and 120 needed the bar takes a quarter of
   * its full width. More experience than needed stops at the full width, though the label still
   * tells the true numbers. If the next level is not above the present one, needed is 0: the bar
   * is full and the label says that the highest level is reached, which also avoids a division by
   * zero.
   */
  private showExperience(): void {
    const held = PBrole.getExp();
    const next = RoleHelp.getNextLvLowMax();
    const needed = next > PBrole.getLV() ? TableMng.v_n('rolelv', next, 'maxExp') : 0;
    this.ui.pn_bar.width = this.barWidth * Math.min(1, needed > 0 ? held / needed : 1);
    this.ui.lb_bar.text = needed > 0 ? `${GameUtil.numberShow(held)}/${GameUtil.numberShow(needed)}` : '已满级';
  }

  private copyUid(): void {
    VexGlobal.copyStrToClipboard();
    say(Lang.v('playerinfo', 'fuzhicg'));
  }
}
