/*
 * Lays out the campaign list over a room background, with a pager that shows a single cell and an
 * arrow at each side below it. The list's own touch scrolling is off, because ZhanYiList reads the
 * swipes itself and moves by whole pages.
 */
import { box, button, image, layout, layoutClass, list, sprite } from '../../../../../engine';
import { room } from '../../../../../framework/places/room.ui';
import { redDot, titleBar } from '../../../../../ui/widgets/look';
import { low } from '../../../../../ui/widgets/low.ui';
import type { ZhanYiListItem } from './ZhanYiListItem';
import page from './ZhanYiListItem.ui';

/**
 * One picture serves both arrows; the left one is mirrored by a negative scaleX.
 */
const ARROW = 'res/common/element/vq_arrow_01.png';

/**
 * The arrows lie evenly about the middle of the 900 wide layout, at 96 and 804.
 */
const ui = layout('uilayer/zhanyi/ZhanYiList.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600, fitAs: 'window' },
    {
      _night: image('res/common/element/vq_nightbg.png', { fitAs: 'night', width: 1140, height: 2027 }),
      _place: room('guild'),
      ...titleBar('战役'),
      // Above it a tall screen shows more of the hall.
      _low: low({
        list_item: list<ZhanYiListItem>({
          x: 25,
          y: 190,
          width: 850,
          height: 1160,
          cell: page,
          horizontal: true,
          touchScroll: false,
          repeatX: 1,
          repeatY: 1,
        }),
        btn_left: button(ARROW, { x: 96, y: 1414, width: 72, height: 72, scaleX: -1 }, { img_left_red: redDot(72) }),
        btn_right: button(ARROW, { x: 804, y: 1414, width: 72, height: 72 }, { img_right_red: redDot(72) }),
        sp_close: sprite({ y: 1600 }),
      }),
    },
  ),
});
export default ui;
export class ZhanYiListUI extends layoutClass<typeof ui>('uilayer/zhanyi/ZhanYiList.scene') {}
