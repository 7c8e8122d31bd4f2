/*
 * Lays out a tall window with nothing but a scrolling list of shared offer rows, 8 points apart,
 * which `FuBenProList` fills.
 */
import { layout, layoutClass, list } from '../../../../engine';
import { popupFrame } from '../../../../ui/widgets/look';
import offerRow from '../../../../ui/widgets/OfferRow.ui';

const ui = layout('uilayer/fuben/FuBenProList.scene', 830, 1290, {
  root: popupFrame(
    '一幕一礼',
    { width: 830, height: 1290 },
    {
      list_item: list({
        x: 34,
        y: 100,
        width: 762,
        height: 1150,
        cell: offerRow,
        elastic: true,
        spaceY: 8,
      }),
    },
  ),
});
export default ui;
export class FuBenProListUI extends layoutClass<typeof ui>('uilayer/fuben/FuBenProList.scene') {}
