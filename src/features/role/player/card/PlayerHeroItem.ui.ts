/*
 * Lays out a hero cell of 120 by 160; the x of 2 centres a head of 116, and long names shrink to
 * fit.
 */
import { layout, layoutClass, sprite } from '../../../../engine';
import { body } from '../../../../ui/widgets/look';

const ui = layout('uilayer/playerinfo/PlayerHeroItem.scene', 120, 160, {
  spr_head: sprite({ x: 2 }),
  lb_name: body('', { y: 122, width: 120, align: 'center', fontSize: 26, overflow: 'shrink' }),
});
export default ui;
export class PlayerHeroItemUI extends layoutClass<typeof ui>('uilayer/playerinfo/PlayerHeroItem.scene') {}
