/*
 * Shows one hero of another player as a head with a name below. `showHero` stands apart from the
 * class, so that any head can be dressed in the same way.
 */
import { PBroleSys } from '../../../../login/PBroleSys';
import type { XiaKeSimple } from '../../../../proto';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import type { HeadItem } from '../../../../ui/widgets/HeadItem';
import { HeadItemHelp } from '../../../../ui/widgets/HeadItemHelp';
import { PlayerHeroItemUI } from './PlayerHeroItem.ui';

const HEAD_SIZE = 116;

/** Dresses a head with a hero of another player. */
export function showHero(head: HeadItem, { xiakeId, skinId, quality, lv }: XiaKeSimple): void {
  head.body.img_icon.skin = XiakeHelp.getGenIconskin(xiakeId, skinId);
  XiakeHelp.setPinZhiBgName(head.body.img_bg, quality);
  head.updateLv(lv);
}

/** One of the heroes on another player's card. */
export class PlayerHeroItem extends PlayerHeroItemUI {
  /**
   * Field initialisers run after the parent's constructor, so `spr_head` already exists here.
   */
  private readonly head = HeadItemHelp.Create2(this.spr_head, HEAD_SIZE);

  refreshData(hero: XiaKeSimple): void {
    showHero(this.head, hero);
    // Without a loaded player card there is no name to ask for, and the label stays empty.
    this.lb_name.text = PBroleSys.playerInfoVo?.getHeroName(hero) ?? '';
    this.lb_name.color = XiakeHelp.getShowPinzColor(hero.quality);
  }
}
