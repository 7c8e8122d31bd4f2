/*
 * Lays out the shop window, its tab cell and its goods cell. Several nodes share one place, and
 * the classes that fill them decide which is seen: the two clocks, the free text and the cost, the
 * limit and the lock. The keeper and the bar are groups of their own, so the window can scale or
 * shift each without touching the goods. Several sizes here are repeated as constants in the
 * window's class.
 */
import { box, button, hbox, htmlLabel, image, inner, label, layout, layoutClass, list, sprite } from '../../../engine';
import { goodsItem1 } from '../../../ui/widgets/GoodsItem.ui';
import { body, hint, listRow, name, plaque, redDot, secondButton, tabBar } from '../../../ui/widgets/look';
import { low } from '../../../ui/widgets/low.ui';
import { discountTag } from './discountTag.ui';
import type { ShopGoodsItem } from './ShopGoodsItem';
import type { ShopGoods, ShopPage } from './ShopHelp';
import type { ShopPageItem } from './ShopPageItem';

const ELEMENT = 'res/common/element/';
const COST = { width: 36, height: 36 } as const;
/** The keeper stands behind the bar at the lower edge. */
export const KEEPER = { width: 380, height: 430 } as const;

/**
 * The cell is 147 wide, the step by which the strip scrolls; the button leaves 2 free on either
 * side.
 */
const page = layout('uilayer/shop/ShopPageItem.scene', 147, 80, {
  btn_page: button('', { x: 2, y: 10, width: 143, height: 70, states: 2 }),
  img_red: redDot(147, { y: 2 }),
});
export class ShopPageItemUI extends layoutClass<typeof page>('uilayer/shop/ShopPageItem.scene') {}

/**
 * At 418 wide, two cells and the gap of 16 fill the list's 852 exactly. The height of 170 plus
 * `spaceY` 14 is the window's PITCH.
 */
const goods = layout('uilayer/shop/ShopGoodsItem.scene', 418, 170, {
  _ground: listRow({ width: 418, height: 170 }),
  item_goods: inner(goodsItem1, { x: 18, y: 19 }),
  img_disc: discountTag(8, 8),
  lb_name: name('', { x: 166, y: 18, width: 236, height: 40, fontSize: 28, overflow: 'shrink' }),
  _limit: hbox(
    { x: 166, y: 66, width: 236, height: 32, space: 8 },
    {
      lb_limit: hint('', { height: 32, valign: 'middle' }),
      lb_num: htmlLabel('', { height: 32, valign: 'middle', fontSize: 26, bold: true }),
    },
  ),
  lb_lock: hint('', { x: 166, y: 66, width: 236, height: 32, valign: 'middle', overflow: 'shrink' }),
  img_price: image('', { x: 166, y: 112, ...COST }),
  lb_price: name('', { x: 210, y: 110, width: 190, height: 40, valign: 'middle', fontSize: 28 }),
  img_sold: image('res/common/artword/vq_yz_ysq.png', { x: 276, y: 72, width: 130, height: 90, visible: false }),
});
export class ShopGoodsItemUI extends layoutClass<typeof goods>('uilayer/shop/ShopGoodsItem.scene') {}

/** Stands on the paper of the common frame, which begins at y 420. Everything in `spr_bottom` keeps to the lower edge. */
const ui = layout('uilayer/shop/Shop.scene', 900, 1600, {
  _night: image(`${ELEMENT}vq_nightbg.png`, { fitAs: 'night', width: 1140, height: 2027 }),
  root: box(
    { width: 900, height: 1600 },
    {
      spr_type: sprite(
        { x: -567, y: 472 },
        {
          tab_type: tabBar('日用,珍品', { x: 601, width: 418, height: 66 }),
          img_select_type: image(`${ELEMENT}vq_line_01.png`, { x: 601, y: 60, width: 205, height: 16 }),
        },
      ),
      lb_cd: hint('', { x: 500, y: 488, width: 368, align: 'right' }),
      lb_time: hint('', { x: 500, y: 488, width: 368, align: 'right' }),
      spr_update: sprite(
        { x: 24, y: 470 },
        {
          btn_update: secondButton('刷新', { small: true }),
          lb_update: hint('', { x: 184, y: 18, width: 190, overflow: 'shrink' }),
          box_cost: box(
            { x: 184, y: 14, width: 176, height: 36 },
            {
              img_cost: image('', COST),
              lb_cost: label('', { x: 42, height: 36, valign: 'middle', fontSize: 26, bold: true }),
            },
          ),
        },
      ),
      list_items: list<ShopGoodsItem, ShopGoods>({
        x: 24,
        y: 546,
        width: 852,
        height: 916,
        cell: goods,
        spaceX: 16,
        spaceY: 14,
      }),
      _low: low({
        sp_keeper: sprite(
          { y: 1476, visible: false },
          {
            img_keeper: image('', { x: 500, y: -KEEPER.height, ...KEEPER }),
            _words: plaque(
              { x: 36, y: -330, width: 470, height: 158 },
              {
                lb_keeper: name('', { on: 'night', x: 26, y: 16, width: 418, color: '#f0ddac' }),
                lb_greeting: body('', { on: 'night', x: 26, y: 62, width: 418, wordWrap: true }),
              },
            ),
          },
        ),
      }),
      spr_bottom: sprite(
        { y: 1476 },
        {
          _ground: image(`${ELEMENT}vq_bottombar.png`, { fitAs: 'bar', width: 1140, height: 124, mouseEnabled: true }),
          list_pages: list<ShopPageItem, ShopPage>({ x: 12, y: 22, height: 80, cell: page }),
        },
      ),
    },
  ),
});
export default ui;
export class ShopUI extends layoutClass<typeof ui>('uilayer/shop/Shop.scene') {}
