import { TableMng } from '../../../core/data/TableMng';
import { ScreenAdapt } from '../../../core/host/ScreenAdapt';
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { clock, tweens } from '../../../engine';
import { TipsChildKey, TipsRootHelp } from '../../../framework/TipsRootHelp';
import { JianWenLuTaskTipUI } from './JianWenLuTips.ui';

const PAUSE = 300;
/** Below the strengths of a fight. */
const TOP = 136;
const STAYS = 3000;
const FADES = 300;

const queueItem: number[] = [];
/** When the last one began. */
let lastSt = 0;

/** A finished task of the journal is announced wherever the player is; several come one after the other. */
export class JianWenLuTaskTip extends JianWenLuTaskTipUI {
  static show(task: number): void {
    queueItem.push(task);
    if (queueItem.length === 1) JianWenLuTaskTip.showNext();
  }

  private static showNext(): void {
    const wait = lastSt + PAUSE - ServerTime.GetServerTime();
    if (wait > 0) {
      clock.once(wait, JianWenLuTaskTip, JianWenLuTaskTip.showNext);
      return;
    }
    const parent = TipsRootHelp.getChild(TipsChildKey.jianwenlu);
    for (const old of parent.children.slice(0, -1)) old.destroy();
    parent.addChild(new JianWenLuTaskTip(queueItem.shift()!));
    lastSt = ServerTime.GetServerTime();
    if (queueItem.length > 0) clock.once(PAUSE, JianWenLuTaskTip, JianWenLuTaskTip.showNext);
  }

  constructor(task: number) {
    super();
    this.mouseEnabled = false;
    this.pos((ScreenInfo.width - this.width) / 2, TOP + ScreenAdapt.getTopBarH());
    this.lb_title.text = Lang.v('jianwenlu', 'msg_0');
    this.lb_msg.text = TableMng.v_s('task', task, 'details');
    this.img_bg.scale(0.00001, 0.00001);
    const settle = () => tweens.to(this.img_bg, { scaleX: 1, scaleY: 1 }, 80);
    tweens.to(this.img_bg, { scaleX: 1.1, scaleY: 1.1 }, 300, null, settle);
    tweens.to(this, { alpha: 0 }, FADES, null, () => this.destroy(), STAYS);
  }
}
