import { box, image, layout, layoutClass } from '../../../engine';
import { body, hint, mainButton, name, popupFrame, progressBar, redDot } from '../../../ui/widgets/look';

const ui = layout('uilayer/general/GenXiayiUp.scene', 720, 480, {
  root: popupFrame(
    '侠义',
    { height: 480 },
    {
      _icon: image('res/common/resicon/140.png', { x: 96, y: 108, width: 84, height: 84 }),
      lb_lv: name('', { x: 204, y: 108, fontSize: 36 }),
      lb_des: hint('', { x: 204, y: 158 }),
      _bar: progressBar({ x: 90, y: 226, width: 540, height: 28 }),
      lb_need: body('', { y: 280, width: 720, align: 'center' }),
      box_newbie: box({ x: 220, y: 352, width: 280, height: 84 }),
      btn_up: mainButton('提升', { x: 220, y: 352 }),
      img_red: redDot(500, { y: 346 }),
    },
  ),
});
export default ui;
export class GenXiayiUpUI extends layoutClass<typeof ui>('uilayer/general/GenXiayiUp.scene') {}
