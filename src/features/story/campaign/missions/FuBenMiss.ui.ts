import { htmlLabel, layout, layoutClass, list } from '../../../../engine';
import { popupFrame, progressBar } from '../../../../ui/widgets/look';
import offerRow from '../../../../ui/widgets/OfferRow.ui';

const ui = layout('uilayer/fuben/FuBenMiss.scene', 830, 860, {
  root: popupFrame(
    '线索',
    { width: 830, height: 860 },
    {
      lb_des: htmlLabel('把路上的线索收齐，封在匣里的兵器便会开口。', {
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
