import { image, layout, layoutClass, sprite } from '../../../engine';

/** Stands in the middle of the battle view's side that casts the skill. */
const ui = layout('uilayer/battle/BattleSkillName.scene', 900, 420, {
  sprUI: sprite(
    {},
    {
      imgBack: image('res/fight/skill_bg01.png', { y: 130, width: 900, height: 240 }),
      imghead: image('', { x: 40, y: -65, width: 380, height: 430 }),
      imgName: image('', { x: 460, y: 180, width: 380, height: 130 }),
    },
  ),
});
export default ui;
export class BattleSkillNameUI extends layoutClass<typeof ui>('uilayer/battle/BattleSkillName.scene') {}
