import { UISound } from '../../../core/host/UISound';
import { RENEWALS } from '../../../core/net/commands';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import type { RoomKind } from '../../../framework/places/rooms';
import { UIHelp } from '../../../framework/UIHelp';
import { UIType } from '../../../framework/UIType';
import type { Friend as FriendInfo } from '../../../proto';
import { FriendHelp, FriendTab } from '../../../state/friends/FriendHelp';
import { FRIEND_COMMANDS, PBfriend } from '../../../state/friends/PBfriend';
import { leadOn } from '../../../ui/widgets/leadOn';
import { TopAdapLayer } from '../../../ui/widgets/TopAdapLayer';
import { FriendUI } from './Friend.ui';
import { FriendItem } from './FriendItem';

const INK = '#45516b';
const SECOND = 1000;
const MINUTE = 60 * SECOND;
/** The system of each tab. */
const TABS: readonly number[] = [SysId.FRIEND_LIST, SysId.FRIEND_APPLY, SysId.FRIEND_ADD, SysId.FRIEND_BLACK];
/** Red dots that have changed. */
const DOTS = 1010;
/** What brings the list of each tab. */
const LISTS = [2107, 2104, 2101, 2110] as const;

/** The friends, who wants to be one, whom one could ask, and whom the player doesn't want to see. */
export class Friend extends TopAdapLayer<FriendUI> {
  protected override readonly place: RoomKind = 'terrace';
  override uiType = UIType.FullUI;
  private rows: readonly FriendInfo[] = [];
  private giftText = '';
  /** The tab's list is there; until then nobody can say that it is empty. */
  private isAnswered = false;

  private constructor(private tab: FriendTab) {
    super(FriendUI);
  }

  static create(sysId: number = SysId.FRIEND_LIST): void {
    FriendHelp.fListUnScroll = false;
    new Friend(Math.max(0, TABS.indexOf(sysId))).open();
  }

  override init(): void {
    super.init();
    for (const [tab, command] of LISTS.entries()) {
      this.hear(command, () => {
        if (tab === this.tab) this.isAnswered = true;
      });
    }
    this.hear(FRIEND_COMMANDS, () => {
      this.showCounts();
      this.showList();
      this.refreshRedTip();
    });
    // Only the dot tells that one more has asked.
    this.hear(DOTS, ({ updateIcon }) => {
      if (this.tab !== FriendTab.requests || !updateIcon.some(({ id }) => id === SysId.FRIEND_APPLY)) return;
      FriendHelp.fListUnScroll = true;
      this.ask(this.tab);
    });
    // With a new day friends can be given something again.
    this.hear(RENEWALS, () => this.ask(this.tab));
    const { ui } = this;
    this.changeTileImg('res/friend/title_haoyou.png');
    this.addRoleInfo();
    this.giftText = ui.lb_klq.html;
    UIHelp.ListCommonInit(ui.list_items, FriendItem, {
      onRender: (cell, index) => cell.updateData(this.rows[index]!, this.tab),
    });
    UIHelp.AddClick(ui.lb_to_add, this, this.lookForFriends, [], true);
    leadOn(ui.img_empty_apply, { label: '去结识新人', press: () => this.lookForFriends() });
    UIHelp.AddClick(ui.btn_get_give, PBfriend, exchangeAll, [], true);
    UIHelp.AddClick(ui.btn_refuse, PBfriend, () => PBfriend.refuseById(), [], true);
    UIHelp.AddClick(ui.btn_agree, PBfriend, () => PBfriend.agreeById(), [], true);
    UIHelp.AddClick(ui.btn_search, PBfriend, () => PBfriend.applyByName(ui.inp_name.text), [], true);
    UIHelp.AddClick(ui.btn_update, PBfriend, () => PBfriend.lookRecommends(true), [], true);
    this.every(SECOND, () => this.showRefresh());
    // The time that somebody has been away goes on.
    this.every(MINUTE, () => ui.list_items.refresh());
    ui.tab_view.selectedIndex = this.tab;
    this.showTab(this.tab);
    ui.tab_view.selectHandler = (index) => {
      UISound.playUISound(UISound.qhan_7);
      this.showTab(index);
    };
  }

