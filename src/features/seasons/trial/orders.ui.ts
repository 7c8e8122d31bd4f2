/*
 * Describes the window of orders and the tab of one day as trees of named parts with their places.
 * layoutClass makes a base class from each tree, so code that uses it finds the parts under the
 * names given here, and renaming one changes its type as well. Rows of the offer list come from
 * the shared offerRow layout.
 */
import { box, htmlLabel, image, layout, layoutClass, list } from '../../../engine';
import { innerPanel, name, namedSign, redDot, tabButton, windowFrame } from '../../../ui/widgets/look';
import offerRow from '../../../ui/widgets/OfferRow.ui';

/**
 * Size of a day's tab. The strip box_days is 784 wide, room for seven tabs of 112, and takes its
 * height from here; it ends at 728 + 92 = 820, just above the offers at 832.
 */
const DAY = { width: 112, height: 92 } as const;

const day = layout('uilayer/saiji2/shilian/SaijiShiLianDayItem2.scene', DAY.width, DAY.height, {
  btn_day: tabButton('', { width: DAY.width - 6, height: DAY.height, labelSize: 26 }),
  img_lock: image('res/common/element/vq_lock.png', { x: 78, y: 8, width: 26, height: 26, visible: false }),
  img_red: redDot(DAY.width - 10),
});
export class SaijiShiLianDayItem2UI extends layoutClass<typeof day>(
  'uilayer/saiji2/shilian/SaijiShiLianDayItem2.scene',
) {}

const ui = layout('uilayer/saiji2/shilian/SaijiShiLian2.scene', 900, 1600, {
  root: windowFrame(
    '驿传密令',
    {
      _points: innerPanel({ x: 40, y: 476, width: 820, height: 232 }),
      lb_points: htmlLabel('', { x: 66, y: 490, width: 400, fontSize: 30, color: '#1b2326' }),
      sp_bar: box({ x: 90, y: 540, width: 680, height: 150 }),
      lb_next: name('', { x: 480, y: 492, width: 356, align: 'right', fontSize: 26, color: '#5e6462' }),
      img_yulan: namedSign('res/common/funcicon/jiangli.png', '领头的侠客', 92, { x: 740, y: 300, visible: false }),
      box_days: box({ x: 58, y: 728, width: 784, height: DAY.height }),
      lst_offers: list({
        x: 69,
        y: 832,
        width: 762,
        height: 590,
        cell: offerRow,
        elastic: true,
        spaceY: 8,
      }),
    },
    { place: 'post', placeHeight: 400, paperY: 446, paperHeight: 1000 },
  ),
});
export class SaijiShiLian2UI extends layoutClass<typeof ui>('uilayer/saiji2/shilian/SaijiShiLian2.scene') {}
