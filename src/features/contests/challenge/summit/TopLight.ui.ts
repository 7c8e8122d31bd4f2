import { box, hbox, image, inner, layout, layoutClass, sprite } from '../../../../engine';
import { spare } from '../../../../framework/places/spare.ui';
import {
  body,
  hint,
  name,
  namedSign,
  plaque,
  progressBar,
  quietButton,
  redDot,
  secondButton,
} from '../../../../ui/widgets/look';
import { sceneFrame } from '../../../../ui/widgets/sceneFrame.ui';
import type { TopLightPLUnit } from './TopLightPLUnit';

const CENTRED = { on: 'night', width: 250, align: 'center', overflow: 'shrink' } as const;

const opponent = layout('uilayer/toplight/TopLightPLUnit.scene', 250, 460, {
  _shadow: image('res/common/element/touying.png', { x: 35, y: 288, width: 180, height: 44 }),
  spr_model: sprite({ x: 125, y: 312 }),
  box_stars: hbox({ y: 338, height: 40, space: 5 }),
  _plate: plaque(
    { y: 380, width: 250, height: 84 },
    {
      lb_name: name('', { ...CENTRED, y: 4, fontSize: 26 }),
      lb_power: body('', { ...CENTRED, y: 38, fontSize: 26, color: '#f0ddac' }),
    },
  ),
  box_fight: box({ width: 250, height: 460, mouseEnabled: true }),
});
export class TopLightPLUnitUI extends layoutClass<typeof opponent>('uilayer/toplight/TopLightPLUnit.scene') {}

const chest = layout('uilayer/toplight/TopLightBoxUnit.scene', 110, 106, {
  img_box: image('', { x: 10, width: 90, height: 84 }),
  spr_eff: sprite({ x: 55, y: 42 }),
  lb_star: name('', {
    on: 'night',
    y: 72,
    width: 110,
    align: 'center',
    fontSize: 26,
    stroke: 4,
    strokeColor: '#1f323b',
  }),
  box_click: box({ width: 110, height: 106, mouseEnabled: true }),
});
export class TopLightBoxUnitUI extends layoutClass<typeof chest>('uilayer/toplight/TopLightBoxUnit.scene') {}

const at = (x: number, y: number) => inner<TopLightPLUnit>(opponent, { x, y });

const ui = layout('uilayer/toplight/TopLight.scene', 900, 1600, {
  // The title is a picture; the blanks keep its room between the ornaments.
  root: sceneFrame(
    '　　　　',
    'res/map/toplight_snow.jpg',
    {
      img_title: image('res/toplight/jzqlf_tzzmr.png', { x: 450, y: 54, height: 64, anchorX: 0.5, anchorY: 0.5 }),
      _stage: plaque(
        { x: 330, y: 140, width: 240, height: 64 },
        { lb_stage: name('', { on: 'night', width: 240, height: 64, align: 'center', valign: 'middle' }) },
      ),
      btn_tq: namedSign('res/common/funcicon/tequan.png', '特权', 92, { x: 780, y: 140 }),
      lb_tq: hint('', {
        on: 'night',
        x: 700,
        y: 266,
        width: 188,
        align: 'right',
        stroke: 4,
        strokeColor: '#1f323b',
      }),
      spr_opponents: sprite({}, { unit2: at(420, 472), unit0: at(250, 900), unit1: at(600, 900) }),
      img_passed: image(
        'res/common/artword/vq_yz_ytg.png',
        { x: 400, y: 640, width: 280, height: 196 },
        { _passed: name('此番登顶，灯火皆在脚下', { x: -60, y: 224, width: 400, align: 'center', fontSize: 28 }) },
      ),
      // Keeps to the lower edge.
      spt_sp: sprite(spare({ sinks: 1 }), {
        _starBar: progressBar({ x: 164, y: 1300, width: 540, height: 24, rotation: -90 }, 'yellow'),
        spr_boxes: sprite({ x: 36, y: 1194 }),
        _stars: plaque(
          { x: 28, y: 1316, width: 160, height: 56 },
          {
            _star: image('res/common/element/bg_xing01.png', { x: 20, y: 8, width: 40, height: 40 }),
            lb_star: name('', { on: 'night', x: 68, width: 76, height: 56, valign: 'middle', color: '#f0ddac' }),
          },
        ),
        _lower: plaque({ y: 1426, width: 900, height: 174 }),
        btn_cz: quietButton('重置', { x: 48, y: 1472, width: 240 }),
        img_redReset: redDot(288, { y: 1466 }),
        btn_jczl: secondButton('加成总览', { x: 320, y: 1472, width: 260 }),
        btn_tgsc: secondButton('元宝商行', { x: 612, y: 1472, width: 240 }),
      }),
    },
    { help: false },
  ),
});
export default ui;
export class TopLightUI extends layoutClass<typeof ui>('uilayer/toplight/TopLight.scene') {}
