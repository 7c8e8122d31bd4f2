/*
 * Lays out a popup with a scrolling list, the panel of one group and the text of one chance.
 * PrizeGroups fills sp_groups with panels, and their sp_goods with cells and chances.
 */
import { box, label, layout, layoutClass, panel, sprite } from '../../../engine';
import { innerPanel, popupFrame } from '../../../ui/widgets/look';

/**
 * The cells' y of 62 must equal HEAD in PrizeGroups, which sets the panel's height anew from its
 * rows.
 */
const group = layout('uilayer/kinds/PrizeGroup.scene', 660, 220, {
  img_panel: innerPanel({ width: 660, height: 210 }),
  lb_name: label('', { x: 20, y: 14, width: 620, font: 'serif', bold: true, fontSize: 27, color: '#a62e24' }),
  sp_goods: sprite({ x: 20, y: 62 }),
});
export class PrizeGroupUI extends layoutClass<typeof group>('uilayer/kinds/PrizeGroup.scene') {}

/**
 * 128 by 34 matches SIZE and CHANCE there.
 */
const chance = layout('uilayer/kinds/Chance.scene', 128, 34, {
  lb_chance: label('', { y: 4, width: 128, align: 'center', fontSize: 26, color: '#5e6462' }),
});
export class ChanceUI extends layoutClass<typeof chance>('uilayer/kinds/Chance.scene') {}

const ui = layout('uilayer/kinds/PrizeGroups.scene', 720, 1100, {
  root: popupFrame(
    '奖励预览',
    { height: 1100 },
    {
      pn_groups: panel({ x: 30, y: 130, width: 660, height: 940, vertical: true, elastic: true }, { sp_groups: box() }),
    },
  ),
});
export default ui;
export class PrizeGroupsUI extends layoutClass<typeof ui>('uilayer/kinds/PrizeGroups.scene') {}
