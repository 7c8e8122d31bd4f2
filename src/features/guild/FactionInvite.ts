/*
 * Lists the players the server recommends, the strongest first, each with a button that invites
 * just him. Other buttons ask for the list again, call `inviteSome` without a player, or invite
 * the whole server. The stored answer 2568 is dropped before a new one is asked for, so the list
 * of an earlier visit isn't drawn. Inviting the whole server is limited by a pause, which ends at
 * `PBfaction.allserverInvi`, and by a daily number.
 */
import { ConstHelp } from '../../core/data/ConstHelp';
import { GameUtil } from '../../core/text/GameUtil';
import { Lang } from '../../core/text/Lang';
import { ServerTime } from '../../core/time/ServerTime';
import { UIHelp } from '../../framework/UIHelp';
import { view } from '../../framework/view';
import { type ListedPerson, showPeople } from '../../kits/people/PersonList';
import type { RecommendPlayer } from '../../proto';
import { FriendHelp } from '../../state/friends/FriendHelp';
import { PBfaction } from '../../state/guild/PBfaction';
import { fly } from './fly';
import { FactionInviteUI } from './popups.ui';

/** The row of table `const` that limits invitations of the whole server. */
const DAILY_LIMIT = 207;

/**
 * Equal `zl` gives 0, which falls through to the level: 500 at level 30 stands before 500 at level
 * 20, and both stand after 600.
 */
const byStrength = (a: RecommendPlayer, b: RecommendPlayer) => Number(b.zl) - Number(a.zl) || b.lv - a.lv;
/**
 * Seconds left, zero or less once the pause is over. An end at 1060 and a server time of 1000 give
 * 60.
 */
const pause = () => PBfaction.allserverInvi - ServerTime.GetServerTimeSec();

/** Players whom the server recommends for the guild. */
export class FactionInvite extends view(FactionInviteUI) {
  override init(): void {
    super.init();
    PBfaction.msg_GC_2568 = null;
    this.shows(() => {
      const players = PBfaction.msg_GC_2568?.players;
      // Sorted as a copy, so the stored answer keeps its order.
      if (players) showPeople(this.ui, [...players].sort(byStrength).map(stranger));
    });
    const { btn_qfyq, btn_hyp, btn_yjyq } = this.ui;
    UIHelp.AddClick(btn_qfyq, this, inviteServer, [], true);
    UIHelp.AddClick(btn_hyp, PBfaction, PBfaction.inviteData, [], true);
    UIHelp.AddClick(btn_yjyq, PBfaction, () => PBfaction.inviteSome(), [], true);
    this.shows(() => this.showPause());
    PBfaction.inviteData();
  }

  private showPause(): void {
    const { btn_qfyq } = this.ui;
    const text = (left: number) =>
      left > 0 ? GameUtil.format(Lang.v('faction', 'daojishi'), left) : Lang.v('faction', 'quanfuyq');
    btn_qfyq.gray = pause() > 0;
    // The grey state is worked out only in this method, so the method hands itself on to be run
    // again.
    this.countDown(btn_qfyq, PBfaction.allserverInvi, text, () => this.showPause());
  }
}

function inviteServer(): void {
  const used = PBfaction.msg_GC_2552?.inviteAllCnt ?? 0;
  // The pause is tested first and so hides the daily limit. With a limit of 3, the third use is
  // the last, since 3 <= 3 refuses.
  if (pause() > 0) fly('yqcdzhong');
  else if (ConstHelp.getConstNumber(DAILY_LIMIT) <= used) fly('jryqcsyyw');
  else {
    PBfaction.inviteAll();
    fly('fsyaoqcg');
  }
}

const stranger = ({ rid, name, lv, zl, avatar, offlineTime, hasInvite }: RecommendPlayer): ListedPerson => ({
  rid,
  name,
  level: lv,
  power: zl,
  head: avatar,
  quality: 0,
  frame: 0,
  state: { text: FriendHelp.getOnlineStr(offlineTime), isHere: offlineTime === 0 },
  mark: hasInvite ? Lang.v('faction', 'yixiangyao') : '',
  deeds: [{ label: Lang.v('faction', 'xiangyao'), press: () => PBfaction.inviteSome(rid) }],
});
