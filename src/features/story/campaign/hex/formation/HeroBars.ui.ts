/*
 * Lays out a health bar above a shorter anger bar, each a background with a panel over it.
 * HeroBars changes the widths of the panels, while the fills inside keep theirs.
 */
import { image, layout, layoutClass, panel } from '../../../../../engine';

/**
 * Full widths; each background is 4 pixels wider, 2 on either side.
 */
const HP = 82;
const ANGER = 72;
const ELEMENT = 'res/common/element/';

const ui = layout('uilayer/zhanyi/HeroBars.scene', HP, 30, {
  _hp: image(`${ELEMENT}vq_progressbg.png`, { x: -2, y: -2, width: HP + 4, height: 16, sliceGrid: '8,12,8,12' }),
  pl_hp: panel(
    { width: HP, height: 12 },
    { _fill: image(`${ELEMENT}vq_progress_red.png`, { width: HP, height: 12, sliceGrid: '6,10,6,10' }) },
  ),
  _anger: image(`${ELEMENT}vq_progressbg.png`, { x: 3, y: 14, width: ANGER + 4, height: 14, sliceGrid: '7,12,7,12' }),
  pl_anger: panel(
    { x: 5, y: 16, width: ANGER, height: 10 },
    { _fill: image(`${ELEMENT}vq_progress_yellow.png`, { width: ANGER, height: 10, sliceGrid: '5,10,5,10' }) },
  ),
});
export default ui;
export class HeroBarsUI extends layoutClass<typeof ui>('uilayer/zhanyi/HeroBars.scene') {}
