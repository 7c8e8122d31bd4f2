/*
 * Describes two scenes: a door, and the hub window in which such doors stand. The window has no
 * doors of its own, only the empty box `sp_ways`: `HubWindow` adds one door to it for each way it
 * finds in its table, then places, scales and fills them. Positions inside a door therefore count
 * from the door's own corner, and those in the window from the window's.
 */
import { box, button, image, label, layout, layoutClass, sprite } from '../../engine';
import { spare } from '../../framework/places/spare.ui';
import { backButton, helpButton, plaque, redDot } from '../../ui/widgets/look';
import { high } from '../../ui/widgets/low.ui';
import { untilGround } from './untilGround.ui';

/** A house that leads to a page, with its name on a board beside it; the doorstep is its place. */
const door = layout('uilayer/events/HubDoor.scene', 320, 290, {
  btn_go: button('', { width: 320, height: 290, states: 1 }),
  sp_lights: sprite({ x: 160, y: 60 }),
  img_sign: button('', { x: 120, y: 20, width: 80, height: 80, states: 2, selected: true, mouseEnabled: false }),
  sp_name: box(
    { width: 60, height: 210, mouseEnabled: false },
    {
      img_name: image(''),
      lb_name: label('', {
        x: 17,
        y: 26,
        width: 26,
        align: 'center',
        font: 'serif',
        bold: true,
        fontSize: 26,
        leading: -7,
        color: '#f0ddac',
        height: 150,
        upright: true,
      }),
      img_red: redDot(60, { y: 8 }),
    },
  ),
  sp_time: plaque(
    { x: 50, y: 276, width: 220, height: 40, mouseEnabled: false },
    {
      lb_time: label('', {
        x: 8,
        width: 204,
        height: 40,
        align: 'center',
        valign: 'middle',
        fontSize: 26,
        color: '#fbf6ea',
        overflow: 'shrink',
      }),
    },
  ),
});
/**
 * `HubDoor.place` puts the point (width / 2, 268) on the way, here (160, 268), so a new width or
 * picture moves the doorstep. The lights at x 160 and the sign (120 + 80 / 2) share that middle
 * line. The sign's y of 20 is where its floating starts: 14 up to 6, then back to 20.
 */
export class HubDoorUI extends layoutClass<typeof door>('uilayer/events/HubDoor.scene') {}

/** An event whose pages are windows of their own. */
const ui = layout('uilayer/events/HubWindow.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      ...untilGround(),
      img_place: image('', { x: -120, width: 1140, height: 1600, ...spare({ grows: 1 }) }),
      _high: high({
        img_title: image('', { x: 20, y: 26, width: 640, height: 210 }),
        sp_time: plaque(
          { x: 24, y: 272, width: 330, height: 44 },
          {
            _clock: image('res/common/element/vq_time.png', { x: 10, y: 7, width: 30, height: 30 }),
            lb_time: label('', { x: 48, width: 270, height: 44, valign: 'middle', fontSize: 26, color: '#fbf6ea' }),
          },
        ),
        btn_sm: helpButton({ x: 826, y: 24 }),
      }),
      sp_lights: sprite({ x: 450, y: 940, ...spare({ sinks: 0.5 }) }),
      sp_ways: box({ width: 900, height: 1600, mouseThrough: true, ...spare({ grows: 1 }) }),
      sp_foot: box(
        { y: 1496, width: 900, height: 104, mouseThrough: true, ...spare({ sinks: 1 }) },
        { btn_close: backButton({ x: 24, y: 16 }) },
      ),
    },
  ),
});
export default ui;
/**
 * `HubWindow` works on these parts by name: it builds the picture's file name from the size of
 * `img_place`, and spreads the doors over the height of `sp_ways`.
 */
export class HubWindowUI extends layoutClass<typeof ui>('uilayer/events/HubWindow.scene') {}
