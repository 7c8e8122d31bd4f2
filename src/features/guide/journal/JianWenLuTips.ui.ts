/*
 * Lays out the two things the journal shows over other views: the notice of finished tasks and the
 * box with a received item.
 */
import { box, image, layout, layoutClass } from '../../../engine';
import { mainButton, name, paper, plaque } from '../../../ui/widgets/look';

/**
 * The background is anchored at its middle and placed at 320, 60, the centre of the 640 by 120
 * notice, so that the scaling in JianWenLuTaskTip grows it from the centre.
 */
const toast = layout('uilayer/jianwenlu/JianWenLuTaskTip.scene', 640, 120, {
  img_bg: plaque(
    { x: 320, y: 60, width: 640, height: 116, anchorX: 0.5, anchorY: 0.5 },
    {
      lb_title: name('', { on: 'night', y: 18, width: 640, align: 'center', fontSize: 28, color: '#f0ddac' }),
      lb_msg: name('', { on: 'night', x: 24, y: 62, width: 592, align: 'center', fontSize: 27, overflow: 'shrink' }),
    },
  ),
});
export class JianWenLuTaskTipUI extends layoutClass<typeof toast>('uilayer/jianwenlu/JianWenLuTaskTip.scene') {}

/**
 * The veil is 4000 wide and high and centred on the box: -1770 + 2000 = 230 and -1790 + 2000 =
 * 210, half of 460 and 420. It takes the mouse, so touches beside the box do not reach what lies
 * below.
 */
const thing = layout('uilayer/jianwenlu/JianWenLuTaskGood.scene', 460, 420, {
  _veil: image('res/common/element/vq_mask_02.png', {
    x: -1770,
    y: -1790,
    width: 4000,
    height: 4000,
    sliceGrid: '2,2,2,2',
    mouseEnabled: true,
  }),
  _paper: paper({ width: 460, height: 420 }),
  img_icon: image('', { x: 155, y: 65, width: 150, height: 150 }),
  lb_name: name('', { y: 240, width: 460, align: 'center', fontSize: 32 }),
  _ok: box({ x: 90, y: 306, width: 280, height: 84 }, { btn_ok: mainButton('收下') }),
});
export class JianWenLuTaskGoodUI extends layoutClass<typeof thing>('uilayer/jianwenlu/JianWenLuTaskGood.scene') {}
