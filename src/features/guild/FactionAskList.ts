import { Lang } from '../../core/text/Lang';
import type { ApplyPlayer } from '../../proto';
import { Answer, GUILD_COMMANDS, PBfaction } from '../../state/guild/PBfaction';
import { UIHelp } from '../../ui/framework/UIHelp';
import { view } from '../../ui/framework/view';
import { FactionHelp } from './FactionHelp';
import { PersonView } from './PersonView';
import { FactionAskUnitUI } from './parts.ui';
import { FactionAskListUI } from './popups.ui';

/** Who would like to join the guild. */
export class FactionAskList extends view(FactionAskListUI) {
  override init(): void {
    super.init();
    this.hear(GUILD_COMMANDS, () => {
      const list = PBfaction.msg_GC_2560;
      if (!list) return;
      UIHelp.fillList(this.ui.lst_mem, FactionAskUnit, list.applys);
      this.ui.img_choice.selected = list.isAutoAccept;
    });
    const { btn_agree, btn_refuse, btn_zdsp } = this.ui;
    UIHelp.AddClick(btn_agree, PBfaction, PBfaction.askOp, [Answer.approve], true);
    UIHelp.AddClick(btn_refuse, PBfaction, PBfaction.askOp, [Answer.refuse], true);
    UIHelp.AddClick(btn_zdsp, this, switchAuto, [], true);
    PBfaction.askList();
  }
}

function switchAuto(): void {
  const list = PBfaction.msg_GC_2560;
  if (list) PBfaction.autoAgree(!list.isAutoAccept);
}

class FactionAskUnit extends FactionAskUnitUI {
  private readonly person = new PersonView(this);
  private rid = '';

  constructor() {
    super();
    UIHelp.AddClick(this.btn_agree, this, () => PBfaction.askOp(Answer.approve, this.rid), [], true);
    UIHelp.AddClick(this.btn_refuse, this, () => PBfaction.askOp(Answer.refuse, this.rid), [], true);
  }

  refreshData(player: ApplyPlayer): void {
    this.rid = player.rid;
    this.person.show(player);
    this.lb_status.text = Lang.v('faction', player.isOnline ? 'zaixian' : 'lixian');
    FactionHelp.lineStatusColor(this.lb_status, player.isOnline ? 0 : 1);
  }
}
