/*
 * Lays out the frame that `TopAdapLayer` puts behind a half-screen view. Paper, title and close
 * button share the parent `spr_content`, so the layer shifts them together, while the veil and
 * `img_top` stay outside it. The paper's y 420 must match `PAPER_Y` there: a `paperY` of 500 gives
 * an offset of 80.
 */
import { image, layout, layoutClass, sprite } from '../../engine';
import { closeButton, paper } from './look';

/** The dim ground reaches to the edges of every screen. */
const ui = layout('uilayer/guistyle/TopAdap1.scene', 900, 1600, {
  _veil: image('res/common/element/vq_mask_02.png', {
    fitAs: 'veil',
    x: -120,
    y: -400,
    width: 1140,
    height: 2400,
    mouseEnabled: true,
  }),
  img_top: image('', { fitAs: 'room', y: 160, width: 900, height: 260 }),
  spr_content: sprite(
    { mouseThrough: true },
    {
      img_bg: paper({ y: 420, width: 900, height: 1180, mouseEnabled: true, fitAs: 'ground' }),
      img_titlebg: image('res/common/element/vq_titlebg_04.png', {
        x: 450,
        y: 422,
        width: 330,
        height: 76,
        anchorX: 0.5,
        anchorY: 0.5,
        sliceGrid: '24,50,24,50',
      }),
      img_title: image('', { x: 450, y: 420, anchorX: 0.5, anchorY: 0.5 }),
      btn_close: closeButton({ x: 816, y: 390 }),
    },
  ),
});
export default ui;
export class TopAdap1UI extends layoutClass<typeof ui>('uilayer/guistyle/TopAdap1.scene') {}
