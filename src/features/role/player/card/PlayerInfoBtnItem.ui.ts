/*
 * Lays out a card button that fills its whole cell; its label stays empty until
 * `PlayerInfoBtnItem` sets it.
 */
import { layout, layoutClass } from '../../../../engine';
import { secondButton } from '../../../../ui/widgets/look';

const ui = layout('uilayer/playerinfo/PlayerInfoBtnItem.scene', 266, 89, {
  btn: secondButton('', { width: 266, height: 89, labelSize: 32 }),
});
export default ui;
export class PlayerInfoBtnItemUI extends layoutClass<typeof ui>('uilayer/playerinfo/PlayerInfoBtnItem.scene') {}
