/*
 * Holds two layouts, one for a single arrival and one for the popup around them. Skins and names
 * are empty here, since KeZhanNewXiaKeTip fills them for each hero.
 */
import { button, image, layout, layoutClass, sprite } from '../../../../engine';
import { hint, mainButton, name, popupFrame, quietButton } from '../../../../ui/widgets/look';

/**
 * The button comes last and covers the full cell, so a touch anywhere on the hero reaches it.
 */
const item = layout('uilayer/kezhan/KeZhanNewXiaKeItem.scene', 156, 184, {
  img_bg: image('', { x: 3, width: 150, height: 150 }),
  img_icon: image('', { x: 12, y: 9, width: 132, height: 132 }),
  img_zhiyeBg: image('', { x: 6, y: 3, width: 44, height: 44 }),
  img_zhiye: image('', { x: 6, y: 3, width: 44, height: 44 }),
  img_zizhi: image('', { x: 40, y: 112, width: 76, height: 33 }),
  lb_name: name('', { y: 150, width: 156, align: 'center', fontSize: 26 }),
  btn_ok: button('', { width: 156, height: 184 }),
});
export class KeZhanNewXiaKeItemUI extends layoutClass<typeof item>('uilayer/kezhan/KeZhanNewXiaKeItem.scene') {}

/**
 * The node sp_item stands at 360, the middle of the width, because the cells are placed to both
 * sides of it.
 */
const ui = layout('uilayer/kezhan/KeZhanNewXiaKeTip.scene', 720, 760, {
  root: popupFrame(
    '客栈来人了',
    { height: 760 },
    {
      _note: hint('灯亮着，路过的人便进来坐坐。', { y: 130, width: 720, align: 'center', fontSize: 26 }),
      sp_item: sprite({ x: 360, y: 190 }),
      btn_no: quietButton('改日再见', { x: 64, y: 636 }),
      btn_yes: mainButton('去客栈', { x: 376, y: 636 }),
    },
  ),
});
export default ui;
export class KeZhanNewXiaKeTipUI extends layoutClass<typeof ui>('uilayer/kezhan/KeZhanNewXiaKeTip.scene') {}
