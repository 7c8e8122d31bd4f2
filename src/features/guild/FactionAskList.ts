/*
 * Shows the players who have applied to the guild and sends the answers to them. Opening asks for
 * the list with askList, and the view is drawn from PBfaction.msg_GC_2560, the record that
 * switchAuto reads too. applicant turns each entry into a row whose two deeds send askOp with that
 * player's rid, while the two buttons of the view send askOp with the answer alone.
 */
import { Lang } from '../../core/text/Lang';
import { UIHelp } from '../../framework/UIHelp';
import { view } from '../../framework/view';
import { type ListedPerson, showPeople } from '../../kits/people/PersonList';
import type { ApplyPlayer } from '../../proto';
import { Answer, PBfaction } from '../../state/guild/PBfaction';
import { leadOn } from '../../ui/widgets/leadOn';
import { FactionInvite } from './FactionInvite';
import { FactionAskListUI } from './popups.ui';

/** Who would like to join the guild. */
export class FactionAskList extends view(FactionAskListUI) {
  override init(): void {
    super.init();
    const { btn_agree, btn_refuse, btn_zdsp } = this.ui;
    this.shows(() => {
      const list = PBfaction.msg_GC_2560;
      if (!list) return;
      showPeople(this.ui, list.applys.map(applicant));
      this.ui.img_choice.selected = list.isAutoAccept;
      btn_agree.visible = btn_refuse.visible = list.applys.length > 0;
    });
    UIHelp.AddClick(btn_agree, PBfaction, PBfaction.askOp, [Answer.approve], true);
    UIHelp.AddClick(btn_refuse, PBfaction, PBfaction.askOp, [Answer.refuse], true);
    UIHelp.AddClick(btn_zdsp, this, switchAuto, [], true);
    leadOn(this.ui.lb_nobody, { label: '去邀人', press: () => FactionInvite.create() });
    PBfaction.askList();
  }
}

function switchAuto(): void {
  // Read at the press and not at init, so that the request asks for the opposite of the latest
  // known setting. Without a record there is nothing to turn round, and no request goes out.
  const list = PBfaction.msg_GC_2560;
  if (list) PBfaction.autoAgree(!list.isAutoAccept);
}

const applicant = ({ rid, name, lv, zl, avatar, isOnline }: ApplyPlayer): ListedPerson => ({
  rid,
  name,
  level: lv,
  power: zl,
  head: avatar,
  quality: 0,
  frame: 0,
  state: { text: Lang.v('faction', isOnline ? 'zaixian' : 'lixian'), isHere: isOnline },
  deeds: [
    { label: Lang.v('faction', 'wanju'), press: () => PBfaction.askOp(Answer.refuse, rid) },
    { label: Lang.v('faction', 'shouxia'), press: () => PBfaction.askOp(Answer.approve, rid) },
  ],
});
