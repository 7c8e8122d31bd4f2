/*
 * Places the parts of the forge's window and of one cell in its list. FuseRecycle reaches the
 * parts by the names given here and fills the texts and skins that are left empty, as most of them
 * change with the page.
 */
import { box, image, layout, layoutClass, list, panel, sprite } from '../../../engine';
import {
  body,
  hint,
  innerPanel,
  levelPill,
  mainButton,
  name,
  quietButton,
  windowFrame,
} from '../../../ui/widgets/look';

/**
 * Five cells of 150 with four gaps of 12 take 798 of the list's 800, and three rows of 192 with
 * two gaps of 10 take 596 of its 610. A larger cell would need another number of columns in
 * FuseRecycle.
 */
const cell = layout('uilayer/fuse/FuseItem.scene', 150, 192, {
  img_bg: image('', { x: 9, y: 8, width: 132, height: 132 }),
  img_icon: image('', { x: 23, y: 22, width: 104, height: 104 }),
  img_lv: levelPill({ x: 76, y: 104, width: 66 }),
  img_select: image('res/newbie/GG_2002.png', { x: 1, width: 148, height: 148, sliceGrid: '60,60,60,60' }),
  img_tick: image('res/common/element/vq_dui_01.png', { x: 10, y: 102, width: 38, height: 38 }),
  lb_name: hint('', { y: 148, width: 150, align: 'center' }),
});
/**
 * The parts are typed from cell, while the path is repeated as text, so a changed path has to be
 * changed in both places.
 */
export class FuseItemUI extends layoutClass<typeof cell>('uilayer/fuse/FuseItem.scene') {}

/** The forge: what is chosen above comes back below. */
const ui = layout('uilayer/fuse/FuseRecycle.scene', 900, 1600, {
  root: windowFrame(
    '铁匠铺',
    {
      list_item: list({ x: 50, y: 432, width: 800, height: 610, cell, spaceX: 12, spaceY: 10 }),
      img_nothing: image('', { x: 130, y: 470, width: 640, height: 420 }),
      img_empty: hint('', { y: 920, width: 900, align: 'center', fontSize: 27 }),
      _back: innerPanel({ x: 44, y: 1058, width: 812, height: 252 }),
      lb_back: name('', { x: 72, y: 1074, fontSize: 28 }),
      list_back: panel({ x: 72, y: 1130, width: 756, height: 160, horizontal: true, elastic: true }),
      lb_none: hint('', { y: 1180, width: 900, align: 'center' }),
      btn_quality: quietButton('', { x: 70, y: 1404 }),
      lb_quality: body('', { x: 50, y: 1344, width: 320, align: 'center' }),
      box_cost: box(
        { y: 1344, width: 900, height: 40 },
        {
          sp_cost: sprite({ x: 650, y: 20 }),
          lb_free: hint('', { x: 500, width: 300, align: 'center' }),
        },
      ),
      btn_ok: mainButton('', { x: 500, y: 1392, width: 300, height: 92 }),
    },
    { place: 'smithy', placeHeight: 320, paperY: 396, paperHeight: 1150 },
  ),
});
export default ui;
export class FuseRecycleUI extends layoutClass<typeof ui>('uilayer/fuse/FuseRecycle.scene') {}