  override refreshRedTip(): void {
    const { img_red_friends, img_red_requests, img_red_add, img_red_get_give } = this.ui;
    img_red_get_give.visible = FriendHelp.isOnceGiveOrGetRed();
    for (const [tab, dot] of [img_red_friends, img_red_requests, img_red_add].entries()) {
      dot.visible = FriendHelp.getRed(tab);
    }
  }

  /** The list stays empty until the server has answered, and nobody is counted. */
  private showTab(tab: FriendTab): void {
    const { ui } = this;
    this.tab = tab;
    this.isAnswered = false;
    ui.vs_view.selectedIndex = tab;
    ui.lb_klq.visible = tab === FriendTab.friends;
    this.showRows([]);
    for (const picture of this.emptyPictures()) picture.visible = false;
    ui.lb_count.html = ui.lb_klq.html = '';
    ui.btn_refuse.disabled = ui.btn_agree.disabled = ui.btn_get_give.disabled = true;
    this.showRefresh();
    this.ask(tab);
  }

  private lookForFriends(): void {
    this.ui.tab_view.selectedIndex = FriendTab.add;
  }

  private ask(tab: FriendTab): void {
    if (tab === FriendTab.friends) PBfriend.lookFriends();
    else if (tab === FriendTab.requests) PBfriend.lookApplys();
    else if (tab === FriendTab.blacks) PBfriend.lookBlacks();
    else {
      PBfriend.lookRecommends();
      // Whoever looks for friends has to know how many he has.
      PBfriend.lookFriends();
    }
  }

  private showCounts(): void {
    const { ui } = this;
    const left = HtmlText.font(PBfriend.canGetNumJL(), INK, 0, false, '', INK, 1);
    ui.lb_klq.html = GameUtil.format(this.giftText, left);
    ui.lb_count.html = FriendHelp.getStrCount(this.tab);
    ui.btn_refuse.disabled = ui.btn_agree.disabled = PBfriend.getApplyNum() === 0;
    ui.btn_get_give.disabled = FriendHelp.getFriends(FriendTab.friends).length === 0;
    this.showRefresh();
  }

  private showRefresh(): void {
    const { btn_update } = this.ui;
    const { refreshCd } = PBfriend;
    btn_update.disabled = refreshCd > 0;
    btn_update.label =
      refreshCd > 0 ? GameUtil.format(Lang.v('friend', 'btn_refresh_cd'), refreshCd) : Lang.v('friend', 'btn_refresh');
  }

  private showList(): void {
    const { list_items } = this.ui;
    const { scrollY } = list_items;
    this.showRows(FriendHelp.getFriends(this.tab));
    list_items.scrollTo(0, FriendHelp.fListUnScroll ? scrollY : 0);
    FriendHelp.fListUnScroll = false;
    for (const [tab, picture] of this.emptyPictures().entries()) {
      picture.visible = this.isAnswered && tab === this.tab && this.rows.length === 0;
    }
  }

  private showRows(rows: readonly FriendInfo[]): void {
    this.rows = rows;
    this.ui.list_items.array = rows;
  }

  /** In the order of the tabs. */
  private emptyPictures() {
    const { img_empty_friend, img_empty_apply, img_empty_tuij, img_empty_black } = this.ui;
    return [img_empty_friend, img_empty_apply, img_empty_tuij, img_empty_black];
  }
}

/**
 * Gives to all and collects from all. Only what can be done is asked for: without an answer the button would wait. When
 * there is nothing, the server says why.
 */
function exchangeAll(): void {
  const { friends } = PBfriend;
  const hasGifts = friends.some((friend) => FriendHelp.isCanGet(friend));
  if (!hasGifts || friends.some((friend) => !FriendHelp.isGive(friend))) PBfriend.onceGive();
  if (hasGifts) PBfriend.onceGet();
}
