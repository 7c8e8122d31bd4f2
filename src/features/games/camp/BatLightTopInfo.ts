/*
 * Shows the head of the battlefield: the points of both camps, the health of their leaders, and a
 * clock that runs down to the start and then up. BattleLight calls updateTimeShow once a second;
 * updateBlood comes from the units whenever there is news of a leader.
 */
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { BatLightTopInfoUI } from './BattleLight.ui';
import { PBqlfgame } from './PBqlfgame';
import { QlfgameClock, QlfgameStatus } from './QlfgameClock';

const BAR = 216;

/** Both camps with their leaders' health, their points, and the clock. */
export class BatLightTopInfo extends BatLightTopInfoUI {
  private readonly full = TableMng.v_n('qlf_npc', 1, 'hp');
  /**
   * Where the first bar begins when it is full; updateBlood counts from here, as it moves the bar
   * itself.
   */
  private readonly leftX = this.img_blood1.x;

  constructor() {
    super();
    this.lb_name1.text = Lang.v('qlfgame', 'campname1');
    this.lb_name2.text = Lang.v('qlfgame', 'campname2');
  }

  updateTimeShow(): void {
    const battle = PBqlfgame.msg_1450;
    if (!battle) return;
    const isRunning = QlfgameClock.gameStatus === QlfgameStatus.running;
    // Negative before the start. With a target of 1000, a server time of 970 shows 30 seconds to
    // go, and 1030 in the running battle shows 30 seconds passed.
    const passed = ServerTime.GetServerTimeSec() - QlfgameClock.targetTime;
    this.img_own1.visible = PBqlfgame.getMyCamp() === 1;
    this.img_own2.visible = !this.img_own1.visible;
    const score = (points: number) => GameUtil.format(Lang.v('qlfgame', 'zongjifen'), points);
    this.lb_score1.text = score(battle.campScore1);
    this.lb_score2.text = score(battle.campScore2);
    this.lb_state.text = Lang.v('qlfgame', isRunning ? 'jingxing' : 'zunbei');
    this.lb_time.text = ServerTime.toClockMS(Math.max(0, isRunning ? passed : -passed));
  }

  /** The bars shrink towards the clock. */
  updateBlood(camp: number, hp: number): void {
    // Kept between 0 and 1, so health above the table's value can't draw a bar that is too long.
    const part = Math.min(1, Math.max(0, hp / this.full));
    const [bar, label] = camp === 1 ? [this.img_blood1, this.lb_blood1] : [this.img_blood2, this.lb_blood2];
    bar.visible = hp > 0;
    bar.width = part * BAR;
    // The first bar keeps its right end: at half health it is 108 wide and starts 108 further
    // right. The second one shrinks from the right by its width alone.
    if (camp === 1) bar.x = this.leftX + (1 - part) * BAR;
    label.text = String(Math.max(0, hp));
  }
}
