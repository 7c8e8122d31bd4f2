import { htmlLabel, layout, layoutClass, panel, sprite } from '../../engine';
import { spare } from '../../framework/places/spare.ui';
import { mainButton, pictureFrame, plaque, secondButton } from '../../ui/widgets/look';

const COVER = { x: 34, y: 422, width: 832, height: 860, ...spare({ grows: 1 }) };

/** A window on to the game, with rewards below; in play the game fills the screen. */
const ui = layout('uilayer/kinds/GamePage.scene', 900, 1600, {
  pn_cover: panel(COVER),
  img_frame: pictureFrame(COVER),
  sp_foot: sprite(
    { x: 0, y: 1130, ...spare({ sinks: 1 }) },
    {
      // Above the button stands the runner.
      _plaque: plaque({ x: 64, y: 74, width: 216, height: 44 }),
      lb_num: htmlLabel('', { x: 64, y: 81, width: 216, align: 'center', fontSize: 26, color: '#fbf6ea' }),
      btn_game: mainButton('开始', { x: 300, y: 54, width: 300 }),
      btn_reset: secondButton('重来', { x: 630, y: 64, small: true, visible: false }),
      sp_steps: sprite({ x: 110, y: 172 }),
    },
  ),
  sp_game: sprite(),
});
export default ui;
export class GamePageUI extends layoutClass<typeof ui>('uilayer/kinds/GamePage.scene') {}
