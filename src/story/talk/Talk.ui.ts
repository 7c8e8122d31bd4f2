import { box, image, layout, layoutClass, sprite } from '../../engine';
import { hint, name, paper, plaque, quietButton } from '../../ui/widgets/look';
import { PAPER_HEIGHT, PAPER_Y, talkText } from './talkParts.ui';

const plateName = {
  width: 232,
  height: 64,
  valign: 'middle',
  align: 'center',
  color: '#f0ddac',
  overflow: 'shrink',
} as const;

const ui = layout('uilayer/talk/Talk.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      // The whole screen takes the player on.
      btn_close: box({ x: -600, y: -600, width: 2100, height: 2800, mouseEnabled: true }),
      _speakers: sprite(
        {},
        {
          spt_model_l: sprite({ x: 226, y: 1400 }),
          spt_model_r: sprite({ x: 674, y: 1400 }),
        },
      ),
      img_tbg: paper({ x: 450, y: PAPER_Y, width: 868, height: PAPER_HEIGHT, anchorX: 0.5 }),
      spr_name_l: plaque({ x: 44, y: PAPER_Y - 34, width: 232, height: 64 }, { lb_name_l: name('', plateName) }),
      spr_name_r: plaque({ x: 624, y: PAPER_Y - 34, width: 232, height: 64 }, { lb_name_r: name('', plateName) }),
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
