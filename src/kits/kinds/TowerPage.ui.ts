/*
 * Lays out the tower page, one layer and one prize cell. The page holds only empty places for the
 * layers and the draw bar; TowerPage fills them and sets the heights of the planks by the number
 * of layers.
 */
import { box, image, label, layout, layoutClass, sprite } from '../../engine';
import { spare } from '../../framework/places/spare.ui';
import { itemCell } from '../../ui/widgets/look';

/**
 * The box is anchored in its middle, so a lit cell grows evenly to all sides. The label stands
 * outside the box and therefore neither grows nor turns grey with it. The light's frame reaches 8
 * beyond the box on each side.
 */
const cell = layout('uilayer/kinds/TowerCell.scene', 132, 156, {
  sp_scale: box(
    { x: 66, y: 66, width: 132, height: 132, anchorX: 0.5, anchorY: 0.5 },
    {
      box_cell: itemCell(),
      img_lit: image('res/newbie/GG_2002.png', {
        x: -8,
        y: -8,
        width: 148,
        height: 148,
        sliceGrid: '60,60,60,60',
        mouseEnabled: false,
        visible: false,
      }),
      img_jump: image('res/main/vq_arrow_up.png', { x: 88, y: -14, width: 52, height: 52, mouseEnabled: false }),
    },
  ),
  lb_left: label('', {
    y: 136,
    width: 132,
    align: 'center',
    fontSize: 26,
    color: '#fbf6ea',
    stroke: 4,
    strokeColor: '#1b2326',
  }),
});
export class TowerCellUI extends layoutClass<typeof cell>('uilayer/kinds/TowerCell.scene') {}

/** One layer, 820 wide. The player stands on the one that shines. */
const layer = layout('uilayer/kinds/TowerLayer.scene', 820, 200, {
  img_plank: image('res/common/element/vq_plaque.png', { width: 820, height: 190, sliceGrid: '16,16,16,16' }),
  img_here: image('', { width: 820, height: 190, sliceGrid: '80,170,30,30', visible: false }),
  lb_no: label('', {
    x: 14,
    y: 70,
    width: 60,
    align: 'center',
    font: 'serif',
    bold: true,
    fontSize: 40,
    color: '#f0ddac',
    stroke: 6,
    strokeColor: '#1b2326',
  }),
  sp_cells: sprite({ x: 84, y: 24 }),
});
export class TowerLayerUI extends layoutClass<typeof layer>('uilayer/kinds/TowerLayer.scene') {}

/**
 * The layers begin at 440 and may take up 852, which ends at 1292, just above the draw bar at
 * 1300.
 */
const ui = layout('uilayer/kinds/TowerPage.scene', 900, 1600, {
  img_stage: image('', { x: 30, y: 426, width: 840, height: 944, ...spare({ grows: 1 }) }),
  sp_layers: sprite({ x: 40, y: 440, ...spare({ sinks: 0.5 }) }),
  sp_draws: sprite({ y: 1300, ...spare({ sinks: 1 }) }),
});
export default ui;
export class TowerPageUI extends layoutClass<typeof ui>('uilayer/kinds/TowerPage.scene') {}
