/*
 * Lays out the default role creation screen: the inn with a plaque, the hero, and a paper that
 * asks for the name. CrtRoleNew fills the hero's picture, which has no source here, and wires the
 * buttons by their names.
 */
import { box, image, layout, layoutClass } from '../engine';
import { spare } from '../framework/places/spare.ui';
import { body, inputField, mainButton, paper, plaque, quietButton, tabButton, title } from '../ui/widgets/look';
import { largePicture } from './largePicture.ui';

/**
 * The parts are centred on x 450. The two tabs, 174 wide each, run from 276 to 624 and meet there;
 * the name field and its button together run from 150 to 750.
 */
const ui = layout('uilayer/createrole/CrtRoleNew.scene', 900, 1600, {
  _ground: largePicture('res/room/inn_1140x2027.jpg'),
  root: box(
    { width: 900, height: 1600 },
    {
      _sign: plaque(
        // Between the inn's menu and its jars.
        { x: 318, y: 84, width: 264, height: 84 },
        { _title: title('初到长灯道', { on: 'night', width: 264, height: 84, align: 'center', valign: 'middle' }) },
      ),
      _low: box(
        { width: 900, height: 1600, mouseThrough: true, ...spare({ sinks: 0.9 }) },
        {
          img_role: image('', { x: 450, y: 1130, width: 560, height: 960, anchorX: 0.5, anchorY: 1 }),
          btn_man: tabButton('少侠', { x: 276, y: 1088, width: 174 }),
          btn_woman: tabButton('女侠', { x: 450, y: 1088, width: 174 }),
          _paper: paper({ x: 90, y: 1156, width: 720, height: 340 }),
          _ask: body('驿吏提笔：怎么称呼？', { y: 1196, width: 900, align: 'center' }),
          box_name: inputField('一到七个字', { x: 150, y: 1246, width: 430, height: 84 }),
          btn_name: quietButton('换一个', { x: 600, y: 1246, width: 150, height: 84 }),
          btn_create: mainButton('踏上长灯道', { x: 280, y: 1364, width: 340, height: 92 }),
        },
      ),
    },
  ),
});
export default ui;
export class CrtRoleNewUI extends layoutClass<typeof ui>('uilayer/createrole/CrtRoleNew.scene') {}
