/*
 * Draws the head that assist slots and candidates share, from the hero's kind, his awakening level
 * and the tables.
 */
import { TableMng } from '../../../../core/data/TableMng';
import type { Image } from '../../../../engine';
import type { XiaKeInfo } from '../../../../proto';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';

/**
 * Any cell with these five pictures will do, whatever else it holds.
 */
interface HeroHead {
  readonly img_bg: Image;
  readonly img_icon: Image;
  readonly img_frame: Image;
  readonly img_zhiyeBg: Image;
  readonly img_zhiye: Image;
}

/** Shows a hero's head with his job. */
export function showHeroHead(head: HeroHead, hero: XiaKeInfo): void {
  XiakeHelp.setGenHeadBgSkin(head.img_bg, hero.sysId, hero.juexingLv);
  XiakeHelp.setGenBgSkin2(head.img_frame, hero.sysId, hero.juexingLv);
  // The quality is that of the kind in the table, not a value from the hero's record.
  XiakeHelp.setGenZhiyeBgSkin(head.img_zhiyeBg, hero.sysId, TableMng.v_n('xiake', hero.sysId, 'pinzhi'));
  XiakeHelp.setGenZhiyeSkin(head.img_zhiye, hero.sysId, 2);
  head.img_icon.skin = XiakeHelp.getHeadSkin(hero);
}
