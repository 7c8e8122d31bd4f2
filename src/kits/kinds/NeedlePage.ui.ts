/*
 * Describes the page with the ring of prizes, its needle and the foot with the button and price.
 * Ring, hub and needle lie in one box, so they sink together on a taller screen; the needle comes
 * last and is drawn on top.
 */
import { box, htmlLabel, image, label, layout, layoutClass, sprite } from '../../engine';
import { spare } from '../../framework/places/spare.ui';
import { mainButton, redDot, tickBox } from '../../ui/widgets/look';

/**
 * Shared by wheel, ring, hub and needle. The pictures are anchored at their centre, while ring and
 * needle have their origin here, so NeedlePage can place sectors and turn the needle around 0, 0.
 */
const MIDDLE = { x: 450, y: 900 };

const ui = layout('uilayer/kinds/NeedlePage.scene', 900, 1600, {
  img_stage: image('', { x: 30, y: 426, width: 840, height: 944, ...spare({ grows: 1 }) }),
  sp_wheel: box(
    { width: 900, height: 1600, mouseThrough: true, ...spare({ sinks: 0.5 }) },
    {
      img_wheel: image('', { ...MIDDLE, width: 880, height: 880, anchorX: 0.5, anchorY: 0.5 }),
      sp_ring: sprite({ ...MIDDLE }),
      img_hub: image('', { ...MIDDLE, width: 320, height: 320, anchorX: 0.5, anchorY: 0.5 }),
      sp_needle: sprite({ ...MIDDLE }),
    },
  ),
  sp_foot: box(
    { y: 1384, width: 900, height: 90, mouseThrough: true, ...spare({ sinks: 1 }) },
    {
      ck_skip: tickBox({ x: 60, y: 20 }, 120),
      lb_skip: label('', { x: 108, y: 26, width: 120, fontSize: 26, color: '#2b3538' }),
      btn_turn: mainButton('', { x: 290, width: 320, height: 80 }),
      img_red: redDot(610, { y: -4 }),
      lb_cost: htmlLabel('', { x: 630, y: 20, width: 220, fontSize: 30, color: '#2b3538', overflow: 'shrink' }),
    },
  ),
});
export default ui;
export class NeedlePageUI extends layoutClass<typeof ui>('uilayer/kinds/NeedlePage.scene') {}
