/*
 * Shows the offices of the player's power, with the leader on top and the others in fixed seats,
 * and offers the way to vote the leader out. All of it is drawn from `PBsaiji2guanzhi`, which is
 * asked for anew on opening and after each login. The impeachment button depends on the clock as
 * well as on data, so it is also refreshed every second. `showImpeachment` decides how the button
 * looks and `impeach` what a press does; both test the same conditions and have to be changed
 * together.
 */
import { say } from '../../../core/data/registry/prompts';
import { LOGIN } from '../../../core/net/commands';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { AttrId } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { OfficeSeat } from '../../../kits/people/OfficeSeat';
import { PBsaiji2guanzhi } from '../../../state/season/PBsaiji2guanzhi';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { TopResShow } from '../../../ui/widgets/TopResShow';
import { SaijiGuanzhiItem2UI, SaijiGuanzhiSys2UI } from './offices.ui';
import { powerOffices } from './powerOffices';
import { SaijiGuanzhiTanhe2 } from './SaijiGuanzhiTanhe2';
import { SaijiGuanzhiTequan2 } from './SaijiGuanzhiTequan2';

const HEAD = { leader: 150, others: 120 };
const SECOND = 1000;
/** Where a button stands beside another one, and alone. */
const [LEFT, MIDDLE] = [150, 310];
/** The two armchairs, then two rows of three; in points below the leader's seat. */
const SEATS: readonly (readonly [x: number, y: number])[] = [
  [16, 0],
  [614, 0],
  ...[0, 1].flatMap((row) => [0, 1, 2].map((column) => [16 + column * 299, 244 + row * 242] as const)),
];

/** Who leads the player's power, and who helps him. */
export class SaijiGuanzhiSys2 extends view(SaijiGuanzhiSys2UI) {
  override keepForBattle = true;

  override init(): void {
    super.init();
    const { btn_tequan, btn_tanhe } = this.ui;
    TopResShow.create(this, [AttrId.JiangHuLing, AttrId.YuanJunLing, AttrId.YuanBao]);
    UIHelp.AddClick(btn_tequan, this, SaijiGuanzhiTequan2.create, [], true);
    UIHelp.AddClick(btn_tanhe, this, this.impeach, [], true);
    this.hear(LOGIN, () => PBsaiji2guanzhi.askEnter());
    // A `result` above 0 opens the vote; any other value is ignored here.
    this.hear(5803, ({ result }) => result > 0 && SaijiGuanzhiTanhe2.create());
    // Protection runs out with time alone, without a message, so the button has to be worked out
    // again on a timer.
    this.every(SECOND, () => this.showImpeachment());
    this.shows(() => this.show());
    PBsaiji2guanzhi.askEnter();
  }

  private show(): void {
    const [leader, ...others] = PBsaiji2guanzhi.forcePost;
    this.showImpeachment();
    // With no posts the button above is still brought up to date, while the leader and the seats
    // keep what they showed.
    if (!leader) return;
    const { sp_leader, img_leader, lb_leader, lb_leader_name, box_seats } = this.ui;
    const { name, picture } = powerOffices.office(leader.postId);
    const holder = powerOffices.holder(leader.postId);
    // `show` runs repeatedly; without clearing, heads would pile up on each other, and a leader
    // who has left would stay visible.
    sp_leader.destroyChildren();
    if (holder) {
      const head = HeadItemHelp.Create1(sp_leader, HEAD.leader);
      head.updateIcon(holder.avatar);
      head.updateFrame(holder.headBox);
      head.updateLv(holder.lv);
    }
    img_leader.skin = picture;
    lb_leader.text = name;
    lb_leader_name.text = holder?.name ?? Lang.v('jianghuplus', 'power_boss_no');
    box_seats.destroyChildren();
    for (const [index, { postId }] of others.entries()) {
      // `index` counts from the first post after the leader. Index 4 is the third seat of the
      // first row, at x 16 + 2 * 299 = 614 and y 244; a post beyond the eight seats lands at 0, 0.
      const cell = box_seats.addChild(new SaijiGuanzhiItem2UI()).pos(...(SEATS[index] ?? [0, 0]));
      new OfficeSeat(cell, powerOffices, postId, HEAD.others);
    }
  }

  /**
   * Both times are in seconds, and protection is over in the very second it names.
   */
  private get isProtected(): boolean {
    return PBsaiji2guanzhi.protectTime > ServerTime.GetServerTimeSec();
  }

  private showImpeachment(): void {
    const { btn_tanhe, btn_tequan } = this.ui;
    const { forcePost, isImpeach, canImpeach } = PBsaiji2guanzhi;
    const isLed = Boolean(forcePost[0]?.roleId);
    const isVoting = isImpeach === 1;
    // A post without a `roleId` has nobody to vote out, so the button is hidden. The leader
    // himself sees it only during protection or a running vote.
    btn_tanhe.visible = isLed && (this.isProtected || isVoting || !PBsaiji2guanzhi.isMengzhu());
    btn_tequan.x = btn_tanhe.visible ? LEFT : MIDDLE;
    // Gray is only a look here: the button still takes a press, and `impeach` then tells the
    // reason. A running vote keeps it coloured even when `canImpeach` is 0, because the press
    // leads to that vote.
    btn_tanhe.gray = this.isProtected || (!isVoting && canImpeach === 0);
  }

  private impeach(): void {
    const { protectTime, isImpeach, canImpeach } = PBsaiji2guanzhi;
    // The order of the tests matters: protection comes before a running vote, and a running vote
    // before the leader's own exclusion, so that he can open the vote on himself but not start
    // one.
    if (this.isProtected) {
      const left = ServerTime.toClockDH(protectTime - ServerTime.GetServerTimeSec());
      say(GameUtil.format(Lang.v('saiji', 'guanzhi_tip6'), left));
    } else if (isImpeach === 1) SaijiGuanzhiTanhe2.create();
    else if (PBsaiji2guanzhi.isMengzhu()) return;
    else if (canImpeach === 0) say(Lang.v('saiji', 'guanzhi_tip7'));
    else PBsaiji2guanzhi.askTanhe();
  }
}
