/*
 * Shows the running vote between the challenger on the left and the leader on the right, and sends
 * the player's own choice. Everything comes from `PBsaiji2guanzhi.ballot`, asked for on opening
 * and then every five seconds until the vote ends. `show` fills in both people, the counts and the
 * bar, and starts the countdown; the countdown's end calls `showButtons` once more. The player's
 * vote isn't entered locally: the buttons change when the ballot does.
 */
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { UISound } from '../../../core/host/UISound';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import type { Label } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import type { ForcePost } from '../../../proto';
import { PBsaiji2guanzhi } from '../../../state/season/PBsaiji2guanzhi';
import type { HeadItem } from '../../../ui/widgets/HeadItem';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { SaijiGuanzhiTanhe2UI } from './offices.ui';

const HEAD = 150;
/**
 * Width of the share bar when all votes are in favour.
 */
const BAR = 676;
/** The others vote as well. */
const ASKS_EVERY = 5000;
const Vote = { agree: 1, disagree: 2 } as const;
/**
 * Indexed by the ballot's `vote`, in step with `Vote`: 0 is no vote yet, 1 agree and 2 disagree.
 */
const VOTED = ['', '你投了：换人', '你投了：留住'];

/** The vote on the leader: whether the challenger takes his place. */
export class SaijiGuanzhiTanhe2 extends view(SaijiGuanzhiTanhe2UI) {
  private heads: readonly HeadItem[] = [];

  override init(): void {
    super.init();
    const { sp_left, sp_right, btn_yes, btn_no } = this.ui;
    // The order counts: `show` puts the challenger into the first head and the leader into the
    // second.
    this.heads = [sp_left, sp_right].map((node) => HeadItemHelp.Create1(node, HEAD));
    UIHelp.AddClick(btn_yes, this, this.vote, [Vote.agree], true);
    UIHelp.AddClick(btn_no, this, this.vote, [Vote.disagree], true);
    // The timer keeps running after the end, but asks nothing more.
    this.every(ASKS_EVERY, () => this.isOver || PBsaiji2guanzhi.askVoteInfo());
    this.shows(() => this.show());
    PBsaiji2guanzhi.askVoteInfo();
  }

  /**
   * The second named by `endTime` already belongs to the end, which matches the countdown showing
   * its closing text at 0 left.
   */
  private get isOver(): boolean {
    return PBsaiji2guanzhi.ballot.endTime <= ServerTime.GetServerTimeSec();
  }

  private show(): void {
    const { ui, heads } = this;
    const { chief, challenger, agreeNum, disagreeNum, endTime, vote } = PBsaiji2guanzhi.ballot;
    showPerson(heads[0], ui.lb_left, ui.lb_left_office, challenger);
    showPerson(heads[1], ui.lb_right, ui.lb_right_office, chief);
    ui.lb_agree.text = GameUtil.format(Lang.v('saiji', 'guanzhi_tip8'), agreeNum);
    ui.lb_disagree.text = GameUtil.format(Lang.v('saiji', 'guanzhi_tip8'), disagreeNum);
    // Three votes for and one against give 676 * 3 / 4 = 507. The lower bound of 1 keeps a vote
    // without ballots at width 0 instead of dividing 0 by 0.
    ui.img_share.width = (BAR * agreeNum) / Math.max(1, agreeNum + disagreeNum);
    ui.lb_voted.text = VOTED[vote] ?? '';
    const clock = (left: number) => (left > 0 ? ServerTime.toClockHMS(left) : Lang.v('saiji', 'guanzhi_tip9'));
    // Time running out brings no new ballot, so the buttons have to be refreshed by the countdown
    // itself.
    this.countDown(ui.lb_time, endTime, clock, () => this.showButtons());
    this.showButtons();
  }

  /** Whoever has voted can't vote again; after the end a touch still says why. */
  private showButtons(): void {
    const hasVoted = PBsaiji2guanzhi.ballot.vote > 0;
    for (const button of [this.ui.btn_yes, this.ui.btn_no]) {
      button.gray = hasVoted || this.isOver;
      button.mouseEnabled = !hasVoted || this.isOver;
    }
  }

  private vote(choice: number): void {
    // Checked at the moment of the press, since the buttons stay touchable after the end.
    if (this.isOver) {
      say(Lang.v('saiji', 'guanzhi_tip10'));
      return;
    }
    UISound.playUISound(UISound.voteCast_58);
    PBsaiji2guanzhi.askVote(choice);
  }
}

function showPerson(head: HeadItem | undefined, name: Label, office: Label, person: ForcePost | undefined): void {
  head?.setBody(person !== undefined);
  name.text = person?.name ?? '';
  // `||` and not `??`, so that an empty office name, too, gives way to the word for a plain
  // member.
  office.text = person ? TableMng.v_s('s2_position', person.postId, 'name') || Lang.v('saiji', 'lb_member') : '';
  // Without a person the texts are already blank and the body is switched off; the head has
  // nothing to be updated with.
  if (!person) return;
  head?.updateIcon(person.head);
  head?.updateFrame(person.headBox);
  head?.updateLv(person.lv);
}
