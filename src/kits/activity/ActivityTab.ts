import { RedTipMng } from '../../framework/RedTipMng';
import { SysOpenMng } from '../../framework/SysOpenMng';
import { ActivityTabUI } from './ActivityTab.ui';

/** What a tab stands for. */
export interface ActivityTabData {
  /** A system, or a number of the window's own. */
  readonly funId: number;
  /** A picture with the tab's name; without one the tab shows the name of the system. */
  readonly tabSkin: string;
  /** Where the red dot comes from, when it isn't the one of the system. */
  readonly isRed?: () => boolean;
}

/** The tab of every window that lists its pages this way. */
export class ActivityTab extends ActivityTabUI {
  setData({ funId, tabSkin, isRed }: ActivityTabData, current: number): void {
    this.btn_ok.selected = funId === current;
    if (tabSkin.length > 1) this.btn_ok.skin = tabSkin;
    else this.btn_ok.label = SysOpenMng.gInst().readTbValue(funId, 'name');
    this.img_red.visible = isRed ? isRed() : RedTipMng.getRedStatus(funId);
  }
}
