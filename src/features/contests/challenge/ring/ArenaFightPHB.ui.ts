/*
 * Holds two layouts: one row of the ranking, and the popup with the list of such rows above a
 * panel for the player's own rank, power and rewards. ArenaFightPHB fills both.
 */
import { image, layout, layoutClass, list, sprite } from '../../../../engine';
import { hint, innerPanel, listRow, name, popupFrame } from '../../../../ui/widgets/look';

/**
 * The rank is centred on x 57 (12 + 45) and y 64, and so is the medal (-8 + 65 and 37 + 27). Move
 * them together.
 */
const RANK = { x: 12, width: 90, height: 128, align: 'center', valign: 'middle', fontSize: 34 } as const;

/**
 * Declared before the popup, which needs it as the list's cell. The row is 136 high but draws 128;
 * with spaceY 4 that leaves 12 between two rows.
 */
const row = layout('uilayer/arenafight/ArenaFightPHBItem.scene', 772, 136, {
  _row: listRow({ width: 772, height: 128 }),
  img_ground: image('', { width: 772, height: 128, sliceGrid: '16,16,16,16' }),
  img_medal: image('', { x: -8, y: 37, width: 130, height: 54 }),
  lb_rank: name('', { ...RANK, color: '#5e6462' }),
  lb_name: name('', { x: 116, y: 24, width: 290, overflow: 'shrink' }),
  _power: hint('战力', { x: 116, y: 76 }),
  lb_power: name('', { x: 170, y: 70, width: 236, fontSize: 28, color: '#964a14' }),
  spr_items: sprite({ x: 576, y: 64 }),
});
export class ArenaFightPHBItemUI extends layoutClass<typeof row>('uilayer/arenafight/ArenaFightPHBItem.scene') {}

const ui = layout('uilayer/arenafight/ArenaFightPHB.scene', 840, 1240, {
  root: popupFrame(
    '演武榜',
    { width: 840, height: 1240 },
    {
      list_rank: list({ x: 34, y: 126, width: 772, height: 880, cell: row, spaceY: 4 }),
      _mine: innerPanel({ x: 34, y: 1022, width: 772, height: 172 }),
      _caption: hint('我的名次', { x: 72, y: 1044 }),
      lab_rank: name('', { x: 72, y: 1076, width: 280, fontSize: 36, color: '#b33b2b' }),
      font_value: name('', { x: 72, y: 1134, width: 320, fontSize: 28, color: '#964a14' }),
      spr_items: sprite({ x: 606, y: 1108 }),
    },
  ),
});
export default ui;
export class ArenaFightPHBUI extends layoutClass<typeof ui>('uilayer/arenafight/ArenaFightPHB.scene') {}
