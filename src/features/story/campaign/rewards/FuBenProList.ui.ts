import { layout, layoutClass, list } from '../../../../engine';
import claimRow from '../../../../ui/widgets/ClaimRow.ui';
import { popupFrame } from '../../../../ui/widgets/look';

const ui = layout('uilayer/fuben/FuBenProList.scene', 830, 1290, {
  root: popupFrame(
    '章回之礼',
    { width: 830, height: 1290 },
    {
      list_item: list({
        x: 34,
        y: 100,
        width: 762,
        height: 1150,
        cell: claimRow,
        vertical: true,
        elastic: true,
        spaceY: 8,
      }),
    },
  ),
});
export default ui;
export class FuBenProListUI extends layoutClass<typeof ui>('uilayer/fuben/FuBenProList.scene') {}
