/*
 * Lays out the sample activity window and its page, and derives a view class from each layout.
 * `EventWindow.ts` passes these classes to its base classes and reaches the nodes by the names
 * given here, so a renamed node must change there too.
 */
import { layout, layoutClass } from '../../src/engine';
import { activityFrame, activityPage } from '../../src/kits/activity/activityFrame.ui';
import { body, innerPanel, itemCell, mainButton, name, redDot } from '../../src/ui/widgets/look';

const ui = layout('gallery/EventWindow.scene', 900, 1600, { root: activityFrame('长灯福利') });
export default ui;
export class EventWindowUI extends layoutClass<typeof ui>('gallery/EventWindow.scene') {}

/**
 * Both labels start empty: `createNode` writes the name, `updateInfo` the time.
 */
const page = layout('gallery/EventPage.scene', 900, 1600, {
  _page: activityPage({
    _note: innerPanel(
      { x: 24, y: 30, width: 820, height: 120 },
      {
        lb_name: name('', { x: 24, y: 16 }),
        lb_time: body('', { x: 24, y: 62 }),
      },
    ),
    item_1: itemCell({ x: 40, y: 190 }),
    item_2: itemCell({ x: 205, y: 190 }),
    btn_get: mainButton('领取', { x: 564, y: 980 }),
    img_red: redDot(840, { y: 980 }),
  }),
});
export class EventPageUI extends layoutClass<typeof page>('gallery/EventPage.scene') {}
