import { EventMng } from '../../core/data/registry/EventMng';
import { use } from '../../core/data/registry/helpers';
import { TableMng } from '../../core/data/TableMng';
import { RedTipMng } from '../../framework/RedTipMng';
import { SysOpenMng } from '../../framework/SysOpenMng';
import { UIHelp } from '../../framework/UIHelp';
import { ActivityHelp } from '../../state/welfare/ActivityHelp';
import { ActivityUnitListTabUI } from './ActivityUnitList.ui';
import type { ServerIcon } from './serverIcons';

/** One activity in the grid below an icon; a tap opens it and closes the grid. */
export class ActivityUnitListTab extends ActivityUnitListTabUI {
  constructor(readonly info: ServerIcon) {
    super();
    const systems = SysOpenMng.gInst();
    const icon = TableMng.v_s('openchild', info.id, 'erjiicon') || systems.iconSysRT(info.id);
    if (icon) this.img_icon.skin = `res/icon/activity/${icon}.png`;
    this.lb_name.text = systems.readTbValue(info.id, 'name');
    this.refreshRedTip();
    UIHelp.AddClick(this.btn_click, this, this.open, [], true);
  }

  refreshRedTip(): void {
    const { id } = this.info;
    // Only what the server lists as an icon has rules of the platform.
    const isTimed = ActivityHelp.getXianShiAct(id) !== null;
    this.img_red.visible = isTimed ? RedTipMng.getRedStatus(id) : (use('YunyingRedHelp')?.getRedStatu(id) ?? false);
  }

  private open(): void {
    SysOpenMng.gInst().OpenSys(this.info.id);
    EventMng.instance.event(EventMng.ActivityUnitListClose);
  }
}
