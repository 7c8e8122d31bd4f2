/*
 * Lists the invitations in the stored 5403 answer and sends the player's reply to each. A row
 * sends the reply and has the store drop the entry at once; message 5393 then redraws the list
 * and, if it is empty, closes the window. After an acceptance the window waits for 5395 instead,
 * which closes it and lets the helper open the group's screen.
 */
import { use } from '../../../core/data/registry/helpers';
import { SysId } from '../../../defs/SysId';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { PBroleSys } from '../../../login/PBroleSys';
import type { JIEYI_TEAM_DATA } from '../../../proto';
import { JieYiBeInviteUI } from './brothers.ui';
import { PBjieyi } from './PBjieyi';
import { PersonView } from './PersonView';
import { JieYiBeInviteUnitUI } from './persons.ui';

const ACCEPTED = 1;

const invitations = () => PBjieyi.msg_GC_5403?.data ?? [];

/** Who has invited the player to swear brotherhood. */
export class JieYiBeInvite extends view(JieYiBeInviteUI) {
  override init(): void {
    super.init();
    this.hear(1012, ({ updateIcon }) => {
      // Somebody else invites him.
      if (updateIcon?.id === SysId.JIEYI_YAOQ) PBjieyi.askYaoQ();
    });
    this.hear(5393, ({ state }) => this.answered(state));
    this.hear(5395, () => {
      this.close();
      use('JieYiHelp')?.msg_GC_5395_back();
    });
    this.hear(5408, () => this.leave());
    UIHelp.AddClick(this.ui.btn_refall, PBjieyi, PBjieyi.refuseAll, [], true);
    this.shows(() => this.showInvitations());
  }

  /** After an acceptance the group comes, and with it its screen. */
  private answered(state: number): void {
    this.showInvitations();
    if (state !== ACCEPTED && invitations().length === 0) this.leave();
  }

  private showInvitations(): void {
    UIHelp.fillList(this.ui.lst_cnt, JieYiBeInviteUnit, invitations());
  }

  private leave(): void {
    // The icon goes together with the window, so it doesn't go on pointing to invitations that are
    // settled.
    PBroleSys.deleteDynIcon(SysId.JIEYI_YAOQ);
    this.close();
  }
}

class JieYiBeInviteUnit extends JieYiBeInviteUnitUI {
  private readonly person = new PersonView(this);
  /**
   * Set by refreshData. The buttons are wired once and read it at the click, so a refilled row
   * answers for the person it shows now.
   */
  private rid = '';

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ref, this, this.answer, [false], true);
    UIHelp.AddClick(this.btn_agree, this, this.answer, [true], true);
  }

  refreshData(inviter: JIEYI_TEAM_DATA): void {
    this.rid = inviter.rid;
    this.person.show(inviter);
  }

  private answer(accepts: boolean): void {
    PBjieyi.friendOpAsk(accepts, this.rid);
    PBjieyi.deletByYaoQOP(this.rid);
    // Looked at after the entry was dropped, so the last reply removes the icon without waiting
    // for the server.
    if (invitations().length === 0) PBroleSys.deleteDynIcon(SysId.JIEYI_YAOQ);
  }
}
