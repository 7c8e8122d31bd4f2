import { layout, layoutClass, list } from '../../../engine';
import { activityPage } from '../../../ui/activity/activityFrame.ui';
import offerRow from '../../../ui/widgets/OfferRow.ui';

const ui = layout('uilayer/activityfuli/lvaward/LvAward.scene', 900, 1600, {
  _page: activityPage({
    lst_items: list({
      x: 53,
      y: 36,
      width: 762,
      height: 1038,
      cell: offerRow,
      vertical: true,
      elastic: true,
      spaceY: 8,
    }),
  }),
});
export default ui;
export class LvAwardUI extends layoutClass<typeof ui>('uilayer/activityfuli/lvaward/LvAward.scene') {}
