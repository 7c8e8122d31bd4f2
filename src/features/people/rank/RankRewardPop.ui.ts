/*
 * Lays out the awards popup: a frame of 830 by 1010 around one elastic list. The list is 762 wide
 * from x 34, which leaves the same margin on both sides.
 */
import { layout, layoutClass, list } from '../../../engine';
import { popupFrame } from '../../../ui/widgets/look';
import offerRow from '../../../ui/widgets/OfferRow.ui';

const ui = layout('uilayer/rank/RankRewardPop.scene', 830, 1010, {
  root: popupFrame(
    '榜赏',
    { width: 830, height: 1010 },
    {
      list_award: list({
        x: 34,
        y: 110,
        width: 762,
        height: 860,
        cell: offerRow,
        elastic: true,
        spaceY: 7,
      }),
    },
  ),
});
export default ui;
export class RankRewardPopUI extends layoutClass<typeof ui>('uilayer/rank/RankRewardPop.scene') {}
