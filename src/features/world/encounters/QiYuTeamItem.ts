/*
 * One place in the team, either empty with a button to fill it or taken by a player. QiYuTeam
 * calls `update` after each change, which fetches the player for this index and keeps him in
 * `info`; the taps work from that. What a tap offers depends on the viewer's standing, and
 * requests go out through PBqiyu, whose next team message brings the new picture.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { PBrole } from '../../../core/data/PBrole';
import { ask, say } from '../../../core/data/registry/prompts';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { AttrId } from '../../../defs/GameEnum';
import { escapeHtml } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { PBroleSys } from '../../../login/PBroleSys';
import type { AdventurePlayerInfo } from '../../../proto';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { PBqiyu, TeamOperation, TeamStanding } from './PBqiyu';
import { QiYuTeamItemUI } from './QiYu.ui';

const HELP_ROW = 608;

/** A place in the team of an encounter. */
export class QiYuTeamItem extends QiYuTeamItemUI {
  private info: AdventurePlayerInfo | null = null;

  constructor(private readonly index: number) {
    super();
    UIHelp.AddClick(this.btn_add, this, this.add, [], true);
    UIHelp.AddClick(this.btn_del, this, this.remove, [], true);
    // Reads `info` at the moment of the tap, so it opens whoever holds the place then, and does
    // nothing if it is empty.
    UIHelp.AddClick(this.btn_role, this, () => this.info && PBroleSys.openPlayerInfo(this.info.rid));
  }

  update(): void {
    const info = PBqiyu.getQiYuTeamInfo(this.index);
    // Has to come before the lines below, since `isOwn` reads the field.
    this.info = info;
    this.btn_add.visible = info === null;
    this.sp_role.visible = info !== null;
    if (!info) return;
    const isLeader = PBqiyu.getQiYuTeamMyStatus() === TeamStanding.leader;
    // Visible when exactly one of the two holds: members see it on their own place, to leave, and
    // the leader on the others, to put them out. It stays hidden on the leader's own place and
    // between members.
    this.btn_del.visible = this.isOwn !== isLeader;
    this.btn_del.skin = `res/common/element/${this.isOwn ? 'vq_team_tui' : 'vq_team_ti'}.png`;
    this.lb_name.text = info.name;
    this.lb_lv.text = GameUtil.format(Lang.v('qiyu', 'level'), info.lv);
    this.lb_num.text = GameUtil.numberShow(Number(info.zl));
    this.img_icon.skin = GoodsInfoHelp.getNIQInfo(info.avatar, AttrId.General).iconskin;
    this.img_type.visible = info.isLeader;
  }

  private get isOwn(): boolean {
    return this.info?.rid === PBrole.getRid();
  }

  /** A leader calls for others at once; whoever comes is asked first. */
  private add(): void {
    const standing = PBqiyu.getQiYuTeamMyStatus();
    if (standing === TeamStanding.leader) PBqiyu.reqTeamUp(TeamOperation.call);
    else if (standing === TeamStanding.member) say('要喊人，先跟队长说。');
    else {
      // The day's count changes the question but not what a yes does: with a limit of 3, a count
      // of 2 asks `tip_1` and 3 asks `tip_5`, and both then send the join.
      const isUsedUp = (PBqiyu.team?.todayAssistCnt ?? 0) >= ConstHelp.getConstNumber(HELP_ROW);
      ask(this, Lang.v('qiyu', isUsedUp ? 'tip_5' : 'tip_1'), () => PBqiyu.reqTeamUp(TeamOperation.join));
    }
  }

  private remove(): void {
    // Held in a constant, so a yes puts out the player the question named, even if the place has
    // changed hands while it was open.
    const { info } = this;
    if (!info) return;
    if (this.isOwn) ask(this, Lang.v('qiyu', 'tip_2'), () => PBqiyu.reqTeamUp(TeamOperation.leave));
    else {
      // Names are chosen by players; escaping shows characters such as < as they are instead of
      // having them read as markup.
      const question = GameUtil.format(Lang.v('qiyu', 'tip_3'), escapeHtml(info.name));
      ask(this, question, () => PBqiyu.reqTeamUp(TeamOperation.putOut, info.rid));
    }
  }
}
