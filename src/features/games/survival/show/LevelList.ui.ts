/*
 * Lays out a window with one elastic list, whose cells are the offer rows shared with other
 * windows. The list ends at 164 + 1176 = 1340, above the end of the paper at 136 + 1230 = 1366.
 */
import { layout, layoutClass, list } from '../../../../engine';
import { windowFrame } from '../../../../ui/widgets/look';
import offerRow from '../../../../ui/widgets/OfferRow.ui';

const ui = layout('uilayer/sgame/ydgame/YDGameSys.scene', 900, 1600, {
  root: windowFrame(
    '夜路添灯',
    {
      lst_items: list({
        x: 69,
        y: 164,
        width: 762,
        height: 1176,
        cell: offerRow,
        elastic: true,
        spaceY: 6,
      }),
    },
    { place: 'terrace', paperY: 136, paperHeight: 1230 },
  ),
});
export default ui;
export class LevelListUI extends layoutClass<typeof ui>('uilayer/sgame/ydgame/YDGameSys.scene') {}
