/*
 * Lists the members of the player's power, with head, office, strength, weekly figure and
 * presence. The ask list requests the members, waits for the answer and builds its rows from the
 * store through `inOrder`, and `Member` draws a row.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { GameColor } from '../../../../core/text/GameColor';
import { GameUtil } from '../../../../core/text/GameUtil';
import { ServerTime } from '../../../../core/time/ServerTime';
import type { PowerMember } from '../../../../proto';
import { askList } from '../../../../ui/widgets/askList';
import { HeadItemHelp } from '../../../../ui/widgets/HeadItemHelp';
import { JiangHuPlusHelp } from '../JiangHuPlusHelp';
import { PBjianghuplus } from '../PBjianghuplus';
import { JiangHuPlusPowerPlayerUI, PowerMemberUI } from './power.ui';

const HEAD = 110;
const INK = { here: '#0b8940', away: '#787878' };
/**
 * Stands in for office 0 when sorting. Offices sort upwards by number, so a plain 0 would put
 * members without office before the officers.
 */
const NO_OFFICE = 9999;

class Member extends PowerMemberUI {
  private readonly head = HeadItemHelp.Create1(this.img_head, HEAD);

  refreshData({ head, headBox, lv, name, quality, score, week, state, official }: PowerMember): void {
    this.head.updateIcon(head);
    this.head.updateFrame(headBox);
    this.head.updateLv(lv);
    this.lb_name.text = name;
    this.lb_name.color = GameColor.getColor(quality);
    this.lb_office.text = official > 0 ? TableMng.v_s('s2_position', official, 'name') : '';
    this.lb_zl.text = JiangHuPlusHelp.getLangStr('player_power', GameUtil.numberShow(Number(score)));
    this.lb_num.text = JiangHuPlusHelp.getLangStr('player_week', GameUtil.numberShow(week));
    // `state` is 0 for a member who is here, otherwise the server second since which he is away.
    // The floor of 0 covers a `state` slightly ahead of the server clock.
    const away = Math.max(0, ServerTime.GetServerTimeSec() - state);
    this.lb_status.text =
      state === 0
        ? JiangHuPlusHelp.getLangStr('player_0')
        : JiangHuPlusHelp.getLangStr('player_1', ServerTime.toClockDH(away));
    this.lb_status.color = state === 0 ? INK.here : INK.away;
  }
}

/** Who is here first, then who has been away longest; officers before others, the stronger before the weaker. */
const inOrder = (a: PowerMember, b: PowerMember) =>
  a.state - b.state || (a.official || NO_OFFICE) - (b.official || NO_OFFICE) || Number(b.score) - Number(a.score);

/** The members of the player's power. */
export class JiangHuPlusPowerPlayer extends askList(JiangHuPlusPowerPlayerUI, {
  ask: () => PBjianghuplus.reqPlayer(),
  answer: 4823,
  cell: Member,
  // Sorted on a copy, because `sort` works in place and would reorder the store's own list. States
  // 0, 900 and 500 come out as 0, 500, 900: present first, then the earliest departure.
  rows: () => [...PBjianghuplus.playerList].sort(inOrder),
}) {}
