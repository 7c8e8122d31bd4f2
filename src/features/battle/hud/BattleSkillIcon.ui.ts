/*
 * Stacks a skill button from bottom to top: ground, icon, lock, the two numbers and a centred
 * holder for the glow.
 */
import { image, label, layout, layoutClass, sprite } from '../../../engine';

const SIZE = 96;
/**
 * Both numbers span the full button, so centring works for one digit or several. The icon leaves a
 * border of 6.
 */
const TEXT = { width: SIZE, align: 'center', bold: true, stroke: 5, strokeColor: '#1b2326' } as const;

const ui = layout('uilayer/battle/BattleSkillIcon.scene', SIZE, SIZE, {
  _ground: image('res/common/element/vq_skillbg_orange.png', { width: SIZE, height: SIZE }),
  imgIcon: image('', { x: 6, y: 6, width: SIZE - 12, height: SIZE - 12 }),
  imgLock: image('res/common/element/vq_lock.png', { x: 26, y: 26, width: 44, height: 44 }),
  laRound: label('', { ...TEXT, y: 26, fontSize: 34, color: '#fbf6ea' }),
  laAnger: label('', { ...TEXT, y: 72, fontSize: 26, color: '#f5c04a' }),
  sprContainer: sprite({ x: SIZE / 2, y: SIZE / 2 }),
});
export default ui;
export class BattleSkillIconUI extends layoutClass<typeof ui>('uilayer/battle/BattleSkillIcon.scene') {}
