/*
 * A card that looks up its member by position at each refresh and click instead of keeping a copy,
 * so it follows the group as it changes. refresh stores what the exit button means for this player
 * and this member, and act carries that out.
 */
import { PBrole } from '../../../core/data/PBrole';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { JieYiInvite } from './JieYiInvite';
import { PBjieyi } from './PBjieyi';
import { openCard, PersonView, showRankBg } from './PersonView';
import { JieYiCreateRoomUnitUI } from './persons.ui';

/** What the button of a place does for the player. */
enum SlotAction {
  nothing,
  dissolve,
  remove,
  leave,
}

/**
 * The action nothing has no entry here, and the missing label is what hides the button.
 */
const LABELS: Readonly<Partial<Record<SlotAction, string>>> = {
  [SlotAction.dissolve]: 'jieshan',
  [SlotAction.remove]: 'tichu',
  [SlotAction.leave]: 'tuichu',
};

/** One of the four places of a forming group. */
export class JieYiCreateRoomUnit extends JieYiCreateRoomUnitUI {
  private readonly person = new PersonView(this);
  private opstatus = SlotAction.nothing;

  constructor(private readonly position: number) {
    super();
    // Read at the click, so the card opens for whoever stands in the place by then.
    UIHelp.AddClick(this.btn_ok, this, () => openCard(this.member));
    UIHelp.AddClick(this.img_add, this, JieYiInvite.create, [], true);
    UIHelp.AddClick(this.btn_exite, this, this.act, [], true);
  }

  private get member() {
    return PBjieyi.getTeamData(this.position);
  }

  refresh(): void {
    const { member } = this;
    // An empty place is null, and these strict comparisons rely on it; undefined would count as a
    // member.
    this.spr_have.visible = member !== null;
    this.lb_zanwu.visible = this.img_nobody.visible = member === null;
    // Inviting is up to the leader, so the others see an empty place without the add sign.
    this.img_add.visible = member === null && PBjieyi.isLeader;
    if (!member) return;
    this.person.show(member);
    this.img_type.skin = showRankBg(member.xiaKeId, this.position);
    this.opstatus = actionOf(PBrole.isSelf(member.rid));
    const label = LABELS[this.opstatus];
    this.btn_exite.visible = label !== undefined;
    if (label) this.btn_exite.label = Lang.v('jieyi', label);
  }

  private act(): void {
    // Removing needs somebody in the place at the time of the click. Dissolving and leaving
    // concern the player's own group and need no rid.
    if (this.opstatus === SlotAction.dissolve) PBjieyi.dissolve();
    else if (this.opstatus === SlotAction.leave) PBjieyi.leaveGroup();
    else if (this.opstatus === SlotAction.remove && this.member) PBjieyi.removeMember(this.member.rid);
  }
}

/**
 * The leader dissolves on his own card and removes on the others. An ordinary member can leave on
 * his own card and has no action on the rest.
 */
function actionOf(isOwn: boolean): SlotAction {
  if (PBjieyi.isLeader) return isOwn ? SlotAction.dissolve : SlotAction.remove;
  return isOwn ? SlotAction.leave : SlotAction.nothing;
}
