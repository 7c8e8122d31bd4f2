/*
 * Lays out the refill view and one row of its list as two scenes, each with a class whose members
 * are the named nodes. Parts that exclude each other lie in the same place, and `BuyRes` and
 * `BuyResUnit` choose between them: the countdown or the token line in the view, the use or the
 * buy button in a row. The nodes whose names begin with an underscore are not touched by either.
 */
import { box, htmlLabel, image, inner, layout, layoutClass, panel, sprite } from '../../../../engine';
import { goodsItem1 } from '../../../../ui/widgets/GoodsItem.ui';
import {
  closeButton,
  helpButton,
  hint,
  innerPanel,
  listRow,
  mainButton,
  name,
  paper,
  quietButton,
  redDot,
  secondButton,
} from '../../../../ui/widgets/look';

const INK = '#575047';

/**
 * Both kinds of row share this layout. `lb_des` covers the same area as `lb_gain` and `lb_limit`;
 * that works because all three start empty and a row fills either the first or the other two. The
 * buttons, the price and the free text start hidden, so a row has to show what it needs.
 */
const unit = layout('uilayer/buyres/BuyResUnit.scene', 648, 150, {
  _ground: listRow({ width: 648, height: 150 }),
  item_goods: inner(goodsItem1, { x: 14, y: 9 }),
  lb_name: name('', { x: 164, y: 16, width: 280, height: 38, fontSize: 28, overflow: 'shrink' }),
  lb_des: hint('', { x: 164, y: 62, width: 290, height: 76, wordWrap: true, overflow: 'shrink' }),
  lb_gain: htmlLabel('', { x: 164, y: 64, width: 290, fontSize: 26, color: INK }),
  lb_limit: htmlLabel('', { x: 164, y: 102, width: 290, fontSize: 26, color: INK }),
  spr_gold: sprite(
    { x: 466, y: 18, visible: false },
    {
      img_gold: image('res/common/resicon/105.png', { x: 36, width: 36, height: 36 }),
      lb_price: name('', { x: 80, width: 84, height: 36, valign: 'middle', fontSize: 26 }),
    },
  ),
  lb_free: hint('', { x: 466, y: 22, width: 168, align: 'center', visible: false }),
  btn_use: mainButton('使用', { small: true, x: 466, y: 64, visible: false }),
  btn_buy: secondButton('购买', { small: true, x: 466, y: 64, visible: false }),
  img_red: redDot(634, { y: 58 }),
});
/**
 * At run time only the path links this class to its layout, so both strings must stay the same.
 */
export class BuyResUnitUI extends layoutClass<typeof unit>('uilayer/buyres/BuyResUnit.scene') {}

/** The ground and the list grow when there are more rows. */
const ui = layout('uilayer/buyres/BuyRes.scene', 720, 732, {
  root: box(
    { width: 720, height: 732 },
    {
      img_bg: paper({ y: 36, width: 720, height: 696, fitAs: 'paper' }),
      _plaque: image('res/common/element/vq_titlebg_04.png', {
        x: 160,
        width: 400,
        height: 76,
        sliceGrid: '24,50,24,50',
      }),
      img_title: image('res/buyres/title_bctl.png', { x: 360, y: 36, anchorX: 0.5, anchorY: 0.5 }),
      btn_close: closeButton({ x: 676, y: 2 }),
      btn_tip: helpButton({ x: 28, y: 110 }),
      btn_find: quietButton('找回', { small: true, x: 604, y: 107, width: 92, labelSize: 26 }),
      _state: innerPanel({ x: 104, y: 88, width: 484, height: 104 }),
      spr_nogl: sprite(
        {},
        {
          lb_num: htmlLabel('', { x: 104, y: 100, width: 484, align: 'center', fontSize: 26, color: INK }),
          lb_next: htmlLabel('', { x: 108, y: 146, width: 238, align: 'center', fontSize: 26, color: INK }),
          lb_full: htmlLabel('', { x: 346, y: 146, width: 238, align: 'center', fontSize: 26, color: INK }),
        },
      ),
      spr_isgl: sprite(
        {},
        {
          lb_gl: htmlLabel('', { x: 104, y: 122, width: 484, align: 'center', fontSize: 28, color: INK }),
        },
      ),
      pn_item: panel({ x: 36, y: 210, width: 648, height: 484, vertical: true, elastic: true }),
    },
  ),
});
export default ui;
/**
 * The list of 484 has room for three whole rows: 3 × 160 less the gap of 10 is 470. Three items
 * and the purchase make four rows, 630 high, which still scroll after `BuyRes` has made the list
 * 521 high.
 */
export class BuyResUI extends layoutClass<typeof ui>('uilayer/buyres/BuyRes.scene') {}
