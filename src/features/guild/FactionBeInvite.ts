/*
 * Lists the guilds that have invited the player and sends the answers. Opening asks with
 * viewAllInvite, and the list is drawn from PBfaction.msg_GC_2570. Each cell keeps the id of its
 * guild, which its two buttons send with inviteOp; the refuse button of the view itself sends
 * inviteClear instead.
 */
import { GameUtil } from '../../core/text/GameUtil';
import { HtmlText } from '../../core/text/HtmlText';
import { Lang } from '../../core/text/Lang';
import { escapeHtml } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { view } from '../../framework/view';
import type { ArmyInvitation } from '../../proto';
import { PBfaction } from '../../state/guild/PBfaction';
import { FactionHelp } from './FactionHelp';
import { firstLetter } from './firstLetter';
import { FactionBeInviteUnitUI } from './parts.ui';
import { FactionBeInviteUI } from './popups.ui';

const INVITER = '#118843';

/** Guilds that have invited the player. */
export class FactionBeInvite extends view(FactionBeInviteUI) {
  override init(): void {
    super.init();
    this.shows(() => {
      const list = PBfaction.msg_GC_2570;
      if (!list) return;
      const { lst_mem, lb_none, btn_refuse } = this.ui;
      UIHelp.fillList(lst_mem, FactionBeInviteUnit, list.invitations);
      lb_none.visible = list.invitations.length === 0;
      // Either the note about an empty list or the button is seen, not both.
      btn_refuse.visible = !lb_none.visible;
    });
    UIHelp.AddClick(this.ui.btn_refuse, PBfaction, PBfaction.inviteClear, [], true);
    PBfaction.viewAllInvite();
  }
}

class FactionBeInviteUnit extends FactionBeInviteUnitUI {
  private guildId = '';

  constructor() {
    super();
    // The id is read inside the function, at the press. Passed as an argument here it would be
    // fixed before refreshData has set it.
    UIHelp.AddClick(this.btn_agree, this, () => PBfaction.inviteOp(this.guildId, true), [], true);
    UIHelp.AddClick(this.btn_refuse, this, () => PBfaction.inviteOp(this.guildId, false), [], true);
  }

  refreshData({ armyId, armyName, inviterName, flagId }: ArmyInvitation): void {
    this.guildId = armyId;
    // The inviter's name is put into markup, so it is escaped first; otherwise a character such as
    // < in it would be read as a tag. The guild's name goes to plain text labels and needs no
    // escaping.
    const inviter = HtmlText.font(escapeHtml(inviterName), INVITER);
    this.lb_des0.html = GameUtil.format(Lang.v('faction', 'xxxyaoqingni'), inviter);
    this.lb_des1.text = armyName;
    this.lb_sname.text = firstLetter(armyName);
    FactionHelp.updateQiZhi(this.img_flag, flagId);
  }
}
