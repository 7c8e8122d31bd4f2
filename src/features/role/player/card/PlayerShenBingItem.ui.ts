/*
 * Lays out a weapon slot of 132 by 206, with the shared item cell on top and a centred line for
 * the stars at y 172.
 */
import { inner, layout, layoutClass } from '../../../../engine';
import { goodsItem2 } from '../../../../ui/widgets/GoodsItem.ui';
import { body } from '../../../../ui/widgets/look';

const ui = layout('uilayer/playerinfo/PlayerShenBingItem.scene', 132, 206, {
  item: inner(goodsItem2),
  lb_star: body('', { y: 172, width: 132, align: 'center', fontSize: 26, color: '#85632b' }),
});
export default ui;
export class PlayerShenBingItemUI extends layoutClass<typeof ui>('uilayer/playerinfo/PlayerShenBingItem.scene') {}
