/*
 * Lists the guild's members, sorted by position, activity or last time online, with buttons to
 * invite players, see applications and leave. `create` asks for the members before it opens the
 * window, and `showMembers` draws whatever message 2567 holds at that moment. The chosen column
 * and direction are kept in the window, so fresh data comes up in the same order.
 */
import { LOGIN } from '../../core/net/commands';
import { SysId } from '../../defs/SysId';
import { RedTipMng } from '../../framework/RedTipMng';
import { UIHelp } from '../../framework/UIHelp';
import { PBroleSys } from '../../login/PBroleSys';
import type { MemberShortInfo } from '../../proto';
import { FriendHelp } from '../../state/friends/FriendHelp';
import { GUILD_COMMANDS, PBfaction } from '../../state/guild/PBfaction';
import { FactionAskList } from './FactionAskList';
import { FactionHelp } from './FactionHelp';
import { FactionInvite } from './FactionInvite';
import { FactionMemberUI } from './FactionMember.ui';
import { FactionWindow } from './FactionWindow';
import { fly } from './fly';
import { PersonView } from './PersonView';
import { FactionMemUnitUI } from './parts.ui';
import { MemberColumn, sortMembers } from './sortMembers';

/** Where the arrow stands beside its column. */
const ARROWS: Readonly<Record<MemberColumn, number>> = {
  [MemberColumn.position]: -122,
  [MemberColumn.activity]: 214,
  [MemberColumn.online]: 385,
};
/**
 * Other positions have no badge, and their rows hide the picture.
 */
const BADGES: Readonly<Record<number, string>> = { 1: 'label_bz', 2: 'label_bf', 3: 'label_zl' };

/** Who belongs to the guild. */
export class FactionMember extends FactionWindow<FactionMemberUI> {
  protected readonly title = 'title_huamingce';
  private column = MemberColumn.online;
  private isReverse = false;

  static create(): void {
    PBfaction.askMem();
    new FactionMember(FactionMemberUI).open();
  }

  override init(): void {
    super.init();
    this.hear(LOGIN, () => PBfaction.askMem());
    this.hear(GUILD_COMMANDS, () => this.refreshRedTip());
    const { ui } = this;
    UIHelp.AddClick(ui.btn_invit, this, FactionInvite.create, [], true);
    UIHelp.AddClick(ui.btn_beask, this, openApplications, [], true);
    UIHelp.AddClick(ui.btn_exit, this, FactionHelp.askExite, [], true);
    UIHelp.AddClick(ui.btn_sort_1, this, this.sortBy, [MemberColumn.position]);
    UIHelp.AddClick(ui.btn_sort_2, this, this.sortBy, [MemberColumn.activity]);
    UIHelp.AddClick(ui.btn_sort_3, this, this.sortBy, [MemberColumn.online]);
    this.shows(() => this.showMembers());
  }

  override refreshRedTip(): void {
    // Dropped before it is read in the next line, so without applications the dot goes out at
    // once.
    if (!FactionHelp.applyList()) RedTipMng.deleteRedStatus(SysId.FACTION_ASK_LIST, false);
    this.ui.red_beask.visible = RedTipMng.getRedStatus(SysId.FACTION_ASK_LIST);
  }

  /** The second tap on a column turns it round. */
  private sortBy(column: MemberColumn): void {
    // Compared before the new column is stored. Another column takes over the direction as it is:
    // from online, a tap on online reverses it, and a tap on activity then sorts by activity,
    // still reversed.
    if (column === this.column) this.isReverse = !this.isReverse;
    this.column = column;
    this.showMembers();
  }

  private showMembers(): void {
    const { btn_invit, img_lbch, lst_mem } = this.ui;
    btn_invit.visible = FactionHelp.invitePlayer();
    // These positions equal the right ends passed to `column` in the layout; change both together.
    img_lbch.x = ARROWS[this.column];
    img_lbch.rotation = this.isReverse ? 90 : -90;
    const members = PBfaction.msg_GC_2567?.memInfos ?? [];
    // No result is taken, so the sorting has to happen in place, on the stored message's own
    // array. Without a message it is a fresh empty one.
    sortMembers(members, this.column, this.isReverse);
    UIHelp.fillList(lst_mem, FactionMemUnit, members);
  }
}

function openApplications(): void {
  if (FactionHelp.applyList()) FactionAskList.create();
  else fly('xxzwfayj');
}

class FactionMemUnit extends FactionMemUnitUI {
  private readonly person = new PersonView(this);
  private rid = '';
  private position = 0;

  constructor() {
    super();
    // Reads the fields at the moment of the tap, so the one handler stays right when the row is
    // filled with another member.
    UIHelp.AddClick(this.btn_ok, this, () => PBroleSys.openPlayerInfo(this.rid, SysId.FACTION, 0, this.position));
  }

  refreshData(member: MemberShortInfo): void {
    this.rid = member.rid;
    this.position = member.position;
    this.person.show(member);
    this.person.head.updateFrame(member.headBox);
    this.lb_huoyue.text = String(member.huoyue);
    this.lb_status.text = FriendHelp.getOnlineStr(member.offlineTime);
    FactionHelp.lineStatusColor(this.lb_status, member.offlineTime);
    const badge = BADGES[member.position];
    // Set both ways, because the row may still carry the badge of the member it showed before.
    this.img_job.visible = Boolean(badge);
    if (badge) this.img_job.skin = `res/faction/${badge}.png`;
  }
}
