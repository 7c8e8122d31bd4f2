/*
 * Lays out the dialogue box with its speakers, text, continue arrow and a skip button. spr_other
 * is an empty holder here.
 */
import { box, image, layout, layoutClass, sprite } from '../../engine';
import { hint, quietButton } from '../../ui/widgets/look';
import { PAPER_HEIGHT, PAPER_Y, speakers, talkText } from './talkParts.ui';

/**
 * btn_close comes first and so lies below the other touch areas, which get their touches before
 * it. It reaches 600 past each edge: from -600 to 1500 across and to 2200 down.
 */
const ui = layout('uilayer/talk/Talk.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      // The whole screen takes the player on.
      btn_close: box({ x: -600, y: -600, width: 2100, height: 2800, mouseEnabled: true }),
      ...speakers(),
      btn_content: box({ x: 16, y: PAPER_Y, width: 868, height: PAPER_HEIGHT, mouseEnabled: true }),
      lb_cnt: talkText(),
      lb_nextt: hint('', { x: 68, y: PAPER_Y + 240 }),
      img_ctn: image('res/common/element/jiantou_down.png', { x: 800, y: PAPER_Y + 226, width: 44, height: 44 }),
      btn_continue: box({ x: 764, y: PAPER_Y + 204, width: 112, height: 92, mouseEnabled: true }),
      spr_other: sprite(),
      img_jump: quietButton('跳过', { x: 716, y: 39, small: true }),
    },
  ),
});
export default ui;
export class TalkUI extends layoutClass<typeof ui>('uilayer/talk/Talk.scene') {}
