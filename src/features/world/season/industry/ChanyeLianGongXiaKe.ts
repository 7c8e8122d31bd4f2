/*
 * Lists the player's heroes, without the role itself, so that one can be picked for a levy. A tap
 * on a free hero writes his id to PBchanye.selChanyeGid and closes the top layer; the levy view
 * below then reads the id from the store. Heroes named in a levy stay in the list but can't be
 * picked.
 */
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import { Lang } from '../../../../core/text/Lang';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { view } from '../../../../framework/view';
import type { XiaKeInfo } from '../../../../proto';
import { PBxiake } from '../../../../state/heroes/PBxiake';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { SaijiXiaKe2UI, SaijiXiaKeItem2UI } from './industry.ui';
import { PBchanye } from './PBchanye';

const SMALL_ICON = 2;
const GREEN = '#27693c';

interface Choice {
  readonly hero: XiaKeInfo;
  readonly isBusy: boolean;
}

/** A hero who can be sent out, or who is on his way already. */
class SaijiXiaKeItem2 extends SaijiXiaKeItem2UI {
  refreshData({ hero, isBusy }: Choice): void {
    XiakeHelp.setGenHeadBgSkin(this.img_bg, hero.sysId, hero.juexingLv);
    XiakeHelp.setGenBgSkin2(this.img_frame, hero.sysId, hero.juexingLv);
    XiakeHelp.setGenZhiyeSkin(this.img_job, hero.sysId, SMALL_ICON);
    XiakeHelp.setGenZhiyeBgSkin(this.img_plate, hero.sysId, hero.quality);
    XiakeHelp.setGenName(this.lb_name, hero);
    this.img_icon.skin = XiakeHelp.getHeadSkin(hero);
    this.img_lv.visible = true;
    this.lb_lv.text = String(hero.lv);
    this.lb_nl.html = GameUtil.format(Lang.v('xiulian', 'lb_nl'), HtmlText.font(hero.neigongLv, GREEN));
    // The mark covers a busy hero as well as the one picked earlier; the number in the picture's
    // name tells them apart, 2 for busy and 1 for picked.
    this.img_mask.visible = this.img_my.visible = isBusy || hero.id === PBchanye.selChanyeGid;
    this.img_my.skin = `res/common/element/vq_dui_0${isBusy ? 2 : 1}.png`;
    UIHelp.AddClick(this.btn_head, this, () => {
      if (isBusy) return;
      // The choice must be stored before the layer goes, since the view below looks for it as soon
      // as it is entered again.
      PBchanye.selChanyeGid = hero.id;
      UILayerMng.gInst().removeTLy();
    });
  }
}

/** Chooses the hero who goes on a levy. */
export class ChanyeLianGongXiaKe extends view(SaijiXiaKe2UI) {
  override init(): void {
    super.init();
    // An entry counts whatever its endTime is, so a hero stays busy as long as the store's list
    // names him.
    const away = PBchanye.zhenShouCity.map(({ gid }) => gid);
    const heroes = [...PBxiake.allGenDict.values()]
      .filter((hero) => !XiakeHelp.isRole(hero))
      .sort((a, b) => Number(b.zhanli) - Number(a.zhanli) || a.sysId - b.sysId);
    const choices = heroes.map((hero): Choice => ({ hero, isBusy: away.includes(hero.id) }));
    UIHelp.fillList(this.ui.list_item, SaijiXiaKeItem2, choices);
    this.ui.img_list_no.visible = choices.length === 0;
  }
}
