/*
 * Lays out the window that OnLineReward fills, with a line for the countdown above a list of
 * offers; the list's 762 leave 39 on either side of the 840.
 */
import { layout, layoutClass, list } from '../../../../engine';
import { hint, popupFrame } from '../../../../ui/widgets/look';
import offerRow from '../../../../ui/widgets/OfferRow.ui';

const ui = layout('uilayer/onlinereward/OnLineReward.scene', 840, 1060, {
  root: popupFrame(
    '添灯有礼',
    { width: 840, height: 1060 },
    {
      lb_time: hint('', { y: 104, width: 840, align: 'center', fontSize: 26 }),
      list_items: list({ x: 39, y: 156, width: 762, height: 860, cell: offerRow, spaceY: 8 }),
    },
  ),
});
export default ui;
export class OnLineRewardUI extends layoutClass<typeof ui>('uilayer/onlinereward/OnLineReward.scene') {}
