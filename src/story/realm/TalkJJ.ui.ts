/*
 * Lays out a dialogue scene with speakers, text and a further panel, spr_other, that starts
 * hidden. The text, arrow and buttons on the paper take their height from PAPER_Y, so they move
 * together with it.
 */
import { box, image, layout, layoutClass, sprite } from '../../engine';
import { hint, mainButton } from '../../ui/widgets/look';
import { PAPER_HEIGHT, PAPER_Y, speakers, talkText } from '../talk/talkParts.ui';

/**
 * btn_close reaches 120 past the sides and 214 past top and bottom. It comes first, so the later
 * children lie above it.
 */
const ui = layout('uilayer/talk/TalkJJ.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      btn_close: box({ x: -120, y: -214, width: 1140, height: 2028, mouseEnabled: true }),
      ...speakers(),
      btn_content: box({ x: 16, y: PAPER_Y, width: 868, height: PAPER_HEIGHT, mouseEnabled: true }),
      lb_cnt: talkText(),
      lb_nextt: hint('', { x: 68, y: PAPER_Y + 240 }),
      img_ctn: image('res/common/element/jiantou_down.png', { x: 800, y: PAPER_Y + 226, width: 44, height: 44 }),
      btn_continue: box({ x: 764, y: PAPER_Y + 204, width: 112, height: 92, mouseEnabled: true }),
      spr_other: sprite(
        { visible: false },
        {
          spr_othercnt: sprite({ x: 68, y: PAPER_Y + 48 }),
          btn_spe: mainButton('', { x: 652, y: PAPER_Y + 206, width: 200, height: 70, labelSize: 28 }),
        },
      ),
    },
  ),
});
export default ui;
export class TalkJJUI extends layoutClass<typeof ui>('uilayer/talk/TalkJJ.scene') {}
