import { image, label, layout, layoutClass, panel, sprite } from '../../../../engine';
import { divider, hint, mainButton, name, popupFrame, quietButton, title } from '../../../../ui/widgets/look';

const GOLD = 'res/common/resicon/105.png';

const day = layout('uilayer/find/FindResourceData.scene', 640, 44, {
  _ground: image('res/common/element/vq_listbg_02.png', { width: 640, height: 44 }),
  lb_day: title('', { on: 'night', width: 640, height: 44, align: 'center', valign: 'middle', fontSize: 26 }),
});
export class FindResourceDataUI extends layoutClass<typeof day>('uilayer/find/FindResourceData.scene') {}

const item = layout('uilayer/find/FindResourceItem.scene', 640, 223, {
  img_top1: divider({ y: -8, width: 320, visible: false }),
  img_top2: divider({ x: 320, y: -8, width: 320, visible: false }),
  lb_name: name('', { x: 16, y: 20, width: 420, height: 40 }),
  pn_item: panel({ x: 16, y: 74, width: 424, height: 136, horizontal: true, elastic: true }),
  lb_yzh: hint('已找回', { x: 456, y: 124, width: 176, align: 'center', fontSize: 26, visible: false }),
  spr_kzh: sprite(
    { x: 456, y: 74 },
    {
      _caption: hint('找回', { width: 176, align: 'center' }),
      btn_backLook: quietButton('', { small: true, y: 36, width: 176 }),
      img_gold: image(
        GOLD,
        { y: 46, width: 44, height: 44 },
        { lb_price: label('', { bold: true, fontSize: 28, font: 'serif' }) },
      ),
    },
  ),
});
export class FindResourceItemUI extends layoutClass<typeof item>('uilayer/find/FindResourceItem.scene') {}

const ui = layout('uilayer/find/FindResource.scene', 720, 1130, {
  root: popupFrame(
    '资源找回',
    { height: 1130 },
    {
      _place: image('res/room/post_640x200.jpg', { x: 40, y: 92, width: 640, height: 200 }),
      pn_context: panel({ x: 40, y: 316, width: 640, height: 640, vertical: true, elastic: true }),
      img_finish: image('res/common/artword/vq_yz_ywc3.png', {
        x: 360,
        y: 620,
        width: 208,
        height: 144,
        anchorX: 0.5,
        anchorY: 0.5,
      }),
      btn_afind: mainButton('', { x: 180, y: 978, width: 360, height: 108 }),
      img_afind: image('res/find/title_yjzh.png', { x: 240, y: 980, width: 240, height: 48 }),
      img_price: image(
        GOLD,
        { y: 1030, width: 40, height: 40 },
        { lb_total: label('', { bold: true, fontSize: 28, font: 'serif' }) },
      ),
    },
  ),
});
export default ui;
export class FindResourceUI extends layoutClass<typeof ui>('uilayer/find/FindResource.scene') {}
