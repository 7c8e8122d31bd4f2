/*
 * Places the parts of the window, 720 wide and 1010 high, for `FirstGift` to fill. Pictures and
 * texts left empty here get their content in its `init` and `draw`. The button and the stamp lie
 * over each other at the bottom, which works because `draw` shows just one of them.
 */
import { image, layout, layoutClass, sprite } from '../../../engine';
import { mainButton, name, plaque, popupFrame, redDot, tabBar } from '../../../ui/widgets/look';

/** Three bundles, one behind each tab. */
const ui = layout('uilayer/firstGift/FirstGift.scene', 720, 1010, {
  root: popupFrame(
    '三日行囊',
    { height: 1010 },
    {
      btn_tab: tabBar('', { x: 45, y: 120, width: 630 }),
      img_red0: redDot(250, { y: 112 }),
      img_red1: redDot(462, { y: 112 }),
      img_red2: redDot(674, { y: 112 }),
      img_place: image('', { x: 45, y: 190, width: 630, height: 400 }),
      img_bundle: image('', { x: 230, y: 296, width: 260, height: 260 }),
      effSp0: sprite({ x: 224, y: 350 }),
      effSp1: sprite({ x: 470, y: 320 }),
      effSp2: sprite({ x: 490, y: 500 }),
      _band: plaque({ x: 45, y: 610, width: 630, height: 216 }),
      lb_text: name('', { y: 624, width: 720, align: 'center', on: 'night', fontSize: 26 }),
      sp_goods: sprite({ x: 360, y: 740 }),
      btn_ok: mainButton('', { x: 220, y: 862 }),
      img_status: image('res/common/artword/vq_yz_ylq.png', { x: 285, y: 850, width: 150, height: 106 }),
    },
  ),
});
export default ui;
/**
 * The types of the parts come from `ui`, so the names above are the ones that `FirstGift` uses.
 */
export class FirstGiftUI extends layoutClass<typeof ui>('uilayer/firstGift/FirstGift.scene') {}
