/*
 * Defines two popups of the same build that differ in title and picture, one with a barricade
 * added. The shared parts come from one function, so both classes carry the same names and
 * WarNotice can fill either of them.
 */
import { htmlLabel, image, layout, layoutClass, sprite } from '../../../engine';
import { mainButton, name, popupFrame } from '../../../ui/widgets/look';

const SIZE = { width: 720, height: 900 };
const ink = '#2b3538';

/**
 * Only the picture varies. The goods sprite stands at x 360, the middle of the 720 wide popup,
 * because WarNotice centres the rewards on it.
 */
const content = (picture: string) => ({
  _picture: image(picture, { x: 24, y: 96, width: 672, height: 250 }),
  lb_msg: htmlLabel('', { x: 50, y: 374, width: 620, wordWrap: true, fontSize: 26, leading: 8, color: ink }),
  lb_time: htmlLabel('', { x: 50, y: 490, width: 620, align: 'center', fontSize: 26, color: ink }),
  lb_tip: htmlLabel('', { x: 50, y: 536, width: 620, align: 'center', fontSize: 27, bold: true, color: ink }),
  _award: name('击退有赏', { y: 596, width: 720, align: 'center', fontSize: 26, color: '#964a14' }),
  sp_good: sprite({ x: 360, y: 690 }),
  btn_ok: mainButton('去看看', { x: 220, y: 778 }),
});

/**
 * The barricade is centred too (250 + 220 / 2 = 360) and reaches from y 250 to 353, just past the
 * picture's lower edge at 346.
 */
const order = layout('uilayer/jianghu/war/JiangHuWarOrder.scene', SIZE.width, SIZE.height, {
  root: popupFrame('江湖令', SIZE, {
    ...content('res/scene/junying_672x250.jpg'),
    _mark: image('res/war/barricade.png', { x: 250, y: 250, width: 220, height: 103 }),
  }),
});
export class JiangHuWarOrderUI extends layoutClass<typeof order>('uilayer/jianghu/war/JiangHuWarOrder.scene') {}

/** They have brought their own pot. */
const TROOPS = 'pass_dusk_clear_pot450y862_s186y846-s262y856-s640y856-s716y846';
const raid = layout('uilayer/jianghu/war/JiangHuWarLaiXi.scene', SIZE.width, SIZE.height, {
  root: popupFrame('敌袭', SIZE, content(`res/story/hua_scene_${TROOPS}_672x250.jpg`)),
});
export class JiangHuWarLaiXiUI extends layoutClass<typeof raid>('uilayer/jianghu/war/JiangHuWarLaiXi.scene') {}
