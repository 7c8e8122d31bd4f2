/*
 * Shows one joinable room as a list row and lets the player ask to join it. `refreshData` fills
 * the row and keeps the offer, and a later press reads that kept offer. The press goes through the
 * offer's own `enter`, so the row itself knows nothing of attempts; it only blocks a room that is
 * full.
 */
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import type { RoomCard, RoomKind } from './RoomKind';
import { QunxiaTeamItemUI } from './room.ui';

const HEAD = 96;
const FULL = 3;
const INK = { limited: '#c34b22', open: '#45516b' } as const;

interface Offered {
  readonly room: RoomCard;
  readonly kind: RoomKind;
  /** Goes on when the player may enter a room. */
  enter(go: () => void): void;
}

/** A room that can be joined. */
export class RoomCardRow extends QunxiaTeamItemUI {
  private readonly heads = [this.sp_head_0, this.sp_head_1, this.sp_head_2].map((holder) =>
    HeadItemHelp.Create1(holder, HEAD),
  );
  private offered: Offered | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_go, this, this.join, [], true);
  }

  refreshData(offered: Offered): void {
    // Without a `limitText`, the plain number stands in for it; either is shown only when the
    // limit is above 0.
    const { name, quality, power, limit, limitText = String(limit), heads, isLocked = false } = offered.room;
    this.offered = offered;
    this.lb_name.text = name;
    this.lb_name.color = GameColor.getColor(quality);
    this.lb_power.text = GameUtil.numberShowM(Number(power), true);
    this.lb_limit.text = limit > 0 ? limitText : Lang.v('qunxiahuicui', 'noLimit');
    this.lb_limit.color = limit > 0 ? INK.limited : INK.open;
    this.img_lock.visible = isLocked;
    // Three heads or more count as full: the button turns grey, changes its label and stops taking
    // the mouse.
    const isFull = heads.length >= FULL;
    this.btn_go.label = Lang.v('qunxiahuicui', isFull ? 'manyuan' : 'shenqJion');
    this.btn_go.gray = isFull;
    this.btn_go.mouseEnabled = !isFull;
    // Goes over the three holders, not the heads given, so places left from an earlier room are
    // hidden. With two heads, places 0 and 1 are drawn and place 2 disappears.
    for (const [place, head] of this.heads.entries()) {
      const one = heads[place];
      head.body.visible = one !== undefined;
      if (!one) continue;
      head.updateIcon(one.head);
      head.updateFrame(one.frame);
      head.updateLv(one.level);
    }
  }

  private join(): void {
    // Held in a local, so the room joined is the one shown at the press, even if the row is
    // refilled before `enter` goes on.
    const { offered } = this;
    offered?.enter(() => offered.kind.ask.join(offered.room));
  }
}
