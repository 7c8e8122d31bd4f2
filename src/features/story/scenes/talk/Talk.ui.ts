/*
 * Lays out the dialogue box: the text parts and the empty `spr_other`, into which `Talk` hangs a
 * panel's own view, lie in the low group, the skip button in the high one.
 */
import { box, layout, layoutClass, sprite } from '../../../../engine';
import { quietButton } from '../../../../ui/widgets/look';
import { high, low } from '../../../../ui/widgets/low.ui';
import { talkBox } from './talkParts.ui';

const ui = layout('uilayer/talk/Talk.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      _low: low({ ...talkBox(), spr_other: sprite() }),
      _high: high({ img_jump: quietButton('跳过', { x: 716, y: 39, small: true }) }),
    },
  ),
});
export default ui;
export class TalkUI extends layoutClass<typeof ui>('uilayer/talk/Talk.scene') {}
