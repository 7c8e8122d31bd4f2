/*
 * Lays out the window of an event and the lantern that its list repeats as a cell, and gives each
 * a class for views. The lantern is passed to the list as `cell`, so a change to its size or its
 * parts changes every entry of the window. The page picture and the list share one `spare` setting
 * while the foot has another, so that their places on taller screens are decided there and not in
 * a view.
 */
import { box, button, image, label, layout, layoutClass, list, sprite } from '../../engine';
import { spare } from '../places/spare.ui';
import { backButton, helpButton, name, plaque, redDot } from '../widgets/look';
import { untilGround } from './untilGround.ui';

/** One way into a page: a lantern with its sign and name. */
const lantern = layout('uilayer/events/HubLantern.scene', 262, 300, {
  btn_go: button('', { x: 3, y: 6, width: 256, height: 288, states: 1, sliceGrid: '80,24,24,24' }),
  sp_lights: sprite({ x: 131, y: 160 }),
  lb_name: name('', { y: 22, width: 262, align: 'center', on: 'night', fontSize: 29, mouseEnabled: false }),
  img_sign: button('', { x: 67, y: 96, width: 128, height: 128, states: 2, selected: true, mouseEnabled: false }),
  lb_time: label('', {
    x: 16,
    y: 246,
    width: 230,
    align: 'center',
    fontSize: 26,
    color: '#5e6462',
    overflow: 'shrink',
  }),
  img_red: redDot(256, { y: 2 }),
});
/**
 * Width counts here, since three lanterns stand in a row: 3 * 262 + 2 * 14 = 814, and the list is
 * 816 wide. A wider lantern needs a smaller `spaceX` or `repeatX`.
 */
export class HubLanternUI extends layoutClass<typeof lantern>('uilayer/events/HubLantern.scene') {}

/** An event whose pages are windows of their own. */
const ui = layout('uilayer/events/HubWindow.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      ...untilGround(),
      img_ground: image('', { x: -120, width: 1140, height: 2027, sliceGrid: '40,40,40,40' }),
      img_banner: image('', { width: 900, height: 400 }),
      img_title: image('', { x: 20, y: 26, width: 640, height: 170 }),
      sp_time: plaque(
        { x: 24, y: 272, width: 330, height: 44 },
        {
          _clock: image('res/common/element/vq_time.png', { x: 10, y: 7, width: 30, height: 30 }),
          lb_time: label('', { x: 48, width: 270, height: 44, valign: 'middle', fontSize: 26, color: '#fbf6ea' }),
        },
      ),
      btn_sm: helpButton({ x: 826, y: 24 }),
      img_page: image('', { x: 16, y: 402, width: 868, height: 1082, ...spare({ grows: 1 }) }),
      sp_lights: sprite({ x: 450, y: 940 }),
      lst_ways: list({
        x: 42,
        y: 428,
        width: 816,
        height: 1030,
        cell: lantern,
        elastic: true,
        repeatX: 3,
        spaceX: 14,
        spaceY: 18,
        ...spare({ grows: 1 }),
      }),
      sp_foot: box(
        { y: 1496, width: 900, height: 104, mouseThrough: true, ...spare({ sinks: 1 }) },
        { btn_close: backButton({ x: 24, y: 16 }) },
      ),
    },
  ),
});
/**
 * The list ends at 428 + 1030 = 1458, inside the page picture, which ends at 402 + 1082 = 1484;
 * the foot begins at 1496. Move one of them and the others have to follow.
 */
export default ui;
/**
 * `typeof ui` gives only types, so the path must be the same as in `layout` above.
 */
export class HubWindowUI extends layoutClass<typeof ui>('uilayer/events/HubWindow.scene') {}
