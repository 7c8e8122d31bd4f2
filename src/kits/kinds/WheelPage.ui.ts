/*
 * Lays out the wheel page and one sector of its ring. Everything that belongs to the wheel sits in
 * one box as large as the page, so WheelPage can shrink and move it as a whole when steps stand
 * above it. That box lets the mouse through where it holds nothing.
 */
import { box, button, htmlLabel, image, label, layout, layoutClass, sprite } from '../../engine';
import { spare } from '../../framework/places/spare.ui';
import { paper, plaque } from '../../ui/widgets/look';

/**
 * The ring's sprite has its origin here, so sectors are placed relative to the wheel's centre.
 */
const MIDDLE = { x: 450, y: 906 };

/** One prize on the ring. */
const sector = layout('uilayer/kinds/WheelSector.scene', 210, 200, {
  img_bg: image('', { x: 105, y: 100, width: 210, height: 200, anchorX: 0.5, anchorY: 0.5 }),
  img_light: image('', { x: 105, y: 100, width: 250, height: 240, anchorX: 0.5, anchorY: 0.5, visible: false }),
  img_icon: image('', { x: 61, y: 46, width: 88, height: 88 }),
  lb_num: label('', {
    x: 35,
    y: 128,
    width: 140,
    align: 'center',
    fontSize: 26,
    bold: true,
    color: '#fbf6ea',
    stroke: 6,
    strokeColor: '#1b2326',
  }),
  btn_tip: button('', { x: 55, y: 40, width: 100, height: 120 }),
});
/**
 * WheelPage subtracts half of the 210 by 200 size to centre a sector on the ring, so its SECTOR
 * must follow a change here. The light is 40 larger each way and reaches 20 beyond every edge.
 */
export class WheelSectorUI extends layoutClass<typeof sector>('uilayer/kinds/WheelSector.scene') {}

/** A ring of prizes round a gauge, and the buttons that draw. */
const ui = layout('uilayer/kinds/WheelPage.scene', 900, 1600, {
  img_stage: image('', { x: 30, y: 426, width: 840, height: 944, ...spare({ grows: 1 }) }),
  img_steps: paper({ x: 42, y: 424, width: 816, height: 180, visible: false }),
  sp_steps: box({ x: 90, y: 438, width: 700, height: 150, mouseThrough: true }),
  sp_wheel: box(
    { width: 900, height: 1600, mouseThrough: true, ...spare({ sinks: 0.5 }) },
    {
      img_wheel: image('', { ...MIDDLE, width: 900, height: 900, anchorX: 0.5, anchorY: 0.5 }),
      sp_ring: sprite({ ...MIDDLE }),
      img_gauge: image('', { ...MIDDLE, width: 356, height: 356, anchorX: 0.5, anchorY: 0.5 }),
      img_full: image('', { x: 272, y: 728, width: 356, height: 356 }),
      lb_gauge: label('', {
        x: 300,
        y: 836,
        width: 300,
        align: 'center',
        font: 'serif',
        bold: true,
        fontSize: 46,
        color: '#fff6e2',
        stroke: 6,
        strokeColor: '#1b2326',
      }),
      img_told: plaque({ x: 306, y: 900, width: 288, height: 50 }),
      lb_gives: htmlLabel('', {
        x: 316,
        y: 908,
        width: 268,
        align: 'center',
        fontSize: 26,
        color: '#fbf6ea',
      }),
      img_max_yes: image('res/common/artword/vq_yz_ywc3.png', {
        x: 375,
        y: 740,
        width: 150,
        height: 106,
        visible: false,
      }),
      btn_best: button('', { x: 330, y: 790, width: 240, height: 220 }),
    },
  ),
  sp_draws: sprite({ y: 1300, ...spare({ sinks: 1 }) }),
});
/**
 * The full gauge has no anchor, unlike the empty one beneath it, because its pie is drawn from the
 * upper left corner. Both still share a middle: 272 + 178 = 450 and 728 + 178 = 906.
 */
export default ui;
export class WheelPageUI extends layoutClass<typeof ui>('uilayer/kinds/WheelPage.scene') {}
