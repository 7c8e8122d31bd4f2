/*
 * Describes the bag's screen of 900 by 1600, its grid cell and its tab button. The layout
 * constants lend layoutClass only their types, so at run time the scene path is what ties a class
 * to its layout: both must name the same one.
 */
import { box, image, inner, layout, layoutClass, list, sprite } from '../../../engine';
import { goodsItem1 } from '../../../ui/widgets/GoodsItem.ui';
import { divider, hint, newMark, redDot, tabButton } from '../../../ui/widgets/look';

/**
 * Five of these cells fill the list's width of 800. Bag counts its rows with the same 160.
 */
const unit = layout('uilayer/bag/BagUnit.scene', 160, 160, {
  _place: image('res/common/element/vq_itembg.png', { x: 14, y: 14 }),
  root_item: inner(goodsItem1, { x: 14, y: 14 }),
  red_tips: redDot(146, { y: 6 }),
  img_x: newMark(146, { y: 4 }),
});
export class BagUnitUI extends layoutClass<typeof unit>('uilayer/bag/BagUnit.scene') {}

/**
 * Four buttons at a pitch of 220 span 876; centred on spr_tabs at 450, they reach from 12 to 888.
 */
const button = layout('uilayer/bag/BagBtn.scene', 216, 76, {
  btn_type: tabButton('', { width: 216, height: 76 }),
  red_tips: redDot(214),
  img_x: newMark(210),
});
export class BagBtnUI extends layoutClass<typeof button>('uilayer/bag/BagBtn.scene') {}

/** Stands on the common frame of half-screen views, above the main view's buttons. */
const ui = layout('uilayer/bag/Bag.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      lst_items: list({
        x: 50,
        y: 474,
        width: 800,
        height: 862,
        cell: unit,
        repeatX: 5,
        elastic: true,
      }),
      lb_none: hint('这里还空着，去集市上转转吧', {
        x: 50,
        y: 860,
        width: 800,
        align: 'center',
        fontSize: 26,
        visible: false,
      }),
      img_rollmask: divider({ x: 170, y: 1342 }),
      spr_tabs: sprite({ x: 450, y: 1373 }),
    },
  ),
});
export default ui;
export class BagUI extends layoutClass<typeof ui>('uilayer/bag/Bag.scene') {}
