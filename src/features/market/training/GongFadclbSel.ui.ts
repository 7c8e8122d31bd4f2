/*
 * Describes the popup as a 720 by 620 layout and derives from it the class whose named children
 * the view fills. Both html labels start empty, because their texts are set at run time.
 */
import { box, button, htmlLabel, image, layout, layoutClass } from '../../../engine';
import { divider, mainButton, popupFrame } from '../../../ui/widgets/look';

/**
 * Centred on the width of the layout: 40 + 640 + 40 = 720. A label spreads this and then overrides
 * what differs, as lb_none does with its smaller font.
 */
const TEXT = { x: 40, width: 640, align: 'center', fontSize: 30, color: '#2b3538' } as const;

const ui = layout('uilayer/gongfadclb/GongFadclbSel.scene', 720, 620, {
  root: popupFrame(
    '自选功法',
    { height: 620 },
    {
      lb_what: htmlLabel('', { ...TEXT, y: 110 }),
      _slot: box(
        { x: 294, y: 186, width: 132, height: 132 },
        { _ground: image('res/common/element/vq_itembg.png', { width: 132, height: 132 }) },
      ),
      btn_jump: button('res/common/element/vq_add_01.png', { x: 320, y: 212, width: 80, height: 80 }),
      lb_none: htmlLabel('', { ...TEXT, y: 344, fontSize: 26 }),
      _line: divider({ x: 80, y: 404 }),
      btn_ok: mainButton('知道了', { x: 220, y: 464 }),
    },
  ),
});
export default ui;
export class GongFadclbSelUI extends layoutClass<typeof ui>('uilayer/gongfadclb/GongFadclbSel.scene') {}
