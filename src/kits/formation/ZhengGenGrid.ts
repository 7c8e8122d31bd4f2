/*
 * Draws a hero of the list and answers a tap on him: one who stands in the formation gets the
 * window of ZhengGenOper, another is requested for a free slot. The cell doesn't place him itself;
 * it sends the request or says why there can be none. A tap before setData does nothing.
 */
import { PBrole } from '../../core/data/PBrole';
import { say } from '../../core/data/registry/prompts';
import { TableMng } from '../../core/data/TableMng';
import { Lang } from '../../core/text/Lang';
import { UIHelp } from '../../framework/UIHelp';
import type { XiaKeInfo } from '../../proto';
import { FORMATION_SLOTS, PBxiake } from '../../state/heroes/PBxiake';
import { XiakeHelp } from '../../ui/heroes/XiakeHelp';
import { ZhengGenGridUI } from './ZhengGenGrid.ui';
import { ZhengGenOper } from './ZhengGenOper';

/** A hero of the formation window's list: a tap puts him into the first free slot. */
export class ZhengGenGrid extends ZhengGenGridUI {
  protected hero: XiaKeInfo | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this, this, this.onClick);
  }

  setData(hero: XiaKeInfo): void {
    this.hero = hero;
    XiakeHelp.setGenHeadBgSkin(this.img_bg, hero.sysId, hero.juexingLv);
    XiakeHelp.setGenBgSkin2(this.img_frame, hero.sysId, hero.juexingLv);
    XiakeHelp.setGenZhiyeSkin(this.img_zhiye, hero.sysId, 2);
    XiakeHelp.setGenName(this.lb_name, hero);
    this.img_icon.skin = XiakeHelp.getHeadSkin(hero);
    this.img_lv.visible = true;
    this.lb_lv.text = String(hero.lv);
    // The mark goes by the hero's own inMatrix, while a tap asks PBxiake.
    this.img_select.visible = hero.inMatrix === 1;
  }

  protected onClick(): void {
    if (!this.hero) return;
    if (PBxiake.isInZhenByInfo(this.hero)) ZhengGenOper.create(this.hero);
    else this.placeHero(this.hero);
  }

  private placeHero({ id, sysId }: XiaKeInfo): void {
    // onClick has ruled out this very hero, but his initial id or his sysId may still be in the
    // formation, and then he can't join.
    if (PBxiake.isInZhen(XiakeHelp.getXiaKeInitIdBySysId(sysId)) || PBxiake.isInZhen(sysId)) {
      say(Lang.v('zhen', 'geninzhen'));
      return;
    }
    const open = PBrole.getZhenMaxNum();
    // Only the open slots are searched, and a result that isn't above 0 means none is free. With 4
    // open, the player is then told the zwkf text of slot 5; with all open, that the formation is
    // full.
    const slot = PBxiake.getZhenFreePos(open);
    if (slot > 0) PBxiake.reqShangZhen(id, slot);
    else if (open < FORMATION_SLOTS) say(TableMng.v_s('zwkf', open + 1, 'miaos'));
    else say(Lang.v('zhen', 'zhenfull'));
  }
}
