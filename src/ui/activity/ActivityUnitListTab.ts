/*
 * Shows the icon, name and red dot of one activity and opens its system on a tap. The grid is
 * closed through an event, so the cell needs no reference to it.
 */
import { EventMng } from '../../core/data/registry/EventMng';
import { use } from '../../core/data/registry/helpers';
import { TableMng } from '../../core/data/TableMng';
import { SysOpenMng } from '../framework/SysOpenMng';
import { UIHelp } from '../framework/UIHelp';
import { ActivityUnitListTabUI } from './ActivityUnitList.ui';
import type { ServerIcon } from './serverIcons';

/** One activity in the grid below an icon; a tap opens it and closes the grid. */
export class ActivityUnitListTab extends ActivityUnitListTabUI {
  constructor(readonly info: ServerIcon) {
    super();
    const systems = SysOpenMng.gInst();
    // The table's own icon wins over the one of the system; if both are empty, the skin stays
    // untouched.
    const icon = TableMng.v_s('openchild', info.id, 'erjiicon') || systems.iconSysRT(info.id);
    if (icon) this.img_icon.skin = `res/icon/activity/${icon}.png`;
    this.lb_name.text = systems.readTbValue(info.id, 'name');
    this.refreshRedTip();
    UIHelp.AddClick(this.btn_click, this, this.open, [], true);
  }

  refreshRedTip(): void {
    // Without a registered YunyingRedHelp the dot stays hidden.
    this.img_red.visible = use('YunyingRedHelp')?.getRedStatu(this.info.id) ?? false;
  }

  private open(): void {
    SysOpenMng.gInst().OpenSys(this.info.id);
    EventMng.instance.event(EventMng.ActivityUnitListClose);
  }
}
