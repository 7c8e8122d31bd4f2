/*
 * Lays out the hub's window, 900 by 1600, with one empty holder for the pages and one for the
 * tabs.
 */
import { layout, layoutClass, sprite } from '../../../../engine';
import { windowFrame } from '../../../../ui/widgets/look';

/**
 * Places both the frame's paper and spr_page, so y 0 of a page is the paper's edge.
 */
export const PAPER_Y = 204;

const ui = layout('uilayer/peiyang/PeiyangView.scene', 900, 1600, {
  root: windowFrame(
    '养成',
    { spr_page: sprite({ x: 16, y: PAPER_Y }), spr_tabs: sprite() },
    { paperY: PAPER_Y, paperHeight: 1100, place: 'yard', placeHeight: 400 },
  ),
});
export default ui;
export class PeiyangViewUI extends layoutClass<typeof ui>('uilayer/peiyang/PeiyangView.scene') {}
