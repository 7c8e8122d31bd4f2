/*
 * Window of recommended line-ups, grouped by kind. fill() builds everything anew from
 * ZhenRongTJHelp whenever a message about likes arrives or a row unfolds or folds its explanation,
 * so the rows never update themselves.
 */
import { EventMng } from '../../../../core/data/registry/EventMng';
import { SysId } from '../../../../defs/SysId';
import { RedTipMng } from '../../../../framework/RedTipMng';
import { SceneMng } from '../../../../framework/SceneMng';
import { view } from '../../../../framework/view';
import { PBxiake } from '../../../../state/heroes/PBxiake';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { ZhenRongTJItemUI, ZhenRongTJUI } from './ZhenRongTJ.ui';
import { type LineUpGroup, ZhenRongTJHelp } from './ZhenRongTJHelp';
import { ZhenRongXiakeItem } from './ZhenRongXiakeItem';

const GAP = 10;
const LIKES = [1176, 1177] as const;

/** The line-ups of one kind, below each other. */
class ZhenRongTJItem extends ZhenRongTJItemUI {
  constructor({ title, quality, ids }: LineUpGroup) {
    super();
    this.lb_title.text = title;
    this.lb_title.color = XiakeHelp.getShowPinzColor(quality);
    let y = 0;
    for (const id of ids) {
      const row = this.box_grp.addChild(new ZhenRongXiakeItem(id));
      row.y = y;
      y += row.height + GAP;
    }
    // The height counts the gap after the last row too: two folded rows of 248 give y = 516, and
    // with box_grp at 60 the group is 576 high.
    this.height = this.box_grp.y + y;
  }
}

/** Recommended line-ups, with the likes of all players. */
export class ZhenRongTJ extends view(ZhenRongTJUI) {
  override init(): void {
    super.init();
    this.hear(LIKES, () => this.fill());
    EventMng.instance.on(EventMng.ZhenRongYuLan, this, this.fill);
    if (ZhenRongTJHelp.getRed()) RedTipMng.setRedStatu(SysId.ZHEN_RONG_TJ, 0);
    PBxiake.reqzhenRongInfo();
  }

  override dispose(): void {
    // openid is static and outlives the window, so without this the next opening would start with
    // a row unfolded.
    ZhenRongTJHelp.clearData();
    super.dispose();
    SceneMng.gInst().updateRedTips();
  }

  private fill(): void {
    const { vbox_grp, panel_grp } = this.ui;
    // The rebuild destroys all rows, so the scroll position is kept aside and set again once the
    // panel has been refreshed with the new ones.
    const place = panel_grp.scrollY;
    vbox_grp.destroyChildren();
    for (const group of ZhenRongTJHelp.getTypeAll()) vbox_grp.addChild(new ZhenRongTJItem(group));
    panel_grp.refresh();
    panel_grp.scrollTo(0, place);
  }
}
