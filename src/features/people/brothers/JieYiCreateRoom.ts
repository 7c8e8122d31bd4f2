/*
 * Shows a group that is still forming, one card for each place, and follows it by messages. 5395
 * brings the group's state and either redraws the cards or hands over to the helper. The messages
 * about leaving, removal and the ceremony give a notice, close the window or do both.
 */
import { PBrole } from '../../../core/data/PBrole';
import { use } from '../../../core/data/registry/helpers';
import { LOGIN } from '../../../core/net/commands';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { CommonBtnHelp } from '../../../ui/widgets/CommonBtnHelp';
import { tellRules } from '../../../ui/widgets/tellRules';
import { JieYiCreateRoomUI } from './brothers.ui';
import { fly } from './fly';
import { JieYiCreateRoomUnit } from './JieYiCreateRoomUnit';
import { JieYiType } from './JieYiType';
import { PBjieyi } from './PBjieyi';
import { placeCards } from './placeCards';
import { RULES } from './rules';

const FORMING = 2;

/** A group that wants to swear brotherhood. */
export class JieYiCreateRoom extends view(JieYiCreateRoomUI) {
  private places: readonly JieYiCreateRoomUnit[] = [];

  override init(): void {
    super.init();
    this.hear(LOGIN, () => PBjieyi.lookAgain());
    this.hear(5395, () => this.groupCame());
    this.hear(5405, () => this.leave('jieyiyijies'));
    // The ceremony begins; who still stands in a window isn't called there.
    this.hear(5409, () => this.close());
    this.hear(5406, () => {
      fly('tuichuicg');
      // The leader's window stays open, since his group goes on without the one who left.
      if (!PBjieyi.isLeader) this.close();
    });
    this.hear(5407, ({ rid }) => {
      // The rid tells who was removed: the player himself has to leave the window, otherwise a
      // notice is enough.
      if (PBrole.isSelf(rid)) this.leave('beitcdu');
      else fly('tichucg');
    });
    const { ui } = this;
    CommonBtnHelp.close(ui);
    ui.lb_jyname.text = PBjieyi.msg_GC_5395?.titleName ?? '';
    // The cards are made once and must exist before showGroup, which goes through them.
    this.places = placeCards(ui.spr_places, JieYiCreateRoomUnit);
    UIHelp.AddClick(ui.btn_invit, this, this.begin, [], true);
    tellRules(ui.btn_sm, RULES);
    this.showGroup();
  }

  /** It may have been sworn meanwhile, or given up. */
  private groupCame(): void {
    const { state, titleName } = PBjieyi.msg_GC_5395 ?? {};
    // A forming group without a name belongs to another screen, so the state alone isn't enough to
    // stay here.
    if (state === FORMING && titleName) {
      this.showGroup();
      return;
    }
    this.close();
    // Taken from the registry, because JieYiHelp itself imports this class and a direct import
    // would make a circle.
    use('JieYiHelp')?.msg_GC_5395_back();
  }

  private showGroup(): void {
    // Has to come first: the button below and each card read isLeader.
    PBjieyi.checkLeader();
    this.ui.btn_invit.visible = PBjieyi.isLeader;
    for (const place of this.places) place.refresh();
  }

  private begin(): void {
    // Nobody can swear alone, so the next step opens from two members on.
    if (PBjieyi.getJieYiNum() > 1) JieYiType.create();
    else fly('renshubz');
  }

  private leave(reason: string): void {
    fly(reason);
    this.close();
  }
}
