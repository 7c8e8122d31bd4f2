/*
 * Draws a reward bar from two separate layouts: a track with its fill, and a chest with icon, red
 * dot and caption. The chest is not a child of the bar, so each can be created without the other.
 */
import { image, layout, layoutClass, panel, sprite } from '../../engine';
import { hint, redDot } from './look';

const ELEMENT = 'res/common/element/';

/**
 * The caption overhangs the 100-point chest by 10 on each side, so it stays centred on x 50.
 */
const chest = layout('uilayer/common/StepChest.scene', 100, 150, {
  sp_item: sprite({ x: 5 }),
  img_box: image('', { x: 5, width: 90, height: 90 }),
  img_red: redDot(98, { y: 6 }),
  lb_need: hint('', { x: -10, y: 109, width: 120, align: 'center', fontSize: 26 }),
});
export class StepChestUI extends layoutClass<typeof chest>('uilayer/common/StepChest.scene') {}

/**
 * The fill lies 2 points inside the track: y 94 to 108 within y 92 to 110.
 */
const ui = layout('uilayer/common/StepBar.scene', 600, 150, {
  img_track: image(`${ELEMENT}vq_progressbg.png`, { y: 92, width: 600, height: 18, sliceGrid: '8,12,8,12' }),
  pn_fill: panel(
    { y: 94, width: 600, height: 14 },
    { img_fill: image(`${ELEMENT}vq_progress_jade.png`, { width: 600, height: 14, sliceGrid: '6,10,6,10' }) },
  ),
});
export default ui;
export class StepBarUI extends layoutClass<typeof ui>('uilayer/common/StepBar.scene') {}
