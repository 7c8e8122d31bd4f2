/*
 * Lays out two popups about a city that share one body. `card()` supplies the common nodes, and
 * each layout spreads them into a frame of its own height and adds its own extras. `CityCard`
 * reaches the shared nodes by their keys, so a key renamed here has to be renamed there too.
 */
import { box, htmlLabel, image, layout, layoutClass, sprite } from '../../../../engine';
import { body, divider, innerPanel, mainButton, name, popupFrame } from '../../../../ui/widgets/look';

const WIDTH = 720;
const INFO_HEIGHT = 800;
const DECLARE_HEIGHT = 910;

/* @__NO_SIDE_EFFECTS__ */
function caption(text: string, y: number) {
  // Captions end at 320 + 120 = 440, which leaves a gap of 10 before the values at 450.
  return body(text, { x: 320, y, width: 120, height: 44, valign: 'middle' });
}

/* @__NO_SIDE_EFFECTS__ */
function value(y: number) {
  return name('', { x: 450, y, width: 230, height: 44, valign: 'middle', overflow: 'shrink' });
}

/* @__NO_SIDE_EFFECTS__ */
function card() {
  // Called once for each layout, so each gets its own set of nodes. The box for the goods sits at
  // the middle of the ground panel: 40 + 640 / 2 = 360 across and 540 + 212 / 2 = 646 down. Move
  // one and the other has to follow.
  return {
    img_city: image('', { x: 50, y: 140, width: 240, height: 180 }),
    lb_name: name('', { x: 320, y: 112, width: 360, height: 60, valign: 'middle', fontSize: 40 }),
    _army: caption('归属', 186),
    lb_army: value(186),
    _lv: caption('守军等级', 238),
    lb_lv: value(238),
    _num: caption('守军人数', 290),
    lb_num: value(290),
    lb_sight: body('', { x: 60, y: 360, width: 600, height: 76, align: 'center', valign: 'middle', wordWrap: true }),
    _line: divider({ x: 80, y: 446 }),
    _yield: name('每日产出', { x: 50, y: 486, width: 620, align: 'center' }),
    _ground: innerPanel({ x: 40, y: 540, width: 640, height: 212 }),
    sp_good: box({ x: WIDTH / 2, y: 646 }),
  };
}

/**
 * `box_newbieEff` has the same x and y as the value `lb_army`, so an effect put there plays at the
 * owner's name.
 */
const info = layout('uilayer/jianghu/JiangHuCityInfo.scene', WIDTH, INFO_HEIGHT, {
  root: popupFrame(
    '',
    { width: WIDTH, height: INFO_HEIGHT },
    {
      ...card(),
      img_title: image('', { x: 260, y: 10, width: 200, height: 50 }),
      box_newbieEff: sprite({ x: 450, y: 186 }),
    },
  ),
});
export class JiangHuCityInfoUI extends layoutClass<typeof info>('uilayer/jianghu/JiangHuCityInfo.scene') {}

/**
 * The ground panel ends at 752, and the extra height makes room for the row below it. `btn_ok` and
 * `lb_war` share that row, so only one of them may be visible at a time.
 */
const declare = layout('uilayer/jianghu/war/JiangHuWarHotTip.scene', WIDTH, DECLARE_HEIGHT, {
  root: popupFrame(
    '宣战',
    { width: WIDTH, height: DECLARE_HEIGHT },
    {
      ...card(),
      btn_ok: mainButton('宣战', { x: 220, y: 790 }),
      lb_war: htmlLabel('', {
        x: 30,
        y: 800,
        width: 660,
        align: 'center',
        fontSize: 30,
        color: '#1b2326',
        visible: false,
      }),
    },
  ),
});
export class JiangHuWarHotTipUI extends layoutClass<typeof declare>('uilayer/jianghu/war/JiangHuWarHotTip.scene') {}

/** What both cards show. */
export type CityCardUI = JiangHuCityInfoUI | JiangHuWarHotTipUI;
