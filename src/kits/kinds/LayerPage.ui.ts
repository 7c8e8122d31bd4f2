/*
 * Describes the scrolling page of a layered shop and the head that stands over each layer. The
 * page holds only an empty sp_layers inside its panel; LayerPage adds heads and cards there and
 * sets the height to scroll. The panel takes up the spare height of a taller screen.
 */
import { image, label, layout, layoutClass, panel, sprite } from '../../engine';
import { spare } from '../../framework/places/spare.ui';
import { hint, name, plaque } from '../../ui/widgets/look';

/** The head of a layer: its number, and what opens it. */
const head = layout('uilayer/kinds/ShopLayer.scene', 820, 58, {
  _plate: plaque({ width: 820, height: 52 }),
  img_lock: image('res/common/element/vq_lock.png', { x: 20, y: 6, width: 40, height: 40 }),
  lb_title: name('', { on: 'night', x: 72, y: 9, width: 180, fontSize: 28 }),
  lb_hint: label('', { x: 260, y: 14, width: 536, align: 'right', fontSize: 26, color: '#fbf6ea', overflow: 'shrink' }),
});
/**
 * The title starts at 72, the place for a locked layer; LayerPage moves it left when there is no
 * lock.
 */
export class ShopLayerUI extends layoutClass<typeof head>('uilayer/kinds/ShopLayer.scene') {}

const ui = layout('uilayer/kinds/LayerPage.scene', 900, 1600, {
  pn_layers: panel(
    { x: 40, y: 424, width: 820, height: 1040, vertical: true, elastic: true, ...spare({ grows: 1 }) },
    { sp_layers: sprite() },
  ),
  lb_none: hint('', { y: 900, width: 900, align: 'center' }),
});
export default ui;
export class LayerPageUI extends layoutClass<typeof ui>('uilayer/kinds/LayerPage.scene') {}
