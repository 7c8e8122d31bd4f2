/*
 * Shows a hero from the rows of `battleinside` and marks him if `PBduijue` has him in a place. A
 * tap only sends a request; the mark is set again when `setData` next runs.
 */
import { TableMng } from '../../../core/data/TableMng';
import { Unanswered } from '../../../core/net/Unanswered';
import { ZhengGenGrid } from '../../../kits/formation/ZhengGenGrid';
import type { XiaKeInfo } from '../../../proto';
import { pinzHeadBgImgDict, shiliIconImgSmallDict } from '../../../ui/heroes/heroPictures';
import { SLOTS } from './DuijueHelp';
import { PBduijue } from './PBduijue';

/** A hero of the duel; a tap puts him in or takes him out. */
export class DuijueGenGrid extends ZhengGenGrid {
  override setData(hero: XiaKeInfo): void {
    this.hero = hero;
    const row = TableMng.getTB('battleinside');
    const { sysId, quality, lv } = hero;
    this.img_bg.skin = `res/common/element/${pinzHeadBgImgDict[quality]}`;
    this.img_icon.skin = `res/icon/head/squarebig/${row.v_s(sysId, 'npctx')}.png`;
    this.img_zhiye.skin = `res/common/artword/${shiliIconImgSmallDict[row.v_n(sysId, 'forcetype')]}`;
    this.img_lv.visible = true;
    this.lb_lv.text = String(lv);
    this.lb_name.text = row.v_s(sysId, 'name');
    this.img_select.visible = PBduijue.slotOf(sysId) > 0;
  }

  protected override onClick(): void {
    const hero = this.hero?.sysId ?? 0;
    const slots = Array.from({ length: SLOTS }, (_, index) => index + 1);
    // A place that was asked for but not answered yet counts as taken, so quick taps on two heroes
    // don't aim at the same one. With place 1 filled and 2 asked for, the next is 3. With none
    // free, the tap asks for nothing.
    const free = slots.find((pos) => !PBduijue.xiakeZhenDict.get(pos) && !Unanswered.has(4552, { pos }));
    if (PBduijue.slotOf(hero) > 0) PBduijue.askDownZhen(hero);
    else if (hero && free) PBduijue.askUpZhen(free, hero);
  }
}
