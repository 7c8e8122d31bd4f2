import { image, layout, layoutClass, sprite } from '../../../engine';

/** The banner of a divine weapon: it flies in over a stroke of ink, and its skill's name lands on it. */
const ui = layout('uilayer/battle/BattleShenbName.scene', 900, 420, {
  sprUI: sprite(
    {},
    {
      imgBack: image('res/fight/skill_bg01.png', { y: 130, width: 900, height: 240 }),
      imgShenb: image('', { x: 250, y: 210, width: 340, height: 340, anchorX: 0.5, anchorY: 0.5, visible: false }),
      imgName: image('', { x: 600, y: 260, width: 400, height: 140, anchorX: 0.5, anchorY: 0.5, visible: false }),
    },
  ),
});
export default ui;
export class BattleShenbNameUI extends layoutClass<typeof ui>('uilayer/battle/BattleShenbName.scene') {}
