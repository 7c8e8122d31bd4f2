/*
 * Lays out the notice for copper won, with the picture for a lucky shake hidden at first. The root
 * is anchored at its middle, so scaling it would leave its centre in place.
 */
import { box, image, layout, layoutClass } from '../../../../engine';
import { name, plaque } from '../../../../ui/widgets/look';

/**
 * Shared by the box and its ground, so the two cannot differ in size.
 */
const SIZE = { width: 520, height: 92 };
const LINE = { height: 92, valign: 'middle' } as const;

const ui = layout('uilayer/buyres/YaoQianTip.scene', 520, 92, {
  spr_root: box(
    { x: 260, y: 46, anchorX: 0.5, anchorY: 0.5, ...SIZE },
    {
      _ground: plaque(SIZE),
      root_jl: box({ y: 46 }),
      lb_name: name('', { on: 'night', fontSize: 28, ...LINE }),
      lb_num: name('', { on: 'night', fontSize: 28, ...LINE }),
      img_crit: image('', { x: 400, y: 22, width: 108, height: 48, visible: false }),
    },
  ),
});
export default ui;
export class YaoQianTipUI extends layoutClass<typeof ui>('uilayer/buyres/YaoQianTip.scene') {}
