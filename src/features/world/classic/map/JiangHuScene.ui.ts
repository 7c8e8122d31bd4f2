/*
 * Lays out the scene's map layer, which takes presses, and a second layer drawn above it.
 */
import { layout, layoutClass, sprite } from '../../../../engine';

const ui = layout('scene/JiangHuScene.scene', 900, 1600, {
  sp_map: sprite({ mouseEnabled: true }),
  sp_npc: sprite({ zOrder: 999 }),
});
export default ui;
export class JiangHuSceneUI extends layoutClass<typeof ui>('scene/JiangHuScene.scene') {}
