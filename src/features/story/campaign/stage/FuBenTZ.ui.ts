/*
 * Lays out the window on a stage, with two horizontal panels whose empty sprites FuBenTZ fills
 * with cells. Only pn_items is elastic: rewards keep their size and may run on, while enemies are
 * shrunk to fit pn_unit.
 */
import { image, layout, layoutClass, panel, sprite } from '../../../../engine';
import { hint, innerPanel, mainButton, name, popupFrame } from '../../../../ui/widgets/look';

/**
 * Each panel lies 16 from the sides and 20 from the upper and lower edge of its ground, 648 - 32 =
 * 616 and 172 - 40 = 132; that height is also CELL in FuBenTZ, so change them together.
 */
const ui = layout('uilayer/fuben/FuBenTZ.scene', 720, 860, {
  root: popupFrame(
    // The plate is as wide as this; the stage's own title takes its place.
    '1-1 檐下听雨声',
    { height: 800 },
    {
      _power: hint('推荐战力', { x: 48, y: 114, width: 300, align: 'right', fontSize: 26 }),
      font_zl: name('', { x: 364, y: 108, color: '#964a14', fontSize: 32 }),
      _enemies: name('对手', { x: 48, y: 166, fontSize: 28 }),
      _enemyGround: innerPanel({ x: 36, y: 210, width: 648, height: 172 }),
      pn_unit: panel({ x: 52, y: 230, width: 616, height: 132, horizontal: true }, { spr_npc: sprite() }),
      _rewards: name('可得', { x: 48, y: 404, fontSize: 28 }),
      _rewardGround: innerPanel({ x: 36, y: 448, width: 648, height: 172 }),
      pn_items: panel(
        { x: 52, y: 468, width: 616, height: 132, horizontal: true, elastic: true },
        { spr_items: sprite() },
      ),
      _sign: image('res/common/element/vq_line_01.png', { x: 80, y: 634, width: 560, height: 20 }),
      btn_tz: mainButton('挑战', { x: 220, y: 670 }),
    },
  ),
});
export default ui;
export class FuBenTZUI extends layoutClass<typeof ui>('uilayer/fuben/FuBenTZ.scene') {}
