import { box, image, layout, layoutClass, list } from '../../../engine';
import { body, hint, innerPanel, mainButton, name, popupFrame, progressBar, redDot } from '../../../ui/widgets/look';

/** An attribute at this level and at the next one. */
const gain = layout('uilayer/general/XiayiAttr.scene', 560, 42, {
  lb_name: body('', { x: 30, height: 42, valign: 'middle' }),
  lb_now: name('', { x: 220, width: 110, height: 42, valign: 'middle', align: 'center', fontSize: 26 }),
  img_arrow: image('res/common/element/jiantou_right.png', { x: 350, y: 7, width: 28, height: 28 }),
  lb_next: name('', {
    x: 400,
    width: 130,
    height: 42,
    valign: 'middle',
    align: 'center',
    fontSize: 26,
    color: '#27693c',
  }),
});
export class XiayiAttrUI extends layoutClass<typeof gain>('uilayer/general/XiayiAttr.scene') {}

const ui = layout('uilayer/general/GenXiayiUp.scene', 720, 660, {
  root: popupFrame(
    '侠义',
    { height: 660 },
    {
      _icon: image('res/common/resicon/140.png', { x: 96, y: 108, width: 84, height: 84 }),
      lb_lv: name('', { x: 204, y: 108, fontSize: 36 }),
      lb_des: hint('', { x: 204, y: 158 }),
      _bar: progressBar({ x: 90, y: 226, width: 540, height: 28 }),
      lb_need: name('', { y: 536, width: 720, align: 'center' }),
      _attrs: innerPanel({ x: 60, y: 284, width: 600, height: 196 }),
      _all: hint('同行的人都跟着长进', { y: 300, width: 720, align: 'center', fontSize: 23 }),
      list_attr: list({ x: 80, y: 342, width: 560, height: 126, cell: gain }),
      box_newbie: box({ x: 648, y: 2, width: 100, height: 100 }),
      btn_up: mainButton('提升', { x: 220, y: 520 }),
      img_red: redDot(500, { y: 514 }),
    },
  ),
});
export default ui;
export class GenXiayiUpUI extends layoutClass<typeof ui>('uilayer/general/GenXiayiUp.scene') {}
