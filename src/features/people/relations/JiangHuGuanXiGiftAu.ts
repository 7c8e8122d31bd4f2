/*
 * Shows one hero's head, quality background and level in the gift row. The owning page calls
 * updateData and setSelect when something changes.
 */
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import type { GuanXiXiaKeVo } from './JiangHuGuanXiHelp';
import { PBjianghuguanxi } from './PBjianghuguanxi';
import { JiangHuGuanXiGiftAuUI } from './pages.ui';

const SQUARE_HEAD = 1;

/** A hero in the row of those who take gifts. */
export class JiangHuGuanXiGiftAu extends JiangHuGuanXiGiftAuUI {
  constructor(private readonly hero: GuanXiXiaKeVo) {
    super();
    XiakeHelp.setXiaKeItemBgName(this.img_bg, hero.pz);
    this.img_head.skin = XiakeHelp.getHeadSkin(hero.xkInfo, SQUARE_HEAD);
    this.setSelect(false);
    this.updateData();
  }

  updateData(): void {
    // The level in `hero` dates from when the list was built, so the current one is read here.
    this.lb_exp.text = String(PBjianghuguanxi.getInfo(this.hero.xkId)?.level ?? 0);
  }

  setSelect(on: boolean): void {
    this.img_sel.visible = on;
  }
}
