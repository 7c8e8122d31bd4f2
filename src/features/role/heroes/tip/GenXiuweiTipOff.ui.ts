/*
 * Lays out the popup about offline cultivation: a gauge with an icon, three texts and two buttons
 * in one frame. The gauge is two pictures of the same size on top of each other, a grey one and a
 * green one inside the panel pn_hp, so that resizing the panel shows just a part of the green one.
 */
import { box, htmlLabel, image, layout, layoutClass, panel } from '../../../../engine';
import { mainButton, name, popupFrame, quietButton, redDot } from '../../../../ui/widgets/look';

/** The gauge is 195 points high. */
const GAUGE = { width: 195, height: 195 } as const;

/**
 * The icon is centred in the gauge, 42 + 111 + 42 = 195.
 */
const ui = layout('uilayer/general/GenXiuweiTipOff.scene', 720, 800, {
  root: popupFrame(
    '离线修为',
    { height: 800 },
    {
      _gauge: box(
        { x: 262, y: 150 },
        {
          _empty: image('res/common/element/vq_zhiyebg_grey_195x195.png', { ...GAUGE, gray: true, alpha: 0.5 }),
          pn_hp: panel({ ...GAUGE }, { img_hp: image('res/common/element/vq_zhiyebg_green_195x195.png', GAUGE) }),
          _icon: image('res/icon/item/150.png', { x: 42, y: 42, width: 111, height: 111 }),
        },
      ),
      lbl_cur: name('', { y: 362, width: 720, align: 'center' }),
      lbl_offxiuwei: htmlLabel('', {
        x: 50,
        y: 436,
        width: 620,
        align: 'center',
        fontSize: 28,
        color: '#2b3538',
        leading: 6,
      }),
      lb_xiuweides: htmlLabel('', { x: 50, y: 530, width: 620, align: 'center', fontSize: 28, color: '#2b3538' }),
      btn_zdl: quietButton('知道了', { x: 64, y: 664 }),
      btn_cx: mainButton('去修炼', { x: 376, y: 664 }),
      img_red: redDot(656, { y: 658 }),
    },
  ),
});
export default ui;
export class GenXiuweiTipOffUI extends layoutClass<typeof ui>('uilayer/general/GenXiuweiTipOff.scene') {}
