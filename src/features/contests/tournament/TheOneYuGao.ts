/*
 * Counts down to the next tournament in a popup that refreshes once a second. When the start is
 * reached, it waits for PAUSE, closes itself and asks PBtheone for the tournament. The button
 * leaves earlier, for the arena.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { HtmlText } from '../../../core/text/HtmlText';
import { ServerTime } from '../../../core/time/ServerTime';
import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { PBtheone } from './PBtheone';
import { TheOneHelp, text } from './TheOneHelp';
import { TheOneYuGaoUI } from './tournament.ui';

const ENTERED = 260;
const SECOND = 1000;
const PAUSE = 2000;
const GREEN = '#0b8940';

/** Says when the next tournament begins, and leads there. */
export class TheOneYuGao extends view(TheOneYuGaoUI) {
  private hasBegun = false;

  override init(): void {
    super.init();
    const { ui } = this;
    ui.lb_infos.text = text('noticemes', ConstHelp.getConstNumber(ENTERED));
    UIHelp.AddClick(ui.btn_click, this, () => {
      this.close();
      SysOpenMng.gInst().OpenSys(SysId.ARENA_FIGHT);
    });
    this.every(SECOND, () => this.showTime());
    this.showTime();
  }

  private showTime(): void {
    const { iconTime } = PBtheone;
    // showTime keeps being called during the pause; hasBegun stops it from planning a second close
    // and a second request.
    if (!iconTime || this.hasBegun) return;
    const time = TheOneHelp.getTheOneTime();
    this.ui.lb_rank.text = iconTime.contestRank > 0 ? `${text('wdpm')}${iconTime.contestRank}` : '';
    this.ui.lb_time.html = text('open_time', HtmlText.font(ServerTime.distServerTimeStr(time), GREEN));
    // Either sign is enough: state 1 starts the tournament even before the time is up, and a
    // server time beyond it does so whatever the state.
    if (iconTime.state !== 1 && ServerTime.GetServerTimeSec() <= time) return;
    this.hasBegun = true;
    this.after(PAUSE, () => {
      this.close();
      PBtheone.reqInfo();
    });
  }
}
