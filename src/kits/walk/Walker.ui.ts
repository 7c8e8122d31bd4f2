/*
 * Lays out one figure around its feet: ring and model at the origin, and above them a group with
 * name, health bar, icons, streak and arrow. `Walker` lifts that group as a whole and fills the
 * parts, so positions inside it are relative to the lower edge of the name.
 */
import { image, label, layout, layoutClass, sprite } from '../../engine';

/**
 * `WalkScene` also uses this size to decide which names would overlap or hide a face.
 */
export const PLATE = { width: 132, height: 32 } as const;
/**
 * The full width of the health bar, which `Walker` shortens from the right; its ground is 2 wider
 * on either side.
 */
export const BLOOD_WIDTH = 104;

/** Somebody on a battlefield; the feet stand at the origin. */
const ui = layout('uilayer/walk/Walker.scene', 0, 0, {
  img_ring: image('', { x: -44, y: -20, width: 88, height: 40 }),
  spr_model: sprite(),
  spr_info: sprite(
    {},
    {
      img_name: image('', { x: -PLATE.width / 2, y: -PLATE.height, ...PLATE, sliceGrid: '8,12,8,14' }),
      lb_name: label('', {
        x: -PLATE.width / 2 + 12,
        y: -PLATE.height,
        width: PLATE.width - 18,
        height: PLATE.height,
        align: 'center',
        valign: 'middle',
        font: 'serif',
        bold: true,
        fontSize: 26,
        overflow: 'shrink',
      }),
      img_blood: image('res/common/element/vq_progressbg.png', {
        x: -BLOOD_WIDTH / 2 - 2,
        y: 3,
        width: BLOOD_WIDTH + 4,
        height: 11,
        sliceGrid: '4,6,4,6',
      }),
      pn_pro: image('res/common/element/vq_progress_jade.png', {
        x: -BLOOD_WIDTH / 2,
        y: 5,
        width: BLOOD_WIDTH,
        height: 7,
        sliceGrid: '3,4,3,4',
      }),
      spr_allimg: sprite({ y: -PLATE.height - 26 }),
      fc_zhan: label('', {
        x: 62,
        y: -PLATE.height - 2,
        width: 70,
        font: 'serif',
        bold: true,
        fontSize: 26,
        color: '#ffd980',
        stroke: 5,
        strokeColor: '#7c2319',
      }),
      spr_arrow: sprite(),
    },
  ),
});
export default ui;
export class WalkerUI extends layoutClass<typeof ui>('uilayer/walk/Walker.scene') {}
