/*
 * Fills one row of the level-up popup in its constructor, from a row of `kqxgn` and the system
 * that row points to. Nothing is updated later, so a changed level needs a new row object.
 */
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { FuncBtnHelp } from '../../../state/FuncBtnHelp';
import { ShengJiItemUI } from './ShengJi.ui';

/** A system that has opened with the new level, or opens next. */
export class ShengJiItem extends ShengJiItemUI {
  constructor(rowId: number) {
    super();
    const sysId = TableMng.v_n('kqxgn', rowId, 'GNKFID');
    const systems = SysOpenMng.gInst();
    const level = systems.openLevel(sysId);
    // Reaching the level exactly counts as open: at level 12 a system for 12 shows its status,
    // while one for 30 shows the lock and 30.
    const isOpen = PBrole.getLV() >= level;
    this.lb_name.text = systems.readTbValue(sysId, 'name');
    this.lb_introduce.text = TableMng.v_s('kqxgn', rowId, 'miaoshu');
    this.img_tubiao.skin = FuncBtnHelp.getIconPath(TableMng.v_s('kqxgn', rowId, 'dytb'));
    this.img_status.visible = isOpen;
    this.img_unopen.visible = !isOpen;
    this.fc_needlv.value = String(level);
  }
}
