/*
 * Fills one cell of a menu from a system's id, with its icon, name and red dot, and opens that
 * system on a touch of the icon or the name. Calling updateData again turns the same cell over to
 * another system: the touch handlers are bound once and read sysId when the touch comes.
 */
import { SysId } from '../../../defs/SysId';
import { RedTipMng } from '../../../framework/RedTipMng';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayerMng } from '../../../framework/UILayerMng';
import { MainMergeItemUI } from './MainMerge.ui';

const ICONS: Readonly<Record<number, string>> = {
  [SysId.FUSE_MERGE]: 'res/main/icon_zbdz.png',
  [SysId.LIAN_YAO]: 'res/main/icon_lianyao.png',
  [SysId.FUSE_RECYCLE_EQUIP]: 'res/main/icon_zbhs.png',
  [SysId.FUSE_RESET_XIAKE]: 'res/main/icon_xkhy.png',
  [SysId.FUSE_RECYCLE_GONG_FA]: 'res/main/icon_gfhs.png',
  [SysId.FUSE_GONG_FA_RESET]: 'res/main/icon_gfhy.png',
};

/** One system of the smithy's menu; a touch closes the menu and opens it. */
export class MainMergeItem extends MainMergeItemUI {
  private sysId = 0;

  constructor(sysId: number) {
    super();
    UIHelp.AddClick(this.btn_func, this, this.openSystem, [], true);
    UIHelp.AddClick(this.lb_name, this, this.openSystem);
    this.updateData(sysId);
  }

  updateData(sysId: number): void {
    this.sysId = sysId;
    this.btn_func.skin = ICONS[sysId] ?? '';
    this.lb_name.text = SysOpenMng.gInst().readTbValue(sysId, 'name');
    // Runs after sysId is set, because the dot is looked up by that field and not by the argument.
    this.refreshRedTip();
  }

  refreshRedTip(): void {
    this.img_red.visible = RedTipMng.getRedStatus(this.sysId);
  }

  private openSystem(): void {
    // removeTLy isn't told which view to remove, so it has to run before OpenSys brings another
    // view to the front.
    UILayerMng.gInst().removeTLy();
    SysOpenMng.gInst().OpenSys(this.sysId);
  }
}
