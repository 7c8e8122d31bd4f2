/*
 * Lays out a 900 x 1600 window as one tree of named parts, and derives from it the class through
 * which code reaches them. The ground and the hold button start at x -120 and are 1140 wide, so
 * they pass both sides by 120, and both end at y 2027 (2099 - 72 for the ground). The other
 * heights hang together: the banner ends at 400, the page's paper runs from 402 to 1484, the tabs
 * from 328 to 408 so that they overlap the paper by 6, and the foot fills 1496 to 1600. Moving one
 * of them means checking its neighbours.
 */
import { box, button, image, label, layout, layoutClass, list } from '../../engine';
import { spare } from '../../framework/places/spare.ui';
import { backButton, helpButton, plaque, redDot, secondButton, title } from '../../ui/widgets/look';
import type { ActivityTab } from '../activity/ActivityTab';
import tabCell from './EventTab.ui';
import { untilGround } from './untilGround.ui';

/** Everything that an event brings pictures for stays empty here. */
const ui = layout('uilayer/events/EventWindow.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600, fitAs: 'window' },
    {
      ...untilGround(),
      // Both go on behind the phone's status bar.
      img_ground: image('', { x: -120, y: -72, width: 1140, height: 2099, sliceGrid: '40,40,40,40' }),
      img_banner: image('', { width: 900, height: 400 }),
      img_title: image('', { x: 20, y: 26, width: 640, height: 210 }),
      lb_title: title('', { x: 36, y: 40, width: 640, on: 'night', fontSize: 60, visible: false }),
      lb_subtitle: label('', {
        x: 40,
        y: 178,
        width: 560,
        fontSize: 26,
        bold: true,
        color: '#fbf6ea',
        stroke: 4,
        strokeColor: '#1f323b',
      }),
      sp_time: plaque(
        { x: 24, y: 272, width: 330, height: 44 },
        {
          _clock: image('res/common/element/vq_time.png', { x: 10, y: 7, width: 30, height: 30 }),
          lb_time: label('', {
            x: 48,
            width: 270,
            height: 44,
            valign: 'middle',
            fontSize: 26,
            color: '#fbf6ea',
            overflow: 'shrink',
          }),
        },
      ),
      btn_sm: helpButton({ x: 826, y: 24 }),
      img_page: image('', {
        x: 16,
        y: 402,
        width: 868,
        height: 1082,
        sliceGrid: '40,36,410,36',
        ...spare({ grows: 1 }),
      }),
      sp_main: box({ width: 900, height: 1600, mouseThrough: true }),
      img_over: image('res/common/artword/vq_text_yjs.png', {
        x: 450,
        y: 900,
        width: 168,
        height: 116,
        anchorX: 0.5,
        anchorY: 0.5,
        visible: false,
        ...spare({ sinks: 0.5 }),
      }),
      list_tab: list<ActivityTab>({ x: 24, y: 328, height: 80, cell: tabCell }),
      sp_foot: box(
        { y: 1496, width: 900, height: 104, mouseThrough: true, ...spare({ sinks: 1 }) },
        {
          btn_close: backButton({ x: 24, y: 16 }),
          btn_way: secondButton('', { x: 128, y: 14, width: 300, height: 76, labelSize: 30 }),
          img_way: redDot(428, { y: 8 }),
        },
      ),
      btn_hold: button('', { x: -120, width: 1140, height: 2027, visible: false }),
    },
  ),
});
export default ui;
/**
 * `typeof ui` gives the class its typed parts, but is gone at run time; then only the path ties
 * the class to the layout above. So both strings have to change together, and a part renamed in
 * the tree has to be renamed wherever it is used.
 */
export class EventWindowUI extends layoutClass<typeof ui>('uilayer/events/EventWindow.scene') {}
