/*
 * Gathers finished tasks for a short time and then shows them as one notice that fades by itself.
 * `show` collects ids in the module's list, `tell` turns the list into a notice and empties it.
 * The notice sits in its own child of the tips root, where a new one replaces the old.
 */
import { TableMng } from '../../../core/data/TableMng';
import { ScreenAdapt } from '../../../core/host/ScreenAdapt';
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { textsOf } from '../../../core/text/textsOf';
import { SysId } from '../../../defs/SysId';
import { clock, tweens } from '../../../engine';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { TipsChildKey, TipsRootHelp } from '../../../framework/TipsRootHelp';
import { JianWenLuTaskTipUI } from './JianWenLuTips.ui';

/** What finishes together is told together. */
const GATHERS = 300;
/** Below the strengths of a fight. */
const TOP = 136;
const STAYS = 3000;
const FADES = 300;

let finished: number[] = [];

/**
 * Finished tasks of the journal are announced wherever the player is, once he can read it; of several one notice tells
 * how many.
 */
export class JianWenLuTaskTip extends JianWenLuTaskTipUI {
  static show(task: number): void {
    if (!SysOpenMng.gInst().checkOpenSys(SysId.KNOWLEDGE, false)) return;
    finished.push(task);
    // Only the first id starts the timer, and later ones do not prolong it. Ids at 0, 100 and 250
    // ms share the notice at 300.
    if (finished.length === 1) clock.once(GATHERS, JianWenLuTaskTip, JianWenLuTaskTip.tell);
  }

  private static tell(): void {
    const parent = TipsRootHelp.getChild(TipsChildKey.jianwenlu);
    parent.destroyChildren();
    parent.addChild(new JianWenLuTaskTip(finished));
    // Must be emptied for the next round: `show` starts its timer only when the list goes from
    // none to one.
    finished = [];
  }

  constructor(tasks: readonly number[]) {
    super();
    // The notice lies over whatever the player is doing, so it must not catch his touches.
    this.mouseEnabled = false;
    this.pos((ScreenInfo.width - this.width) / 2, TOP + ScreenAdapt.getTopBarH());
    const text = textsOf('jianwenlu');
    this.lb_title.text = text('msg_0');
    const [first = 0] = tasks;
    // One task is told by its own text, several by their number: three ids fill `msg_1` with 3.
    const isOne = tasks.length === 1;
    this.lb_msg.text = isOne ? TableMng.v_s('task', first, 'details') : text('msg_1', tasks.length);
    this.img_bg.scale(0.00001, 0.00001);
    const settle = () => tweens.to(this.img_bg, { scaleX: 1, scaleY: 1 }, 80);
    // Grows a little past full size, then settles back to it.
    tweens.to(this.img_bg, { scaleX: 1.1, scaleY: 1.1 }, 300, null, settle);
    // The stay is the delay of the fade, so the notice destroys itself after about 3300 ms.
    tweens.to(this, { alpha: 0 }, FADES, null, () => this.destroy(), STAYS);
  }
}
