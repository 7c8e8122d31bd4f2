/*
 * Lays out a person's model, name and task tag around one origin. The name is 300 wide and begins
 * at -150, which centres it over the feet; the tag stays hidden until setTask shows it.
 */
import { image, layout, layoutClass, sprite } from '../../../../engine';
import { name } from '../../../../ui/widgets/look';

/** Somebody on the map of a realm, with the feet at the origin. */
const ui = layout('uilayer/jingjie/JingJieActivity.scene', 0, 0, {
  spr_model: sprite(),
  lb_name: name('', {
    x: -150,
    y: -182,
    width: 300,
    height: 40,
    align: 'center',
    on: 'night',
    fontSize: 26,
    stroke: 6,
    strokeColor: '#1b2326',
  }),
  img_tag: image('res/jingjie/jqicon_duihua.png', {
    y: -218,
    width: 64,
    height: 64,
    anchorX: 0.5,
    anchorY: 0.5,
    visible: false,
  }),
});
export default ui;
export class JingJieActivityUI extends layoutClass<typeof ui>('uilayer/jingjie/JingJieActivity.scene') {}
