/*
 * Lays out the level page, which is a single scrolling list of LevelRow cells.
 */
import { layout, layoutClass, list } from '../../../engine';
import { activityPage } from '../../../kits/activity/activityFrame.ui';
import { PAGE_HEIGHT } from './ActivityFuLi.ui';
import levelRow from './LevelRow.ui';

/**
 * The list is 984 - 50 = 934 high and starts at 26, which leaves 24 free below it, as at its left.
 */
const ui = layout('uilayer/activityfuli/lvaward/LvAward.scene', 900, 1600, {
  _page: activityPage(
    {
      lst_items: list({
        x: 24,
        y: 26,
        width: 820,
        height: PAGE_HEIGHT - 50,
        cell: levelRow,
        elastic: true,
      }),
    },
    PAGE_HEIGHT,
  ),
});
export default ui;
export class LvAwardUI extends layoutClass<typeof ui>('uilayer/activityfuli/lvaward/LvAward.scene') {}
