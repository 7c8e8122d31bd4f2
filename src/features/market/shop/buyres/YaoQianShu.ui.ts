/*
 * Lays out the money tree's popup: the tree, the copper to be won, the shakes left and one wide
 * button. The button has no caption of its own. `_price` lies over it with either the price or the
 * free text, and ignores the mouse so that taps reach the button beneath.
 */
import { box, htmlLabel, image, label, layout, layoutClass, sprite } from '../../../../engine';
import { helpButton, innerPanel, mainButton, name, popupFrame, redDot } from '../../../../ui/widgets/look';

const INK = '#575047';

/**
 * `spt_eff` sits on the middle of `img_tree`, 150 + 210 across and 96 + 210 down, so moving or
 * resizing the tree means moving it as well.
 */
const ui = layout('uilayer/buyres/YaoQianShu.scene', 720, 826, {
  root: popupFrame(
    '摇钱树',
    { height: 826 },
    {
      btn_tip: helpButton({ x: 28, y: 62 }),
      img_tree: image('res/buyres/tree.png', { x: 150, y: 96, width: 420, height: 420 }),
      spt_eff: sprite({ x: 360, y: 306, mouseEnabled: false }),
      _gain: innerPanel(
        { x: 160, y: 536, width: 400, height: 64 },
        {
          img_gain: image('res/common/resicon/106.png', { x: 96, y: 10, width: 44, height: 44 }),
          lb_gain: name('', { x: 156, width: 230, height: 64, valign: 'middle', fontSize: 34 }),
        },
      ),
      lb_count: htmlLabel('', { y: 616, width: 720, align: 'center', fontSize: 26, color: INK }),
      btn_click1: mainButton('', { x: 200, y: 672, width: 320, height: 96 }),
      _price: box(
        { x: 200, y: 672, width: 320, height: 88, mouseEnabled: false },
        {
          img_gold: image('res/common/resicon/105.png', { x: 92, y: 20, width: 48, height: 48 }),
          lb_price: label('', { x: 152, height: 88, valign: 'middle', font: 'serif', bold: true, fontSize: 36 }),
          lb_free: label('', {
            width: 320,
            height: 88,
            align: 'center',
            valign: 'middle',
            font: 'serif',
            bold: true,
            fontSize: 34,
            color: '#fff6e2',
          }),
        },
      ),
      img_red: redDot(520, { y: 664 }),
    },
  ),
});
export default ui;
/**
 * The path must equal the one given to `layout`, which is how the class finds its nodes.
 */
export class YaoQianShuUI extends layoutClass<typeof ui>('uilayer/buyres/YaoQianShu.scene') {}
