import { layout, layoutClass, list } from '../../../engine';
import { activityPage } from '../../../ui/activity/activityFrame.ui';
import offerRow from '../../../ui/widgets/OfferRow.ui';
import { PAGE_HEIGHT } from './ActivityFuLi.ui';

const ui = layout('uilayer/activityfuli/lvaward/LvAward.scene', 900, 1600, {
  _page: activityPage(
    {
      lst_items: list({
        x: 53,
        y: 32,
        width: 762,
        height: PAGE_HEIGHT - 56,
        cell: offerRow,
        vertical: true,
        elastic: true,
        spaceY: 8,
      }),
    },
    PAGE_HEIGHT,
  ),
});
export default ui;
export class LvAwardUI extends layoutClass<typeof ui>('uilayer/activityfuli/lvaward/LvAward.scene') {}
