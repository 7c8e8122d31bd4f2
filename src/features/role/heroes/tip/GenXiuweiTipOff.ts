/*
 * Fills a popup with the cultivation gained offline, taken from the message that PBrole keeps.
 * init() wires the buttons and the red dot and hands the message to updateInfo(), which sets texts
 * and gauge and may send up a flying text after a short wait. Without a message updateInfo()
 * doesn't run and the texts stay empty.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { UIOpen } from '../../../../core/data/registry/openers';
import { ScreenInfo } from '../../../../core/host/ScreenInfo';
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import { Lang } from '../../../../core/text/Lang';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import type { GC_1030 } from '../../../../proto';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { GeneralArrtPop } from './GeneralArrtPop';
import { GenXiuweiTipOffUI } from './GenXiuweiTipOff.ui';

const GAUGE = 195;
const FLY_AFTER = 500;
const INK = '#172e4d';
const PARTLY = '#49311c';

const part = (value: string | number, color: string) => HtmlText.font(value, color, 36, false, '', color, 1);

/** How much cultivation the heroes gained while the player was away. */
export class GenXiuweiTipOff extends view(GenXiuweiTipOffUI) {
  override init(): void {
    super.init();
    const { btn_cx, btn_zdl } = this.ui;
    UIHelp.AddClick(btn_zdl, this, this.close, [], true);
    UIHelp.AddClick(
      btn_cx,
      this,
      () => {
        this.close();
        UIOpen.GeneralSysShow?.();
      },
      [],
      true,
    );
    this.shows(() => {
      this.ui.img_red.visible = XiakeHelp.checkAllGenJmRed();
    });
    if (PBrole.msg_GC_1030) this.updateInfo(PBrole.msg_GC_1030);
  }

  private updateInfo({ add, currXiuWei, maxXiuWei }: GC_1030): void {
    const { ui } = this;
    // Asked before the division below: with 0 of 0 the ratio would be NaN, but this counts as
    // full. More than the maximum is full too, which keeps the ratio at 1.
    const isFull = currXiuWei >= maxXiuWei;
    const now = GameUtil.numberShow(currXiuWei);
    const most = GameUtil.numberShow(maxXiuWei);
    ui.lbl_cur.text = `${now}/${most}`;
    this.fillGauge(isFull ? 1 : currXiuWei / maxXiuWei);
    ui.lbl_offxiuwei.html = GameUtil.format(Lang.v('xiake', 'lixianhdxw'), part(add, INK));
    const held = part(now, isFull ? INK : PARTLY) + part(`/${most}`, INK);
    ui.lb_xiuweides.html = GameUtil.format(Lang.v('xiake', 'curXiuwei'), held);
    // A gain of 120 flies as +120. With no gain, a full store flies its own notice, and a store
    // with room left gives an empty text, so nothing flies.
    const gain = add > 0 ? HtmlText.font(`+${add}`, '#8fd29b') : isFull ? Lang.v('xiake', 'cunchuym') : '';
    if (!gain) return;
    const height = ScreenInfo.height / 2 - this.dh / 2 + 260;
    this.after(FLY_AFTER, () => GeneralArrtPop.show(gain, height));
  }

  /** Filled from the bottom. */
  private fillGauge(ratio: number): void {
    // Panel and picture move against each other. At ratio 0.4 the height is 78, the panel goes to
    // y 117 and the picture inside it to -117, so the picture stays in place while the panel
    // uncovers its lowest 78 points. GAUGE has to match the height in the layout.
    const { pn_hp, img_hp } = this.ui;
    const height = GAUGE * ratio;
    pn_hp.y = GAUGE - height;
    pn_hp.height = height;
    img_hp.y = height - GAUGE;
  }
}
