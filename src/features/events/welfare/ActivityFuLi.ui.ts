/*
 * Lays out the frame of the welfare layer: the light, a place for the host's figure, and a plaque
 * whose text changes with the page.
 */
import { image, layout, layoutClass, sprite } from '../../../engine';
import { activityFrame } from '../../../kits/activity/activityFrame.ui';
import { body, plaque } from '../../../ui/widgets/look';

/** The host stands in the room above the pages. */
const LOWER = 344;
/**
 * The layouts of the lunch, level and seven-day pages take their height from here, so a change
 * resizes all three.
 */
export const PAGE_HEIGHT = 984;

const ui = layout('uilayer/activityfuli/ActivityFuLi.scene', 900, 1600, {
  root: activityFrame('福利', 'inn', LOWER, {
    _light: image('res/room/light.png', { x: 644, y: 552, width: 220, height: 60 }),
    sp_host: sprite({ x: 754, y: 584 }),
    _words: plaque(
      { x: 40, y: 452, width: 400, height: 56 },
      { lb_words: body('', { width: 400, height: 54, align: 'center', valign: 'middle', on: 'night' }) },
    ),
  }),
});
export default ui;
export class ActivityFuLiUI extends layoutClass<typeof ui>('uilayer/activityfuli/ActivityFuLi.scene') {}
