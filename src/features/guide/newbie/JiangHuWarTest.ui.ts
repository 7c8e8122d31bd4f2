/*
 * Lays out the practice siege as a fixed popup, with the city and its hidden overlays above, the
 * notes in the middle and two buttons below, and derives from it the typed base that the view
 * builds on.
 */
import { image, layout, layoutClass, panel } from '../../../engine';
import {
  body,
  hint,
  innerPanel,
  mainButton,
  name,
  plaque,
  popupFrame,
  secondButton,
  signButton,
} from '../../../ui/widgets/look';

/**
 * Sizes both the scene and its frame, but the children keep fixed positions: the tip's x of 380 is
 * half of 760 and wouldn't follow a change.
 */
const WIDTH = 760;

/**
 * The view looks up btn_city, btn_atk, btn_ok, img_tip and img_flag by these keys. Flag and tip
 * start hidden until a touch shows them. The tip is anchored at its middle, so it grows evenly to
 * both sides, from x 380 out to 140 and 620.
 */
const ui = layout('uilayer/jianghu/war/JiangHuWarTest.scene', WIDTH, 1020, {
  root: popupFrame(
    '攻城演练',
    { width: WIDTH, height: 1020 },
    {
      _view: image('res/scene/siege_700x460.jpg', { x: 30, y: 110, width: 700, height: 460 }),
      btn_city: signButton('res/jianghu/city/town_2.png', { x: 210, y: 214, width: 340, height: 255 }),
      _city: name('栖灯镇', {
        on: 'night',
        x: 250,
        y: 458,
        width: 260,
        align: 'center',
        stroke: 5,
        strokeColor: '#1f323b',
      }),
      img_flag: image('res/faction/bp_flag01.png', { x: 490, y: 250, width: 90, height: 128, visible: false }),
      img_tip: plaque(
        { x: 380, y: 210, width: 480, height: 130, anchorX: 0.5, anchorY: 0.5, visible: false },
        {
          _tip: name('城里有两队守军', { on: 'night', y: 24, width: 480, align: 'center' }),
          _more: body('先点“攻打”，再看旗子换不换', { on: 'night', y: 72, width: 480, align: 'center' }),
        },
      ),
      _notes: innerPanel({ x: 30, y: 590, width: 700, height: 230 }),
      pl_item: panel(
        { x: 56, y: 612, width: 648, height: 186, vertical: true },
        {
          _one: body('一　点城，看是谁守着。', { y: 6, fontSize: 26 }),
          _two: body('二　攻打，侠客们排着队上。', { y: 56, fontSize: 26 }),
          _three: body('三　守军打完，城头换上你的旗。', { y: 106, fontSize: 26 }),
          _rest: hint('输了不丢人，汤在城外热着。', { y: 154 }),
        },
      ),
      btn_atk: secondButton('攻打', { x: 70, y: 862 }),
      btn_ok: mainButton('领演练礼', { x: 410, y: 862 }),
    },
  ),
});
export default ui;
export class JiangHuWarTestUI extends layoutClass<typeof ui>('uilayer/jianghu/war/JiangHuWarTest.scene') {}
