import type { XiaKeInfo } from '../../../proto';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { GeneralHead1UI } from './GeneralHead1.ui';

/** The cell of every list of owned heroes. */
export class GeneralHead1 extends GeneralHead1UI {
  /** `scene` when the cell stands on a dark ground. */
  setData(hero: XiaKeInfo, scene = false): void {
    XiakeHelp.setGenHeadBgSkin(this.img_bg, hero.sysId, hero.juexingLv);
    XiakeHelp.setGenBgSkin2(this.img_frame, hero.sysId, hero.juexingLv);
    XiakeHelp.setGenZhiyeSkin(this.img_zhiye, hero.sysId, 2);
    XiakeHelp.setGenName(this.lb_name, hero, scene);
    this.img_icon.skin = XiakeHelp.getHeadSkin(hero);
    this.img_lv.visible = true;
    this.lb_lv.text = String(hero.lv);
    this.img_inMatrix.visible = hero.inMatrix === 1;
    this.img_red.visible = XiakeHelp.isXiakeRedById(hero.id);
  }
}
