import { box, htmlLabel, image, layout, layoutClass, list } from '../../../engine';
import { innerPanel, mainButton, name, plaque } from '../../../ui/widgets/look';

/** A star of the banner, and what it gives. */
const row = layout('uilayer/zhanqi/ZhanqiItem.scene', 800, 62, {
  _ground: innerPanel({ width: 800, height: 56 }),
  img_star: image('', { x: 16, y: 7, width: 42, height: 42 }),
  lb_des: htmlLabel('', { x: 76, width: 700, height: 56, valign: 'middle', fontSize: 25 }),
});
export class ZhanqiItemUI extends layoutClass<typeof row>('uilayer/zhanqi/ZhanqiItem.scene') {}

/** A page of the cultivation hub. */
const ui = layout('uilayer/zhanqi/ZhanqiSys.scene', 868, 1100, {
  _room: image('res/room/yard_1_828x380.jpg', { x: 20, y: 20, width: 828, height: 380 }),
  _place: image('res/room/pedestal_stone.png', { x: 319, y: 300, width: 230, height: 156 }),
  img_banner: image('res/war/banner_post.png', { x: 434, y: 200, width: 240, height: 300, anchorX: 0.5, anchorY: 0.5 }),
  _level: plaque(
    { x: 334, y: 362, width: 200, height: 56 },
    {
      _star: image('res/common/element/vq_pinzhistar_01.png', { x: 20, y: 8, width: 40, height: 40 }),
      lbl_star: name('', { on: 'night', x: 50, width: 140, height: 56, valign: 'middle', align: 'center' }),
    },
  ),
  list_item: list({ x: 34, y: 440, width: 800, height: 496, cell: row, vertical: true, elastic: true }),
  hbox_cost: box(
    { x: 270, y: 970 },
    {
      img_cost: image('', { width: 40, height: 40 }),
      lbl_cost: name('', { x: 50, y: 2, fontSize: 30 }),
    },
  ),
  btn_up: mainButton('升星', { x: 420, y: 950, width: 280 }),
  img_full: name('旗上已经没有空处', { y: 970, width: 868, align: 'center', fontSize: 32 }),
});
export default ui;
export class ZhanqiUI extends layoutClass<typeof ui>('uilayer/zhanqi/ZhanqiSys.scene') {}
