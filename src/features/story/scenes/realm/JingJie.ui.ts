/*
 * Lays out the realm view on a design of 900 by 1600. The map sprite comes before the root box, so
 * the title and both plaques lie over the map. The texts start empty, since JingJie fills them for
 * the current realm and task.
 */
import { box, htmlLabel, layout, layoutClass, sprite } from '../../../../engine';
import { spare } from '../../../../framework/places/spare.ui';
import { body, mainButton, plaque, title } from '../../../../ui/widgets/look';

/**
 * JingJie reaches these nodes by their keys, so a renamed key has to change there too.
 */
const ui = layout('uilayer/jingjie/JingJie.scene', 900, 1600, {
  spr_map: sprite(),
  root: box(
    { width: 900, height: 1600, fitAs: 'window' },
    {
      spr_title: sprite(),
      _realm: plaque(
        { x: 150, y: 134, width: 600, height: 118 },
        {
          lb_realm: title('', { on: 'night', y: 12, width: 600, align: 'center' }),
          lb_motto: body('', { on: 'night', y: 66, width: 600, align: 'center', overflow: 'shrink' }),
        },
      ),
      img_task: plaque(
        { x: 30, y: 1330, width: 840, height: 128, ...spare({ sinks: 1 }) },
        {
          lb_des: htmlLabel('', {
            x: 32,
            y: 26,
            width: 570,
            fontSize: 26,
            color: '#e9e7dd',
            leading: 10,
            wordWrap: true,
          }),
          btn_task: mainButton('前往', { x: 638, y: 30, small: true }),
        },
      ),
    },
  ),
});
export default ui;
/**
 * The name has to match the one given to `layout`.
 */
export class JingJieUI extends layoutClass<typeof ui>('uilayer/jingjie/JingJie.scene') {}
