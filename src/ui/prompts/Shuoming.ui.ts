/*
 * Lays out the rules window and the two kinds of rows that Shuoming stacks in its scrolling field
 * paInfo. Rows are 624 wide, as is the field, which leaves 48 on either side of the 720 panel.
 */
import { box, htmlLabel, image, layout, layoutClass, panel } from '../../engine';
import { closeButton, name, paper } from '../widgets/look';

/**
 * The 20 above the words belongs to the row, so its height is 20 + 36 = 56.
 */
const para = layout('uilayer/wanfasuom/ShuomPara.scene', 624, 56, {
  laDes: name('', { y: 20, width: 624, height: 36, valign: 'middle', fontSize: 28 }),
});
export class ShuomParaUI extends layoutClass<typeof para>('uilayer/wanfasuom/ShuomPara.scene') {}

/**
 * The height is only a start: ShuomItem replaces it with that of its wrapped text.
 */
const item = layout('uilayer/wanfasuom/ShuomItem.scene', 624, 36, {
  laDes: htmlLabel('', { width: 624, fontSize: 26, color: '#2b3538', leading: 2 }),
});
export class ShuomItemUI extends layoutClass<typeof item>('uilayer/wanfasuom/ShuomItem.scene') {}

/**
 * The heights 586 and 420 must agree with min_bg and min_pn_h in Shuoming, which reckons growth
 * from them. The background hangs from its middle, so widening it for an activity spreads to both
 * sides.
 */
const ui = layout('uilayer/wanfasuom/Shuoming.scene', 720, 586, {
  root: box(
    { width: 720, height: 586 },
    {
      spr_bg: box(
        { width: 720, height: 586 },
        {
          img_bg: paper({ x: 360, width: 720, height: 586, anchorX: 0.5, mouseEnabled: true }),
          img_titlebg: image('res/common/element/vq_titlebg_04.png', { x: 360, y: 14, anchorX: 0.5, anchorY: 0.5 }),
          img_title: image('res/wanfasuom/title_wfsm.png', { x: 360, y: 12, anchorX: 0.5, anchorY: 0.5 }),
          btn_close: closeButton({ x: 676, y: -34 }),
          paInfo: panel({ x: 48, y: 96, width: 624, height: 420, vertical: true, elastic: true }),
        },
      ),
    },
  ),
});
export default ui;
export class ShuomingUI extends layoutClass<typeof ui>('uilayer/wanfasuom/Shuoming.scene') {}
