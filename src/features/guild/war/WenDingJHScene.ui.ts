/*
 * Gives the field's scene a single sprite, sp_map, that accepts taps.
 */
import { layout, layoutClass, sprite } from '../../../engine';

const ui = layout('scene/WenDingJHScene.scene', 900, 1600, { sp_map: sprite({ mouseEnabled: true }) });
export default ui;
export class WenDingJHSceneUI extends layoutClass<typeof ui>('scene/WenDingJHScene.scene') {}
