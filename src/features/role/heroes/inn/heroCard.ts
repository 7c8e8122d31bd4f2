/*
 * Fills the nodes of a hero card from the tables. The card is described by an interface, so
 * different views can share this as long as they have nodes of these names.
 */
import { UIOpen } from '../../../../core/data/registry/openers';
import { TableMng } from '../../../../core/data/TableMng';
import type { Image, Label, Node } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';

interface HeroCard {
  readonly img_bg: Image;
  readonly img_icon: Image;
  readonly img_zhiye: Image;
  readonly img_zizhi: Image;
  readonly lb_name: Label;
  readonly btn_tip: Node;
}

/** Shows a kind of hero on a card; a touch tells more of him. */
export function showHeroCard(card: HeroCard, kind: number): void {
  const quality = TableMng.v_n('xiake', kind, 'pinzhi');
  card.img_bg.skin = `res/common/element/${XiakeHelp.tujianImgDict[quality]}`;
  XiakeHelp.setXiakeHalfBody(card.img_icon, kind);
  XiakeHelp.setGenZhiyeSkin(card.img_zhiye, kind);
  XiakeHelp.setGenZizhiSkin(card.img_zizhi, quality);
  XiakeHelp.setGenName1(card.lb_name, kind, true);
  // A card may be filled again for another kind; the earlier click handler has to go first.
  card.btn_tip.offAll('click');
  UIHelp.AddClick(card.btn_tip, card, () => UIOpen.GeneralTipShow?.(kind));
}
