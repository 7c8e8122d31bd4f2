/*
 * Lays out the task window: three tabs with their dots above one scrolling list, whose rows are
 * the shared offer row.
 */
import { layout, layoutClass, list } from '../../../engine';
import { popupFrame, redDot, tabButton } from '../../../ui/widgets/look';
import offerRow from '../../../ui/widgets/OfferRow.ui';

const SIZE = { width: 840, height: 1280 };

/**
 * Tabs are 162 apart and each dot stands 154 right of its tab's start, as 60 and 214, so a tab and
 * its dot move together.
 */
const ui = layout('uilayer/saiji/zhanling/SaijiTask.scene', SIZE.width, SIZE.height, {
  root: popupFrame('战令差事', SIZE, {
    btn_day: tabButton('每日', { x: 60, y: 104 }),
    btn_week: tabButton('每周', { x: 222, y: 104 }),
    btn_saiji: tabButton('本季', { x: 384, y: 104 }),
    img_day: redDot(214, { y: 100 }),
    img_week: redDot(376, { y: 100 }),
    img_saiji: redDot(538, { y: 100 }),
    lst_tasks: list({
      x: 39,
      y: 184,
      width: 762,
      height: 1064,
      cell: offerRow,
      elastic: true,
      spaceY: 8,
    }),
  }),
});
export default ui;
export class SaijiTaskUI extends layoutClass<typeof ui>('uilayer/saiji/zhanling/SaijiTask.scene') {}
