/*
 * Lays out a shop page with two cards to a row, and the card itself. The card is exported twice,
 * as a plain layout for use as a cell elsewhere and as a class to derive from.
 */
import { box, htmlLabel, image, layout, layoutClass, list } from '../../engine';
import { spare } from '../../framework/places/spare.ui';
import { itemCell, mainButton, name } from '../../ui/widgets/look';

/** One of the goods on its card. */
const card = layout('uilayer/kinds/GoodsCard.scene', 406, 228, {
  img_ground: image('', { width: 406, height: 228, sliceGrid: '80,170,30,30' }),
  lb_name: name('', { x: 24, y: 12, width: 240, height: 40, fontSize: 27, overflow: 'shrink' }),
  sp_goods: box({ x: 24, y: 60, width: 144, height: 144 }, { box_cell: itemCell({ scaleX: 1.09, scaleY: 1.09 }) }),
  lb_limit: htmlLabel('', {
    x: 184,
    y: 84,
    width: 200,
    align: 'center',
    fontSize: 26,
    color: '#2b3538',
    overflow: 'shrink',
  }),
  btn_buy: mainButton('', { x: 200, y: 132, small: true }),
  img_price: image('', { x: 212, y: 142, width: 44, height: 44, mouseEnabled: false }),
  img_stamp: image('', { x: 210, y: 92, width: 150, height: 106, visible: false }),
});

export { card as goodsCard };
export class GoodsCardUI extends layoutClass<typeof card>('uilayer/kinds/GoodsCard.scene') {}

/**
 * Two cards and the gap fill the width exactly: 2 * 406 + 8 = 820. A row takes 228 + 12 = 240 in
 * height, the pitch by which ShopPage measures where its goods end, so both must change together.
 */
const ui = layout('uilayer/kinds/ShopPage.scene', 900, 1600, {
  img_painting: image('', { x: 43, width: 814, visible: false }),
  lst_goods: list({
    x: 40,
    y: 424,
    width: 820,
    height: 1040,
    cell: card,
    elastic: true,
    repeatX: 2,
    spaceX: 8,
    spaceY: 12,
    ...spare({ grows: 1 }),
  }),
});
export default ui;
export class ShopPageUI extends layoutClass<typeof ui>('uilayer/kinds/ShopPage.scene') {}
