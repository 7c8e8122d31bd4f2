/*
 * Shows when the war opens and whether the player's guild may take part, and leads on from there.
 * The texts are drawn from the store's icon message and from the opening times of the system.
 * Nothing is kept in the window itself: both draw and go ask the store for the status at the
 * moment they run.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { BigWarStatus } from '../../../defs/JiangHuConst';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { bigWarSetting } from './bigWarTables';
import { JiangHuBigWarTipUI } from './bigwar.ui';
import { openTimes } from './openTimes';
import { PBjianghubigwar } from './PBjianghubigwar';
import { visitBigCity } from './visitBigCity';

const ENOUGH = '#27693c';
const LACK = '#a62e24';

/** Whether the player's guild is in, while the war doesn't run yet; who waits here is let in when it begins. */
export class JiangHuBigWarTip extends view(JiangHuBigWarTipUI) {
  override init(): void {
    super.init();
    UIHelp.AddClick(this.ui.btn_ok, this, () => this.go());
    this.shows(() => this.draw());
  }

  private draw(): void {
    const { ui } = this;
    const { icon } = PBjianghubigwar;
    const status = PBjianghubigwar.getBigWarStatus();
    const { begin, day } = openTimes();
    // The timetable comes first; the start time of the icon message steps in when no slot gives a
    // text. With neither, the line stays empty.
    const opens = begin || (icon?.startTime ? ServerTime.toDateYMD_HM(icon.startTime) : '');
    const openText = opens && GameUtil.format(Lang.v('jianghubigwar', 'msg_0'), HtmlText.font(opens, ENOUGH));
    ui.btn_ok.visible = status !== BigWarStatus.Name;
    ui.lb_time.html = openText;
    if (status === BigWarStatus.NoOpen) {
      // With 3 held and 5 needed the text reads 3/5 with the 3 in the colour of LACK; from 5 on it
      // takes that of ENOUGH.
      const [held, needed] = [icon?.occupyCnt ?? 0, Number(bigWarSetting(7))];
      const count = `${HtmlText.font(held, held >= needed ? ENOUGH : LACK)}/${needed}`;
      ui.lb_tip.html = GameUtil.format(Lang.v('jianghubigwar', 'msg_1'), count);
      // Before the opening a known weekday replaces the time written above.
      if (day) ui.lb_time.html = GameUtil.format(Lang.v('jianghubigwar', 'msg_4'), day, bigWarSetting(16));
    } else if (status === BigWarStatus.Name) {
      ui.lb_tip.html = Lang.v('jianghubigwar', icon?.canPartIn ? 'msg_2' : 'msg_3');
    } else ui.lb_tip.html = Lang.v('jianghubigwar', icon?.canPartIn ? 'msg_2' : 'tip_0');
  }

  private go(): void {
    this.close();
    // The status is read at the click, not at the drawing, so a war that began meanwhile leads
    // straight to the field.
    if (PBjianghubigwar.getBigWarStatus() === BigWarStatus.Run) PBjianghubigwar.reqGoScene();
    else visitBigCity();
  }
}
