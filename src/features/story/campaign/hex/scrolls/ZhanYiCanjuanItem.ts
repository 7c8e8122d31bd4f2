/*
 * Fills a scroll's card from its row in the canjuan table, and lets the flying variant reuse the
 * same fill before it blanks the name.
 */
import { TableMng } from '../../../../../core/data/TableMng';
import { GameColor } from '../../../../../core/text/GameColor';
import type { Image, Label } from '../../../../../engine';
import { ZhanYiHelp } from '../ZhanYiHelp';
import { ZhanYiCanjuanItemUI } from './ZhanYiCanjuanItem.ui';

interface ScrollCard {
  readonly img_bg: Image;
  readonly img_icon: Image;
  readonly lb_name: Label;
  readonly lb_msg: Label;
}

export function showScroll({ img_bg, img_icon, lb_name, lb_msg }: ScrollCard, id: number): void {
  // One quality value picks both the background skin and the colour of the name, so the two agree.
  const quality = TableMng.v_n('canjuan', id, 'pz');
  img_bg.skin = ZhanYiHelp.getCanJuanPzSkin(quality);
  img_icon.skin = `res/zhanyi/canjuan/${TableMng.v_s('canjuan', id, 'tp')}.png`;
  lb_name.text = TableMng.v_s('canjuan', id, 'name');
  GameColor.setColor(lb_name, quality);
  lb_msg.text = TableMng.v_s('canjuan', id, 'ms');
}

/** A scroll that the player has found in a campaign. */
export class ZhanYiCanjuanItem extends ZhanYiCanjuanItemUI {
  setData(id: number): void {
    showScroll(this, id);
  }
}

/** The same while it flies, without its name. */
export class ZhanYiCanjuanItem2 extends ZhanYiCanjuanItem {
  override setData(id: number): void {
    super.setData(id);
    // Has to follow the shared fill, which writes the name anew on each call.
    this.lb_name.text = '';
  }
}
