/*
 * Draws a hero in the list below the formation and turns a tap into a request to PBzhanyi or a
 * message to the player. The marks for placed and fallen heroes are read anew on each setData.
 */
import { PBrole } from '../../../../../core/data/PBrole';
import { say } from '../../../../../core/data/registry/prompts';
import { TableMng } from '../../../../../core/data/TableMng';
import { Lang } from '../../../../../core/text/Lang';
import { ZhengGenGrid } from '../../../../../kits/formation/ZhengGenGrid';
import type { XiaKeInfo } from '../../../../../proto';
import { XiakeHelp } from '../../../../../ui/heroes/XiakeHelp';
import { PBzhanyi } from '../PBzhanyi';
import { ZhanYiHelp } from '../ZhanYiHelp';

const SLOTS = 6;

/**
 * A hero without a record counts as alive, since his health defaults to 1.
 */
export const isDead = (heroId: string): boolean => (PBzhanyi.getXiaKeInfo(heroId)?.hp ?? 1) <= 0;

/** A hero for the formation of a campaign; a tap puts him in or takes him out. */
export class ZhanYiZhengGenGrid extends ZhengGenGrid {
  override setData(hero: XiaKeInfo): void {
    super.setData(hero);
    this.img_zhiye.visible = !XiakeHelp.isRole(hero);
    this.img_select.visible = ZhanYiHelp.genInMatrix(hero.id) > 0;
    this.img_bg.gray = this.img_icon.gray = isDead(hero.id);
  }

  protected override onClick(): void {
    if (!this.hero) return;
    const { id } = this.hero;
    const open = PBrole.getZhenMaxNum();
    const slot = ZhanYiHelp.getZhenFreePos();
    // Tested first, so that a placed hero can be taken out even when he is dead or the formation
    // is full.
    if (ZhanYiHelp.genInMatrix(id) > 0) PBzhanyi.xiazheng(id);
    else if (isDead(id)) say(Lang.v('zhen', 'zhenwang'));
    else if (slot > 0 && ZhanYiHelp.getZhenNum() < open) PBzhanyi.shangzheng(slot, id);
    else if (open < SLOTS) say(TableMng.v_s('zwkf', open + 1, 'miaos'));
    else say(Lang.v('zhen', 'zhenfull'));
  }
}
