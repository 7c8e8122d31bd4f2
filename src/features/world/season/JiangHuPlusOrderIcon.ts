/*
 * Shows the one call held in PBjianghuplus.orderIcon as a small panel with a countdown. The store
 * is the single source of truth: show draws whatever it holds, and dismiss empties it and draws
 * again. The owner has to call Init first, pass on network commands and timer ticks, and call
 * dispose at the end.
 */
import { provide } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { ServerTime } from '../../../core/time/ServerTime';
import { type Node, stage } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { JiangHuPlusHelp } from './JiangHuPlusHelp';
import { PBjianghuplus } from './PBjianghuplus';
import { JiangHuPlusOrderIconUI } from './tips.ui';

/** Somebody of the player's power calls to a city. Any touch takes the call off the screen. */
export class JiangHuPlusOrderIcon {
  private readonly ui = new JiangHuPlusOrderIconUI();

  Init(holder: Node): void {
    const { ui } = this;
    holder.addChild(ui).pos(-ui.width, -ui.height);
    UIHelp.AddClick(ui.btn_ok, this, this.go, [], true);
    this.show();
  }

  netResponse(cmd: number): void {
    if (cmd === 4811 || cmd === 4801) this.show();
  }

  /** Once a second. */
  updateTimer(): void {
    const { orderIcon } = PBjianghuplus;
    // Without this check a tick after the call was dismissed would read callEndTime of null.
    if (!orderIcon || !this.ui.visible) return;
    const left = ServerTime.distServerTimeStr(orderIcon.callEndTime);
    if (isRunning(orderIcon.callEndTime)) this.ui.lb_time.html = JiangHuPlusHelp.getLangStr('time_0', left);
    else this.dismiss();
  }

  dispose(): void {
    // The stage outlives this panel, so a listener left there would call dismiss on a destroyed
    // ui.
    stage.off('click', this, this.dismiss);
    this.ui.destroy();
  }

  private show(): void {
    const { orderIcon } = PBjianghuplus;
    const isShown = orderIcon !== null && isRunning(orderIcon.callEndTime);
    this.ui.visible = isShown;
    // Removed before every redraw, so that repeated messages leave one listener at most and a
    // hidden panel has none.
    stage.off('click', this, this.dismiss);
    if (!isShown) return;
    this.ui.lb_name.text = orderIcon.cityName;
    stage.on('click', this, this.dismiss);
    this.updateTimer();
  }

  private go(): void {
    // Read before dismiss, which sets orderIcon to null.
    const cityId = PBjianghuplus.orderIcon?.cityId ?? 0;
    if (cityId > 0) UIOpen.JiangHuSysShow?.(cityId);
    this.dismiss();
  }

  private dismiss(): void {
    PBjianghuplus.orderIcon = null;
    this.show();
  }
}

const isRunning = (end: number) => end > ServerTime.GetServerTimeSec();

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    JiangHuPlusOrderIcon: typeof JiangHuPlusOrderIcon;
  }
}
provide('JiangHuPlusOrderIcon', JiangHuPlusOrderIcon);
