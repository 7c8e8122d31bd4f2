import { box, button, image, layout, layoutClass, panel, sprite } from '../../../engine';
import { name, quietButton } from '../../../ui/widgets/look';

const bowl = layout('uilayer/act2311/act231123/Act231123FaiPaiItem.scene', 250, 440, {
  img_ground: image('', { width: 250, height: 440, sliceGrid: '80,24,24,24' }),
  sp_goods: sprite({ x: 125, y: 220 }),
  lb_name: name('', { x: 10, y: 326, width: 230, align: 'center', fontSize: 26, overflow: 'shrink' }),
  img_own: image('res/common/artword/vq_yz_ylq.png', { x: 50, y: 356, width: 150, height: 80, visible: false }),
  // Upside down, and cut above its rim: nobody sees into it.
  pn_bowl: panel(
    { y: 160, width: 250, height: 110, mouseEnabled: false },
    { img_bowl: image('', { x: 125, y: 135, width: 250, height: 250, anchorX: 0.5, anchorY: 0.5, rotation: 180 }) },
  ),
  btn_turn: button('', { width: 250, height: 440 }),
});
export class BowlUI extends layoutClass<typeof bowl>('uilayer/act2311/act231123/Act231123FaiPaiItem.scene') {}

/** A table with three bowls. */
const ui = layout('uilayer/act2311/act231123/Act231123FanPai.scene', 900, 1600, {
  img_stage: image('', { x: 30, y: 426, width: 840, height: 1040 }),
  sp_body: box(
    { y: 560, width: 900, height: 800, mouseThrough: true },
    {
      lb_text: name('', {
        width: 900,
        align: 'center',
        on: 'night',
        fontSize: 38,
        stroke: 6,
        strokeColor: '#1b2326',
      }),
      sp_bowls: sprite({ x: 63, y: 110 }),
      btn_preview: quietButton('碗底有什么', { x: 310, y: 620 }),
    },
  ),
});
export default ui;
export class BowlPageUI extends layoutClass<typeof ui>('uilayer/act2311/act231123/Act231123FanPai.scene') {}
