/*
 * Holds one empty sprite, which the view fills with the room and its people.
 */
import { layout, layoutClass, sprite } from '../../../../engine';

const ui = layout('uilayer/churujhjq/ChurujhLayer.scene', 900, 1600, { mapcontrol: sprite() });
export default ui;
export class ChurujhLayerUI extends layoutClass<typeof ui>('uilayer/churujhjq/ChurujhLayer.scene') {}
