/*
 * Lays out the two panels that may take the place of a line of dialogue: words alone for strength,
 * and words with a row of items below them for a price.
 */
import { htmlLabel, layout, layoutClass, sprite } from '../../../../engine';

const words = (width: number) => htmlLabel('', { width, fontSize: 30, color: '#2b3538', leading: 14, wordWrap: true });

const strength = layout('uilayer/talk/TalkJJGG.scene', 764, 200, { lb_des1: words(764) });
export class TalkJJGGUI extends layoutClass<typeof strength>('uilayer/talk/TalkJJGG.scene') {}

const price = layout('uilayer/talk/TalkJJTP.scene', 764, 200, {
  lb_des1: words(764),
  spr_item: sprite({ x: 250, y: 148 }),
});
export class TalkJJTPUI extends layoutClass<typeof price>('uilayer/talk/TalkJJTP.scene') {}
