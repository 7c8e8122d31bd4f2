/*
 * Lays out the main scene of the fishing event and the two small units that go with it: a
 * touchable cell for one kind of catch and a row for a top place. Each class takes its typed
 * children from the constant above it, so a name such as `box_click` or `lb_rank` must stay the
 * same here and in the code that extends the class. The rank list uses the row layout as its cell,
 * so that constant has to be declared before the scene. Labels start empty and are filled at run
 * time.
 */
import { box, button, htmlLabel, inner, layout, layoutClass, list, sprite } from '../../../engine';
import { goodsItem1 } from '../../../ui/widgets/GoodsItem.ui';
import { hint, inputField, name, plaque, quietButton, redDot, secondButton, tabButton } from '../../../ui/widgets/look';
import { low } from '../../../ui/widgets/low.ui';
import { sceneFrame } from '../../../ui/widgets/sceneFrame.ui';

const basket = layout('uilayer/fish/FishBoxUnit.scene', 150, 150, {
  item: inner(goodsItem1, { x: 5 }),
  box_click: box({ width: 140, height: 140, mouseEnabled: true }),
});
export class FishBoxUnitUI extends layoutClass<typeof basket>('uilayer/fish/FishBoxUnit.scene') {}

/**
 * `lb_name` and `lb_xwyd` share x 54 because they take turns: FishUnit empties the name when it
 * shows the hint.
 */
const place = layout('uilayer/fish/FishUnit.scene', 360, 60, {
  lb_rank: name('', { on: 'night', x: 4, width: 40, height: 58, align: 'center', valign: 'middle', fontSize: 26 }),
  lb_name: name('', { on: 'night', x: 54, width: 160, height: 58, valign: 'middle', fontSize: 26, overflow: 'shrink' }),
  lb_score: name('', {
    on: 'night',
    x: 220,
    width: 130,
    height: 58,
    align: 'right',
    valign: 'middle',
    fontSize: 26,
    color: '#f0ddac',
  }),
  lb_xwyd: hint('虚位以待', { on: 'night', x: 54, height: 58, valign: 'middle' }),
});
export class FishUnitUI extends layoutClass<typeof place>('uilayer/fish/FishUnit.scene') {}

/**
 * Spread into both html labels. The order counts in `lb_shougan`, where `width: 320` comes after
 * the spread and so replaces the 400 to fit a narrower plaque.
 */
const TIME = { width: 400, height: 54, align: 'center', valign: 'middle', color: '#fff6e2' } as const;

/**
 * On a width of 900 a plaque is centred when x plus half its width is 450: 250 + 200 for `_time`,
 * 290 + 160 for `_shougan`. The rank list holds three rows without scrolling: 3 × 60 and two gaps
 * of 2 make 184 of its 186.
 */
const ui = layout('uilayer/fish/Fish.scene', 900, 1600, {
  root: sceneFrame('垂钓', 'res/fish/bg.jpg', {
    _time: plaque({ x: 250, y: 122, width: 400, height: 54 }, { lb_time: htmlLabel('', { fontSize: 26, ...TIME }) }),
    // Beside the house on the far shore.
    _shougan: plaque(
      { x: 290, y: 630, width: 320, height: 54 },
      { lb_shougan: htmlLabel('', { fontSize: 28, ...TIME, width: 320 }) },
    ),
    spr_eff: sprite({ x: 450, y: 880 }),
    _ranks: plaque(
      { x: 20, y: 190, width: 388, height: 280 },
      {
        btn_player: tabButton('个人', { x: 14, y: 10, width: 116, height: 58 }),
        btn_country: tabButton('帮会', { x: 136, y: 10, width: 116, height: 58 }),
        btn_more: quietButton('全部', { small: true, x: 266, y: 14, width: 108, height: 48, labelSize: 26 }),
        lst_rank: list({ x: 14, y: 82, width: 360, height: 186, cell: place, spaceY: 2 }),
      },
    ),
    btn_qwqy: secondButton('前往抢鱼', { small: true, x: 690, y: 200 }),
    btn_log: quietButton('掠夺日志', { small: true, x: 690, y: 286 }),
    red_log: redDot(858, { y: 282 }),
    rootdm: sprite({ y: 440 }),
    _low: low({
      spr_yk: sprite({ x: 450, y: 1260 }),
      btn_sy: secondButton('全部收取', { x: 310, y: 1372 }),
      inp_chat: inputField('说点什么', { on: 'night', x: 30, y: 1496, width: 560, height: 72 }),
      btn_send: secondButton('发送', { small: true, x: 606, y: 1499 }),
      btn_dm: button('res/common/element/vq_danmu_01.png', { x: 790, y: 1496, width: 72, height: 72 }),
    }),
  }),
});
export default ui;
export class FishUI extends layoutClass<typeof ui>('uilayer/fish/Fish.scene') {}
