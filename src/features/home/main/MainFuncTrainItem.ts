/*
 * Fills one entry of the training menu with name, icon and red dot, and opens its system when
 * touched. The dot is set on creation and again whenever the menu calls `refreshRedTip`.
 */
import { use } from '../../../core/data/registry/helpers';
import { SysId } from '../../../defs/SysId';
import { RedTipMng } from '../../../framework/RedTipMng';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayerMng } from '../../../framework/UILayerMng';
import { MainFuncTrainItemUI } from './MainFuncTrain.ui';

/**
 * Two systems ask their own helpers, the others the general red dot store. A helper that isn't
 * registered means no dot.
 */
function hasRedDot(sysId: number): boolean {
  if (sysId === SysId.MINGWANG) return use('ItemHelp')?.isMingWangUpRed() ?? false;
  if (sysId === SysId.PET) return Boolean(use('PetHelp')?.petRed());
  return RedTipMng.getRedStatus(sysId);
}

/** One system of the training menu; a touch closes the menu and opens it. */
export class MainFuncTrainItem extends MainFuncTrainItemUI {
  constructor(
    name: string,
    icon: string,
    readonly sysId: number,
  ) {
    super();
    this.btn_func.name = name;
    this.img_icon.skin = icon;
    this.lb_name.text = SysOpenMng.gInst().readTbValue(sysId, 'name');
    this.refreshRedTip();
    UIHelp.AddClick(this.btn_func, this, this.openSystem, [], true);
  }

  refreshRedTip(): void {
    this.img_red.visible = hasRedDot(this.sysId);
  }

  private openSystem(): void {
    // The menu must go first: afterwards the newly opened view would be the top layer.
    UILayerMng.gInst().removeTLy();
    SysOpenMng.gInst().OpenSys(this.sysId);
  }
}
