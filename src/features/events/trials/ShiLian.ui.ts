/*
 * Lays out the page of the seven days and the button for a single day. From top to bottom stand
 * the score with its step bar, the row of days and the list of tasks. The boxes for steps and days
 * are empty here, because ShiLian.ts adds their children while running.
 */
import { box, button, image, label, layout, layoutClass, list } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { paper, redDot } from '../../../ui/widgets/look';
import offerRow from '../../../ui/widgets/OfferRow.ui';

/**
 * The width equals the PITCH in ShiLian.ts, and the two have to change together. The button is 6
 * narrower, which leaves that much of a gap between neighbours.
 */
const DAY = { width: 114, height: 76 } as const;

const day = layout('uilayer/activityfuli/shilian/ShiLianDayItem.scene', DAY.width, DAY.height, {
  btn_day: button('', {
    width: DAY.width - 6,
    height: DAY.height,
    sliceGrid: '24,24,24,24',
    labelSize: 26,
    labelFont: 'serif',
    labelBold: true,
    labelColors: '#f6eedb',
  }),
  img_lock: image('res/common/element/vq_lock.png', { x: 80, y: 6, width: 26, height: 26 }),
  img_red: redDot(DAY.width - 8),
});
/**
 * One is created for each day and moved into place by its x, so the layout itself sets no
 * position.
 */
export class ShiLianDayItemUI extends layoutClass<typeof day>('uilayer/activityfuli/shilian/ShiLianDayItem.scene') {}

const ui = layout('uilayer/activityfuli/shilian/ShiLian.scene', 900, 1600, {
  _steps: paper({ x: 50, y: 422, width: 800, height: 170 }),
  lb_score: label('', {
    x: 64,
    y: 432,
    width: 100,
    height: 150,
    align: 'center',
    valign: 'middle',
    font: 'serif',
    bold: true,
    fontSize: 27,
    color: '#964a14',
  }),
  sp_steps: box({ x: 176, y: 436, width: 600, height: 150, mouseThrough: true }),
  sp_days: box({ x: 54, y: 602, width: 800, height: DAY.height, mouseThrough: true }),
  lst_tasks: list({
    x: 69,
    y: 690,
    width: 762,
    height: 776,
    cell: offerRow,
    elastic: true,
    spaceY: 8,
    ...spare({ grows: 1 }),
  }),
});
export default ui;
export class ShiLianUI extends layoutClass<typeof ui>('uilayer/activityfuli/shilian/ShiLian.scene') {}
