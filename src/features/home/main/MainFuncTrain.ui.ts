/*
 * Lays out the training menu and one of its entries. The paper is anchored at the middle of its
 * lower edge, so a new size moves its top and sides while the bottom stays in place. Behind it
 * lies `btn_close`, a touch area that reaches beyond the 900 by 1600 layout on all sides.
 */
import { box, image, label, layout, layoutClass, sprite } from '../../../engine';
import { paper, redDot } from '../../../ui/widgets/look';

/** A system of the menu: its sign and its name. */
const entry = layout('uilayer/main/MainFuncTrainItem.scene', 128, 128, {
  btn_func: image(
    '',
    { x: 64, y: 64, width: 128, height: 128, anchorX: 0.5, anchorY: 0.5, mouseEnabled: true },
    {
      img_icon: image('', { x: 17, width: 94, height: 94 }),
      lb_name: label('', {
        y: 96,
        width: 128,
        align: 'center',
        font: 'serif',
        bold: true,
        fontSize: 26,
        color: '#1b2326',
        overflow: 'shrink',
      }),
      img_red: redDot(110, { y: 0 }),
    },
  ),
});
/**
 * Skin and text are empty in the layout, since `MainFuncTrainItem` sets them for its system.
 */
export class MainFuncTrainItemUI extends layoutClass<typeof entry>('uilayer/main/MainFuncTrainItem.scene') {}

/** The menu grows upwards from the button that opens it. */
const ui = layout('uilayer/main/MainFuncTrain.scene', 900, 1600, {
  root: box(
    {},
    {
      btn_close: box({ x: -200, y: -300, width: 1500, height: 2700, mouseEnabled: true }),
      _bottom: sprite(
        { scripts: { 'script/plugins/PlugAnchor': { anchorSide: 'Bottom' } } },
        {
          root_more: paper(
            { x: -75, y: -220, width: 424, height: 316, anchorX: 0.5, anchorY: 1, mouseEnabled: true },
            { root_addchild: sprite({ x: 10, y: 15 }) },
          ),
        },
      ),
    },
  ),
});
export default ui;
/**
 * `root_addchild` starts empty and receives the items; `MainFuncTrain.init` replaces the size of
 * `root_more` once it knows their number.
 */
export class MainFuncTrainUI extends layoutClass<typeof ui>('uilayer/main/MainFuncTrain.scene') {}
