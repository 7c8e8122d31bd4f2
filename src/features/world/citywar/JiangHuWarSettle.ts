/*
 * Shows the outcome of a city war: the dead and the living of both sides, whether the city was
 * taken, and by whom. The result message is kept for the life of the layer, because the texts at
 * the start and the departure at the end both draw on it. Closing the layer is what leads out:
 * dispose waits a frame and then tells the battle helper, if there is one, to leave.
 */
import { PBrole } from '../../../core/data/PBrole';
import { use } from '../../../core/data/registry/helpers';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { clock } from '../../../engine';
import { escapeHtml } from '../../../engine/text/escapeHtml';
import { TweenHelp } from '../../../gfx/tween/TweenHelp';
import type { GC_1522 } from '../../../proto';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { UILayer } from '../../../ui/framework/UILayer';
import { UILayerMng } from '../../../ui/framework/UILayerMng';
import { JiangHuHelp } from '../classic/JiangHuHelp';
import { PLOT_CITY } from './firstWar';
import { JiangHuWarSettleUI } from './JiangHuWarSettle.ui';
import { PBjianghuwar } from './PBjianghuwar';

const WINNER = '#964a14';

/** How the war over a city has ended. It leads out of the war. */
export class JiangHuWarSettle extends UILayer<JiangHuWarSettleUI> {
  constructor(private readonly result: GC_1522) {
    super(JiangHuWarSettleUI);
  }

  static create(result: GC_1522): void {
    // While the layer manager returns a settlement, a further result is dropped and the first one
    // stays.
    if (!(UILayerMng.gInst().gCLayer() instanceof JiangHuWarSettle)) new JiangHuWarSettle(result).open();
  }

  override init(): void {
    super.init();
    const { ui, result } = this;
    ui.lb_atk_die.text = String(result.atkDieNum);
    ui.lb_atk_live.text = String(result.atkLastNum);
    ui.lb_def_die.text = String(result.defDieNum);
    ui.lb_def_live.text = String(result.defLastNum);
    // The plot city counts as taken whatever the owners are: equal owner ids mean a held city
    // elsewhere, but still give a broken gate there.
    const isTaken = result.ownerId !== result.oldOwnerId || result.cityId === PLOT_CITY;
    ui.lb_title.text = Lang.v('jianghuwar', isTaken ? 'settle_taken' : 'settle_held');
    ui.lb_msg.html = this.message(isTaken);
    ui.img_gate.skin = `res/war/gate_${isTaken ? 'broken' : 'shut'}_north.png`;
    const flag = `res/war/banner_${isTaken ? 'post' : 'north'}.png`;
    ui.img_left.skin = ui.img_right.skin = flag;
    UIHelp.AddClick(ui.btn_box, this, this.close);
    TweenHelp.ContinueFlicker(ui.lb_close, ui.lb_close);
  }

  /** Leaves this war, and nothing that has taken its place. */
  override dispose(): void {
    super.dispose();
    const { cityId } = this.result;
    // The ids are compared a frame later, not now: if another war has been entered by then,
    // warCityId differs and that war goes on.
    clock.afterFrames(1, PBjianghuwar, () => {
      if (PBjianghuwar.warCityId === cityId) use('PBbattle')?.NDGC_1825();
    });
  }

  private message(isTaken: boolean): string {
    const { cityId, ownerName } = this.result;
    const city = JiangHuHelp.getCityNameHtml(cityId, false);
    const text = (key: 'settle_0' | 'settle_1' | 'settle_2', ...values: string[]) =>
      GameUtil.format(Lang.v('jianghuwar', key), ...values);
    if (!isTaken) return text('settle_0', city);
    // Names are escaped before they are wrapped, since the result is set as html and a "<" in a
    // name would be read as markup.
    if (cityId === PLOT_CITY) return text('settle_2', HtmlText.font(escapeHtml(PBrole.getName()), WINNER), city);
    return text('settle_1', HtmlText.font(escapeHtml(ownerName), WINNER), city);
  }
}
