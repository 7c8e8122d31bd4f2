/*
 * Fills one row of the friend list and turns its buttons into requests to PBfriend. The buttons
 * are wired once, in the constructor, and act on whichever friend updateData stored last. A row
 * can thus be filled again for another friend without new handlers.
 */
import { GameColor } from '../../../core/text/GameColor';
import { powerText } from '../../../core/text/powerText';
import { UIHelp } from '../../../framework/UIHelp';
import { PBroleSys } from '../../../login/PBroleSys';
import type { Friend } from '../../../proto';
import { FriendHelp, type FriendTab } from '../../../state/friends/FriendHelp';
import { PBfriend } from '../../../state/friends/PBfriend';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { FriendItemUI } from './Friend.ui';

const HEAD = 128;
const ONLINE = '#0b8940';
const AWAY = '#787878';

/** One row of the friend window; each tab has its own buttons. */
export class FriendItem extends FriendItemUI {
  private readonly head = HeadItemHelp.Create2(this.btn_head, HEAD);
  private friend: Friend | null = null;

  constructor() {
    super();
    // The friend is looked up at the click, not at the wiring. Before the first updateData there
    // is none, and a click does nothing.
    const click = (node: Parameters<typeof UIHelp.AddClick>[0], act: (friend: Friend) => void) =>
      UIHelp.AddClick(node, this, () => this.friend && act(this.friend));
    click(this.btn_head, ({ rid, sid }) => PBroleSys.openPlayerInfo(rid, 0, sid));
    click(this.btn_getset, exchangeGifts);
    click(this.btn_agree, ({ rid }) => PBfriend.agreeById(rid));
    click(this.btn_refuse, ({ rid }) => PBfriend.refuseById(rid));
    click(this.btn_apply, ({ rid, sid }) => PBfriend.applyById(rid, sid));
    click(this.btn_no_black, ({ rid }) => PBfriend.noBlackById(rid));
  }

  updateData(friend: Friend, tab: FriendTab): void {
    this.friend = friend;
    this.vs_view.selectedIndex = tab;
    this.head.updateIcon(friend.sex);
    this.head.updateFrame(friend.headBox);
    this.head.updateLv(friend.level);
    this.lb_name.text = friend.roleName;
    GameColor.setColor2(this.lb_name, friend.quality);
    this.lb_power.text = powerText(friend.zhanli);
    this.lb_online.text = FriendHelp.getOnlineStr(friend.offlineTime);
    this.lb_online.color = friend.offlineTime > 0 ? AWAY : ONLINE;
    const isApplied = FriendHelp.isApply(friend);
    // The mark and the button overlap, so exactly one of them shows.
    this.img_apply.visible = isApplied;
    this.btn_apply.visible = !isApplied;
    // Off only when neither half of the exchange is left. With a gift already given but one still
    // waiting, the button stays on.
    this.btn_getset.disabled = !FriendHelp.isCanGet(friend) && FriendHelp.isGive(friend);
  }
}

/** Gives what the friend hasn't got yet, and collects what waits from him. */
function exchangeGifts(friend: Friend): void {
  // The halves are independent: either request may go out alone, or both in one click.
  if (!FriendHelp.isGive(friend)) PBfriend.giveById(friend.rid);
  if (FriendHelp.isCanGet(friend)) PBfriend.getGiveById(friend.rid);
}
