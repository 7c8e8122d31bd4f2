/*
 * Lays out the tab that EventTab fills: a button with its word, a sign over its left side and a
 * red dot. The sign takes no touches, so that they reach the button below.
 */
import { button, layout, layoutClass } from '../../engine';
import { redDot } from '../../ui/widgets/look';

/** A tab with a sign beside its word; its pictures are the event's. */
const ui = layout('uilayer/events/EventTab.scene', 168, 80, {
  btn_ok: button('', {
    y: 6,
    width: 168,
    height: 74,
    states: 2,
    sliceGrid: '20,20,14,20',
    labelSize: 28,
    labelFont: 'serif',
    labelBold: true,
    labelPadding: '8,0,0,50',
    labelColors: '#f3e6cf,#f3e6cf,#b33b2b',
  }),
  btn_sign: button('', { x: 12, y: 18, width: 54, height: 54, states: 2, mouseEnabled: false }),
  img_red: redDot(164, { y: 4 }),
});
export default ui;
export class EventTabUI extends layoutClass<typeof ui>('uilayer/events/EventTab.scene') {}
