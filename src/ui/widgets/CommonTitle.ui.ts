import { image, layout, layoutClass } from '../../engine';
import { helpButton, pictureTitle, textTitle } from './look';

const ELEMENT = 'res/common/element/';

/** The title bar of a full window. */
const bar = layout('uilayer/common/CommonTitle1.scene', 900, 112, {
  _bar: image(`${ELEMENT}vq_titlebar.png`, { width: 1140, height: 112 }),
  _above: image(`${ELEMENT}vq_titlebar.png`, { y: 1, width: 1140, height: 112, scaleY: -1 }),
  _picture: pictureTitle(),
  _text: textTitle('', { visible: false }),
  btn_sm: helpButton({ x: 826, y: 24, visible: false }),
});
export class CommonTitle1UI extends layoutClass<typeof bar>('uilayer/common/CommonTitle1.scene') {}

/** The title of a view that shows its scene up to the top edge. */
const plate = layout('uilayer/common/CommonTitle2.scene', 900, 112, {
  _plate: image(`${ELEMENT}vq_titlebg_04.png`, { x: 285, y: 18, width: 330, height: 76, sliceGrid: '24,50,24,50' }),
  img_title: image('', { x: 450, y: 54, anchorX: 0.5, anchorY: 0.5 }),
  btn_sm: helpButton({ x: 826, y: 24, visible: false }),
});
export class CommonTitle2UI extends layoutClass<typeof plate>('uilayer/common/CommonTitle2.scene') {}
