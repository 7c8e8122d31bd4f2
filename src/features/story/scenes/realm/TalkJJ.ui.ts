/*
 * Lays out the dialogue of a realm's task on the shared talk box. The group spr_other starts
 * hidden and empty: TalkJJSpe shows it, puts a panel into spr_othercnt and gives the button its
 * label.
 */
import { box, layout, layoutClass, sprite } from '../../../../engine';
import { mainButton } from '../../../../ui/widgets/look';
import { low } from '../../../../ui/widgets/low.ui';
import { PAPER_Y, talkBox } from '../talk/talkParts.ui';

const ui = layout('uilayer/talk/TalkJJ.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      _low: low({
        ...talkBox(),
        spr_other: sprite(
          { visible: false },
          {
            spr_othercnt: sprite({ x: 68, y: PAPER_Y + 48 }),
            btn_spe: mainButton('', { x: 652, y: PAPER_Y + 206, width: 200, height: 70, labelSize: 28 }),
          },
        ),
      }),
    },
  ),
});
export default ui;
export class TalkJJUI extends layoutClass<typeof ui>('uilayer/talk/TalkJJ.scene') {}
