/*
 * Lays out the result screen for a stage of 900 by 1600. The layer shifts `box_all` as a whole on
 * other heights, while the veil lies outside it and stays. The title picture stands between two
 * empty sprites, so that one effect can shine behind it and another before it.
 */
import { box, image, layout, layoutClass, sprite } from '../../../../engine';
import { body, divider, mainButton, paper, secondButton, veil } from '../../../../ui/widgets/look';

/**
 * Anchored in its middle, so that it is scaled around the centre of the screen, 900 / 2 = 450.
 */
const TITLE = { x: 450, width: 460, height: 244, anchorX: 0.5, anchorY: 0.5 };
/**
 * Upper edge of the paper, which ends at 1110 + 490 = 1600. Whatever lies on it is placed relative
 * to this.
 */
const BAND = 1110;

/** How a round has ended: the hero over a band of paper with what it has brought, and what comes next. */
const ui = layout('uilayer/sgame/ydgame/YDGameVictory.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      imgBack: veil(),
      box_all: box(
        { width: 900, height: 1600, mouseThrough: true },
        {
          sprTop: sprite(
            { y: 230 },
            {
              sprResultBottom: sprite({ x: 450 }),
              imgResult: image('', TITLE),
              sprResultTop: sprite({ x: 450 }),
            },
          ),
          sprUnit: sprite({ x: 450, y: BAND - 10 }),
          _band: paper({ x: -120, y: BAND, width: 1140, height: 490 }),
          lb_text: body('', {
            x: 90,
            y: BAND + 34,
            width: 720,
            height: 80,
            wordWrap: true,
            align: 'center',
            fontSize: 30,
          }),
          img_line: divider({ x: 170, y: BAND + 118 }),
          spr_item: sprite({ x: 450, y: BAND + 216 }),
          lb_st: body('', { x: 90, y: BAND + 190, width: 720, align: 'center' }),
          btn_leave: secondButton('', { x: 130, y: BAND + 340 }),
          btnNextwar: mainButton('', { x: 490, y: BAND + 340 }),
        },
      ),
    },
  ),
});
export default ui;
export class GameResultUI extends layoutClass<typeof ui>('uilayer/sgame/ydgame/YDGameVictory.scene') {}
