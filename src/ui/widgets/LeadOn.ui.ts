/*
 * Lays out a place for a picture, 260 high, with a button below it.
 */
import { image, layout, layoutClass } from '../../engine';
import { secondButton } from './look';

const ui = layout('uilayer/common/LeadOn.scene', 640, 404, {
  img_place: image('', { width: 640, height: 260 }),
  btn_lead: secondButton('', { x: 180, y: 320 }),
});
export class LeadOnUI extends layoutClass<typeof ui>('uilayer/common/LeadOn.scene') {}
