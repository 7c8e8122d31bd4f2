import { TableMng } from '../../../core/data/TableMng';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { Image } from '../../../engine';
import { RedTipMng } from '../../../framework/RedTipMng';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { MainMoreItemUI } from './MainFuncMore.ui';
import { isMoreEntryOpen } from './moreMenu';

const PLATE_HEIGHT = 254;
const NAME_Y = 92;
/** A plate has room for so many characters; each further one makes it longer. */
const ROOM = 3;
const PER_CHARACTER = 40;

/** One system of the "more" menu. */
export class MainMoreItem extends MainMoreItemUI {
  sysID = 0;

  constructor() {
    super();
    UIHelp.AddClick(this.grp_box, this, this.openSystem);
  }

  isopen(): boolean {
    return isMoreEntryOpen(this.sysID);
  }

  /** Shows a row of table `gengd`. */
  updateData(row: string): void {
    this.sysID = TableMng.v_n('gengd', row, 'tapy');
    this.grp_box.visible = this.isopen();
    if (!this.grp_box.visible) return;
    const icon = VexGlobal.PLAT_YUENAN ? TableMng.v_s('gengd', row, 'icon') : '';
    if (icon) this.showPicture(icon);
    else this.showName(TableMng.v_s('gengd', row, 'name'));
    this.refreshRedTip();
  }

  refreshRedTip(): void {
    this.img_red.visible = RedTipMng.getRedStatusAndChild(this.sysID);
  }

  private showName(name: string): void {
    this.lb_name.text = name;
    // Letters lie on their side, and take less than characters.
    const length = Math.min(name.length, Math.ceil(this.lb_name.textHeight / PER_CHARACTER));
    const further = Math.max(0, length - ROOM);
    this.bg_name.height = PLATE_HEIGHT + further * PER_CHARACTER;
    this.lb_name.y = NAME_Y + (further * PER_CHARACTER) / 2;
  }

  /** The Vietnamese build may have its names as pictures. */
  private showPicture(icon: string): void {
    this.lb_name.text = '';
    this.bg_name.getChildByName('picture')?.destroy();
    this.bg_name.addChild(new Image(`res/speres/more/${icon}.png`)).name = 'picture';
  }

  private openSystem(): void {
    if (this.isopen()) SysOpenMng.gInst().OpenSys(this.sysID);
  }
}
