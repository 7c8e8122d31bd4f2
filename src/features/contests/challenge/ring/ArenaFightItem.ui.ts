/*
 * Lays out one cell of the ladder: the figure on its shadow, the plate with rank, name and power,
 * the gold above and the button below. ArenaFightItem extends the resulting class and fills the
 * parts.
 */
import { box, image, layout, layoutClass, sprite } from '../../../../engine';
import { body, name, plaque, secondButton } from '../../../../ui/widgets/look';

/**
 * The width of 300 is what ArenaFight halves to centre a cell. The touch area ends at 400, just
 * above the button at 402, so the two don't overlap.
 */
const ui = layout('uilayer/arenafight/ArenaFightItem.scene', 300, 480, {
  _shadow: image('res/common/element/touying.png', { x: 60, y: 268, width: 180, height: 40 }),
  spr_model: sprite({ x: 150, y: 290 }),
  img_click: box({ width: 300, height: 400, mouseEnabled: true }),
  _plate: plaque(
    { x: 10, y: 304, width: 280, height: 92 },
    {
      lb_rank: name('', { on: 'night', x: 16, y: 8, width: 96, fontSize: 26, color: '#f0ddac', overflow: 'shrink' }),
      lb_name: name('', { on: 'night', x: 112, y: 8, width: 154, fontSize: 26, align: 'right', overflow: 'shrink' }),
      lb_power: body('', { on: 'night', x: 16, y: 50, width: 250, align: 'right', overflow: 'shrink' }),
    },
  ),
  box_gold: plaque(
    { x: 74, y: 4, width: 152, height: 48 },
    {
      img_icon: image('', { x: 14, y: 4, width: 40, height: 40 }),
      lb_goldNum: name('', { on: 'night', x: 60, width: 84, height: 48, valign: 'middle', fontSize: 26 }),
    },
  ),
  btn_battle: secondButton('挑战', { x: 66, y: 402, small: true }),
});
export default ui;
export class ArenaFightItemUI extends layoutClass<typeof ui>('uilayer/arenafight/ArenaFightItem.scene') {}
