/*
 * Lays out a popup whose frame holds a single elastic list of offers.
 */
import { layout, layoutClass, list } from '../../engine';
import { popupFrame } from '../../ui/widgets/look';
import offerRow from '../../ui/widgets/OfferRow.ui';

/**
 * The list ends at 106 + 1100 = 1206, which leaves 34 of the frame's 1240 below it.
 */
const ui = layout('uilayer/kinds/OfferPopup.scene', 840, 1240, {
  root: popupFrame(
    '任务',
    { width: 840, height: 1240 },
    {
      lst_offers: list({
        x: 39,
        y: 106,
        width: 762,
        height: 1100,
        cell: offerRow,
        elastic: true,
        spaceY: 8,
      }),
    },
  ),
});
export default ui;
export class OfferPopupUI extends layoutClass<typeof ui>('uilayer/kinds/OfferPopup.scene') {}
