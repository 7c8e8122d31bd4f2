/*
 * Lays out a speech bubble with a portrait overlapping its left edge; the touch box spans both,
 * from the portrait's left at -318 to the paper's right at 290 (-230 + 520).
 */
import { box, htmlLabel, image, layout, layoutClass, sprite } from '../../../engine';
import { paper } from '../../../ui/widgets/look';

/** What somebody says beside the guide's finger; its middle is at 0, 0. */
const ui = layout('uilayer/newbie/NewbieTalk.scene', 10, 10, {
  spt_left: sprite(
    {},
    {
      box_desc0: paper({ x: -230, y: -66, width: 520, height: 132 }),
      _head: image('res/icon/head/square/21633.png', { x: -318, y: -82, width: 128, height: 128 }),
      lbl_desc0: htmlLabel('', {
        x: -172,
        y: -48,
        width: 440,
        height: 96,
        align: 'center',
        valign: 'middle',
        fontSize: 27,
        color: '#2b3538',
        wordWrap: true,
        overflow: 'shrink',
      }),
      btn_beside: box({ x: -318, y: -82, width: 608, height: 148, mouseEnabled: true }),
    },
  ),
});
export default ui;
/**
 * Its type follows the layout above, but the scene path is a second copy of the same string, so
 * change both together.
 */
export class NewbieTalkUI extends layoutClass<typeof ui>('uilayer/newbie/NewbieTalk.scene') {}
