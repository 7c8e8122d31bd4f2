/*
 * Lays out the page of direct packs as an activity page with one list of offer rows, centred in
 * the width of 900 since 69 + 762 + 69 = 900.
 */
import { layout, layoutClass, list } from '../../../../engine';
import { activityPage } from '../../../../kits/activity/activityFrame.ui';
import offerRow from '../../../../ui/widgets/OfferRow.ui';

const ui = layout('uilayer/recharge/zhigou/ZhiGou.scene', 900, 1600, {
  img_bg: activityPage({}),
  lst_items: list({
    x: 69,
    y: 284,
    width: 762,
    height: 1056,
    cell: offerRow,
    elastic: true,
    spaceY: 6,
  }),
});
export default ui;
export class ZhiGouUI extends layoutClass<typeof ui>('uilayer/recharge/zhigou/ZhiGou.scene') {}
