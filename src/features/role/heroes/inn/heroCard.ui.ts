import { box, image, panel } from '../../../../engine';
import { name, plaque } from '../../../../ui/widgets/look';

/** A hero of the inn: half his figure over the colour of his quality, his job, his rank and his name. */
/* @__NO_SIDE_EFFECTS__ */
export function heroCardNodes() {
  return {
    img_bg: image('', { width: 250, height: 300, sliceGrid: '28,28,28,28' }),
    _figure: panel(
      { x: 10, y: 10, width: 230, height: 280 },
      { img_icon: image('', { x: -5, y: 0, width: 240, height: 284 }) },
    ),
    img_zhiye: image('', { x: 14, y: 14, width: 44, height: 44 }),
    // High hats reach beside it.
    img_zizhi: image('', { x: 164, y: 14, scaleX: 0.8, scaleY: 0.8 }),
    _name: plaque(
      { x: 24, y: 246, width: 202, height: 46 },
      { lb_name: name('', { width: 202, height: 46, align: 'center', valign: 'middle', fontSize: 27 }) },
    ),
    btn_tip: box({ width: 250, height: 300 }),
  };
}
