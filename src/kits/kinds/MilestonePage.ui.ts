/*
 * Describes the page of rewards for a growing number, with a bar down the left of the rows. Track
 * and bar are turned by 90 degrees, so their width runs downwards and their height to the left:
 * the track covers x 18 to 40, the bar 20 to 38. MilestonePage narrows pn_bar, which cuts off the
 * full-length picture inside it instead of squeezing it.
 */
import { image, layout, layoutClass, panel, sprite } from '../../engine';
import { spare } from '../../framework/places/spare.ui';
import { name, paper } from '../../ui/widgets/look';

const ELEMENT = 'res/common/element/';

/** How far one is and the best there is to win; below them the rewards beside a bar that fills from above. */
const ui = layout('uilayer/kinds/MilestonePage.scene', 900, 1600, {
  _head: paper({ x: 40, y: 424, width: 820, height: 136 }),
  lb_value: name('', { x: 70, y: 474, width: 350, fontSize: 30, overflow: 'shrink' }),
  pn_best: panel({ x: 430, y: 436, width: 410, height: 112, horizontal: true, elastic: true }, { sp_best: sprite() }),
  img_painting: image('', { x: 101, width: 756, visible: false }),
  pn_rows: panel(
    { x: 40, y: 572, width: 820, height: 892, vertical: true, elastic: true, ...spare({ grows: 1 }) },
    {
      img_track: image(`${ELEMENT}vq_progressbg.png`, { x: 40, height: 22, rotation: 90, sliceGrid: '8,12,8,12' }),
      pn_bar: panel(
        { x: 38, height: 18, rotation: 90 },
        { img_bar: image(`${ELEMENT}vq_progress_jade.png`, { height: 18, sliceGrid: '6,10,6,10' }) },
      ),
      sp_rows: sprite({ x: 58 }),
    },
  ),
});
export default ui;
export class MilestonePageUI extends layoutClass<typeof ui>('uilayer/kinds/MilestonePage.scene') {}
