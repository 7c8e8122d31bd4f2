import { ScreenInfo } from '../../../../core/host/ScreenInfo';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { CommonBtnHelp } from '../../../../ui/widgets/CommonBtnHelp';
import { ArrowSweep } from '../chopping/ArrowSweep';
import { JingJiePiChaiUI } from './JingJiePiChai.ui';
import { JingJieTaskHelp } from './JingJieTaskHelp';

const TRACK = { left: 77, right: 685 };
const LOG = { whole: 4_001_134, split: 4_001_135 };
const BELOW_MIDDLE = 50;
const RESULT_SEEN = 1000;
/** From the worst to the best zone: where it begins, where it ends, and its effect. */
const MISSED = 480_202_102;
const ZONES = [
  { from: 361, to: 399, effect: 490_516_301 },
  { from: 288, to: 479, effect: 480_201_204 },
];

/** The effect of a stroke with the arrow at `x`. */
export function effectAt(x: number): number {
  return ZONES.find(({ from, to }) => x >= from && x < to)?.effect ?? MISSED;
}

/** Chopping wood: the player stops an arrow over a bar. Whatever he hits, the log is split and the task done. */
export class JingJiePiChai extends view(JingJiePiChaiUI) {
  private sweep: ArrowSweep | null = null;
  override keepForBattle = true;
  override uihideIgnore = true;

  override init(): void {
    super.init();
    const { ui } = this;
    CommonBtnHelp.close(ui);
    EffectMng.addEffect(LOG.whole, ui.spr_log, { loop: true });
    const sweep = new ArrowSweep(ui.img_arrows, TRACK.left, TRACK.right);
    this.sweep = sweep;
    ui.img_arrows.x = TRACK.left;
    UIHelp.AddClick(ui.btn_game, this, this.begin, [], true);
    UIHelp.AddClick(ui.btn_view, this, this.strike);
    this.every(1, () => sweep.move());
  }

  private begin(): void {
    this.ui.btn_game.visible = false;
    this.sweep?.start(TRACK.left);
  }

  private strike(): void {
    if (!this.sweep?.isRunning) return;
    const { lidaoSp, root, spr_log } = this.ui;
    lidaoSp.visible = false;
    spr_log.destroyChildren();
    EffectMng.addEffect(LOG.split, spr_log);
    EffectMng.addEffect(effectAt(this.sweep.stop()), root, {
      x: ScreenInfo.width / 2,
      y: ScreenInfo.height / 2 + BELOW_MIDDLE,
    });
    // Who leaves before he has seen the result has done it, too.
    JingJieTaskHelp.toFinish();
    this.after(RESULT_SEEN, () => this.close());
  }
}
