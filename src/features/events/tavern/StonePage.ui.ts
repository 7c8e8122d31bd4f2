/*
 * Lays out the throwing page: a cover that holds the range at rest, a foot with the count, buttons
 * and steps, and sp_game, an empty sprite that takes the range during play. sp_game has no size
 * here, since StonePage places and sizes the range itself.
 */
import { htmlLabel, layout, layoutClass, panel, sprite } from '../../../engine';
import { mainButton, plaque, quietButton } from '../../../ui/widgets/look';

/** The yard behind the wine shop; while stones fly it fills the screen. */
const ui = layout('uilayer/act2310/act231010/Act231010Fuli.scene', 900, 1600, {
  pn_cover: panel({ x: 34, y: 422, width: 832, height: 860 }),
  sp_foot: sprite(
    { y: 1130 },
    {
      _plaque: plaque({ x: 300, width: 300, height: 44 }),
      lb_num: htmlLabel('', { x: 300, y: 7, width: 300, align: 'center', fontSize: 26, color: '#fbf6ea' }),
      btn_game: mainButton('掷石子', { x: 300, y: 54, width: 300 }),
      btn_reset: quietButton('再来一轮', { x: 640, y: 62, small: true }),
      sp_steps: sprite({ x: 110, y: 172 }),
    },
  ),
  sp_game: sprite(),
});
export default ui;
export class StonePageUI extends layoutClass<typeof ui>('uilayer/act2310/act231010/Act231010Fuli.scene') {}
