/*
 * Lays out the clue window: a line of text, a progress bar and below them a scrolling list whose
 * cells use the shared offer row. `FuBenMiss` reaches the parts inside the bar, `pn_bar` and
 * `lb_bar`, through the same `ui` object.
 */
import { htmlLabel, layout, layoutClass, list } from '../../../../engine';
import { popupFrame, progressBar } from '../../../../ui/widgets/look';
import offerRow from '../../../../ui/widgets/OfferRow.ui';

const ui = layout('uilayer/fuben/FuBenMiss.scene', 830, 860, {
  root: popupFrame(
    '线索',
    { width: 830, height: 860 },
    {
      lb_des: htmlLabel('路上的线索一条一条收，收一条，领一份。', {
        y: 94,
        width: 830,
        align: 'center',
        fontSize: 26,
        color: '#2b3538',
      }),
      pro: progressBar({ x: 216, y: 144, width: 397, height: 30 }),
      list_item: list({
        x: 34,
        y: 200,
        width: 762,
        height: 620,
        cell: offerRow,
        elastic: true,
        spaceY: 7,
      }),
    },
  ),
});
export default ui;
export class FuBenMissUI extends layoutClass<typeof ui>('uilayer/fuben/FuBenMiss.scene') {}
