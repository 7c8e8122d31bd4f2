/*
 * Lays out a role creation screen in which the hero stands large over the paper with the name
 * field. CrtRole3 hands this layout to the constructor it inherits from CrtRoleNew, whose code
 * then works on these nodes by name. The btn_ and img_ names therefore have to match those in the
 * layout of CrtRoleNew.
 */
import { box, image, layout, layoutClass } from '../engine';
import { spare } from '../framework/places/spare.ui';
import { inputField, mainButton, paper, quietButton, tabButton, title } from '../ui/widgets/look';
import { largePicture } from './largePicture.ui';

/**
 * The hero hangs on the middle of its lower edge: 1063 high at y 1170, it reaches from 107 down to
 * 1170 and ends 26 above the paper.
 */
const ui = layout('uilayer/createrole/CrtRole3.scene', 900, 1600, {
  _ground: largePicture('res/room/inn_1140x2027.jpg'),
  root: box(
    { width: 900, height: 1600 },
    {
      _low: box(
        { width: 900, height: 1600, mouseThrough: true, ...spare({ sinks: 0.9 }) },
        {
          img_role: image('', { x: 450, y: 1170, width: 620, height: 1063, anchorX: 0.5, anchorY: 1 }),
          btn_man: tabButton('少侠', { x: 56, y: 1128 }),
          btn_woman: tabButton('女侠', { x: 214, y: 1128 }),
          _paper: paper({ x: 16, y: 1196, width: 868, height: 296 }),
          _ask: title('灯下留名', { y: 1224, width: 900, align: 'center', fontSize: 32 }),
          box_name: inputField('一到七个字', { x: 150, y: 1276, width: 430, height: 84 }),
          btn_name: quietButton('换一个', { x: 600, y: 1276, width: 150, height: 84 }),
          btn_create: mainButton('踏上长灯道', { x: 280, y: 1382, width: 340, height: 92 }),
        },
      ),
    },
  ),
});
export default ui;
export class CrtRole3UI extends layoutClass<typeof ui>('uilayer/createrole/CrtRole3.scene') {}
