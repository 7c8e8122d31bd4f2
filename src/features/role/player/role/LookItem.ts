/*
 * Draws one look as a list cell, in one of two shapes: a portrait in its frame, or a picture with
 * a line of text. Both take the same RoleLook through show, so the editor need not know which
 * shape it fills. Each call sets every mark both on and off, so nothing of an earlier look stays
 * behind in a cell that is filled again.
 */
import { GameColor } from '../../../../core/text/GameColor';
import type { Node } from '../../../../engine';
import { HeadItemHelp } from '../../../../ui/widgets/HeadItemHelp';
import { LookBadgeUI, LookPortraitUI } from './LookItem.ui';
import type { RoleLook } from './looks';

const HEAD_SIZE = 150;

/** A cell of the look editor. */
export interface LookItem extends Node {
  show(look: RoleLook, chosen: boolean, worn: boolean): void;
}

/** A head or a head frame. */
export class LookPortrait extends LookPortraitUI implements LookItem {
  /**
   * Runs right after the base constructor, so spr_head must exist by then.
   */
  private readonly head = HeadItemHelp.Create2(this.spr_head, HEAD_SIZE);

  show({ headId, frameId, name, quality, owned, isNew }: RoleLook, chosen: boolean, worn: boolean): void {
    this.head.updateIcon(headId);
    this.head.updateFrame(frameId);
    this.head.setGray(!owned);
    this.head.setSelect(chosen);
    this.img_worn.visible = worn;
    this.img_red.visible = isNew;
    this.lb_name.text = name;
    this.lb_name.color = GameColor.getColor(quality);
  }
}

/** A title or a badge of honour. */
export class LookBadge extends LookBadgeUI implements LookItem {
  show({ picture, about, owned, isNew }: RoleLook, chosen: boolean, worn: boolean): void {
    this.img_badge.skin = picture;
    this.img_badge.gray = !owned;
    this.img_select.visible = chosen;
    this.img_worn.visible = worn;
    this.img_red.visible = isNew;
    this.lb_about.text = about;
  }
}
