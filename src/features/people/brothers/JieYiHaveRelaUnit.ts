/*
 * Reads its member once, when it is built, and keeps to it; the screen makes new cards when the
 * group changes. Breaking off passes through a question, whose callback sends it.
 */
import { PBrole } from '../../../core/data/PBrole';
import { ask } from '../../../core/data/registry/prompts';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { PBjieyi } from './PBjieyi';
import { openCard, PersonView, showRankBg } from './PersonView';
import { JieYiHaveRelaUnitUI } from './persons.ui';

/** A sworn brother or sister in his place. Only the player himself can break off. */
export class JieYiHaveRelaUnit extends JieYiHaveRelaUnitUI {
  constructor(position: number) {
    super();
    const member = PBjieyi.getTeamData(position);
    // Without a member the card stays as it was laid out and its buttons get no handlers.
    if (!member) return;
    new PersonView(this).show(member);
    this.img_type.skin = showRankBg(member.xiaKeId, position);
    this.btn_exite.visible = PBrole.isSelf(member.rid);
    UIHelp.AddClick(this.btn_ok, this, () => openCard(member));
    UIHelp.AddClick(this.btn_exite, this, this.askBreakOff, [], true);
  }

  private askBreakOff(): void {
    ask(this, Lang.v('jieyi', 'quedingduanyi'), () => PBjieyi.breakOff());
  }
}
