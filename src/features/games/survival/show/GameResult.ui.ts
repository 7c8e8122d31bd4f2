import { layout, layoutClass, sprite } from '../../../../engine';
import { body, mainButton, paper, secondButton, title } from '../../../../ui/widgets/look';

/** How a round has ended, and what comes next. */
const ui = layout('uilayer/sgame/ydgame/YDGameVictory.scene', 760, 620, {
  root: sprite(
    { width: 760, height: 620 },
    {
      _paper: paper({ width: 760, height: 620 }),
      lb_title: title('', { y: 50, width: 760, align: 'center', fontSize: 64 }),
      lb_text: body('', { x: 70, y: 160, width: 620, height: 80, wordWrap: true, align: 'center', fontSize: 28 }),
      spr_item: sprite({ x: 380, y: 330 }),
      lb_st: body('', { x: 70, y: 310, width: 620, align: 'center' }),
      btn_leave: secondButton('', { x: 70, y: 480 }),
      btnNextwar: mainButton('', { x: 410, y: 480 }),
    },
  ),
});
export default ui;
export class GameResultUI extends layoutClass<typeof ui>('uilayer/sgame/ydgame/YDGameVictory.scene') {}
