/*
 * Lays out the entrance view: a list of leaderboards and a centred line for the world level. The
 * list begins 56 below the top of the paper and ends at y 1360, which leaves 6 before the line at
 * 1366.
 */
import { box, layout, layoutClass, list } from '../../../engine';
import { body } from '../../../ui/widgets/look';
import type { RankEntranceItem } from './RankEntranceItem';
import entranceCell from './RankEntranceItem.ui';

/** Stands on the paper of a half-screen view, which begins at y 420. */
const ui = layout('uilayer/rank/RankEntrance.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      list_rank: list<RankEntranceItem>({ x: 40, y: 476, width: 820, height: 884, cell: entranceCell, spaceY: 4 }),
      lb_lv: body('', { y: 1366, width: 900, align: 'center' }),
    },
  ),
});
export default ui;
export class RankEntranceUI extends layoutClass<typeof ui>('uilayer/rank/RankEntrance.scene') {}
