/*
 * Describes the smaller windows around divine weapons and the rows of their lists: total
 * attributes, choice of a weapon, refining preview, weapon details and the announcement of a step
 * up. A row layout is a constant used by the list that repeats it, so it has to stand above that
 * list's window. The classes between the layouts give the code typed access to the named children.
 */
import { box, htmlLabel, image, inner, layout, layoutClass, list, sprite } from '../../../engine';
import { goodsItem1 } from '../../../ui/widgets/GoodsItem.ui';
import {
  body,
  divider,
  hint,
  innerPanel,
  listRow,
  name,
  popupFrame,
  quietButton,
  title,
} from '../../../ui/widgets/look';
import { flameRow, starRow, traitRow } from './pages/parts.ui';

/**
 * The text keeps 34 from both sides of the panel: 70 - 36 on the left, and 684 - 650 on the right.
 * Its height is fixed at 370 within the panel's 420.
 */
const attr = layout('uilayer/shenbing/ShenBingAttrTip.scene', 720, 560, {
  root: popupFrame(
    '神兵总属性',
    { height: 560 },
    {
      _ground: innerPanel({ x: 36, y: 100, width: 648, height: 420 }),
      lb_attr: htmlLabel('', { x: 70, y: 126, width: 580, height: 370, fontSize: 27, wordWrap: true, leading: 18 }),
    },
  ),
});
export class ShenBingAttrTipUI extends layoutClass<typeof attr>('uilayer/shenbing/ShenBingAttrTip.scene') {}

/**
 * The cell is 160 high and its ground 152, which leaves a gap of 8 between rows. The name may grow
 * to x 446 and shrinks beyond that, so it never reaches the button at 452.
 */
const wear = layout('uilayer/shenbing/ShenBingWearItem.scene', 640, 160, {
  _ground: listRow({ width: 640, height: 152 }),
  item: inner(goodsItem1, { x: 20, y: 10 }),
  lb_name: name('', { x: 176, y: 20, width: 270, fontSize: 30, overflow: 'shrink' }),
  lb_type: body('', { x: 176, y: 66, fontSize: 26 }),
  lb_xiake: hint('', { x: 176, y: 104 }),
  btn_ok: quietButton('', { small: true, x: 452, y: 44 }),
});
export class ShenBingWearItemUI extends layoutClass<typeof wear>('uilayer/shenbing/ShenBingWearItem.scene') {}

/**
 * At 160 a row, the height of 960 shows six weapons at once; more are reached by scrolling.
 */
const wearList = layout('uilayer/shenbing/ShenBingWear.scene', 720, 1100, {
  root: popupFrame(
    '佩带神兵',
    { height: 1100 },
    { list_item: list({ x: 40, y: 100, width: 640, height: 960, cell: wear, elastic: true }) },
  ),
});
export class ShenBingWearUI extends layoutClass<typeof wearList>('uilayer/shenbing/ShenBingWear.scene') {}

/**
 * The width is fixed at 600, so a long attribute first wraps and then shrinks to stay within its
 * row of 66.
 */
const refined = layout('uilayer/shenbing/ShenBingXiLianTipItem.scene', 648, 74, {
  _ground: listRow({ width: 648, height: 68 }),
  lb_name: htmlLabel('', {
    x: 24,
    width: 600,
    height: 66,
    valign: 'middle',
    fontSize: 26,
    wordWrap: true,
    overflow: 'shrink',
  }),
});
export class ShenBingXiLianTipItemUI extends layoutClass<typeof refined>(
  'uilayer/shenbing/ShenBingXiLianTipItem.scene',
) {}

/**
 * Nine rows of 74 take 666 of the 720, so a longer list shows part of the tenth and can be seen to
 * go on.
 */
const preview = layout('uilayer/shenbing/ShenBingXiLianTip.scene', 720, 900, {
  root: popupFrame(
    '洗炼预览',
    { height: 900 },
    {
      _hint: hint('可能洗出的上等属性', { y: 96, width: 720, align: 'center' }),
      lst_item: list({ x: 36, y: 140, width: 648, height: 720, elastic: true, cell: refined }),
    },
  ),
});
export class ShenBingXiLianTipUI extends layoutClass<typeof preview>('uilayer/shenbing/ShenBingXiLianTip.scene') {}

/**
 * Two of these rows, 2 * 86 = 172, fit the 176 that the details window gives its list of sources.
 */
const source = layout('uilayer/shenbing/ShenBingTuJing.scene', 632, 86, {
  _ground: listRow({ width: 632, height: 80 }),
  lb_msg: body('', { x: 26, height: 78, valign: 'middle', fontSize: 26 }),
  btn_ok: quietButton('前往', { small: true, x: 474, y: 9, width: 138, height: 60 }),
});
export class ShenBingTuJingUI extends layoutClass<typeof source>('uilayer/shenbing/ShenBingTuJing.scene') {}

/**
 * The text starts at 38 whether or not the star is visible, so the names in the list stay in line.
 */
const slot = layout('uilayer/shenbing/ShenBingTipXiLian.scene', 632, 42, {
  img_one: image('res/common/element/vq_pinzhistar_01.png', { y: 6, width: 28, height: 28 }),
  lb_name: htmlLabel('', { x: 38, width: 590, height: 40, valign: 'middle', fontSize: 26, overflow: 'shrink' }),
});
export class ShenBingTipXiLianUI extends layoutClass<typeof slot>('uilayer/shenbing/ShenBingTipXiLian.scene') {}

/**
 * The sections are stacked by fixed numbers: traits end at 394 + 280 = 674 above the divider at
 * 684, and five refined slots of 42 end at 760 + 210 = 970 above box_from at 980. A taller section
 * means moving those below it. box_from holds only the heading, so the list of sources has to be
 * hidden along with it.
 */
const tip = layout('uilayer/shenbing/ShenBingTip.scene', 720, 1240, {
  root: popupFrame(
    '神兵',
    { height: 1240 },
    {
      img_pz: image('', { x: 44, y: 100, width: 632, height: 176, sliceGrid: '36,36,36,36' }),
      item: inner(goodsItem1, { x: 74, y: 122 }),
      lb_name: name('', { x: 236, y: 134, fontSize: 36 }),
      lb_type: body('', { x: 236, y: 194, fontSize: 26 }),
      lb_attr: htmlLabel('', { x: 44, y: 296, width: 632, align: 'center', fontSize: 26, wordWrap: true }),
      _traits: name('器性', { x: 48, y: 350, fontSize: 28 }),
      pl_texing: list({ x: 0, y: 394, width: 700, height: 280, cell: traitRow, elastic: true }),
      _line: divider({ x: 80, y: 684 }),
      _refined: name('洗炼', { x: 48, y: 712, fontSize: 28 }),
      pl_xilian: list({ x: 48, y: 760, width: 632, height: 210, cell: slot }),
      box_from: box({ y: 980 }, { _from: name('哪里能寻到', { x: 48, fontSize: 28 }) }),
      list_item: list({ x: 44, y: 1026, width: 632, height: 176, elastic: true, cell: source }),
    },
  ),
});
export class ShenBingTipUI extends layoutClass<typeof tip>('uilayer/shenbing/ShenBingTip.scene') {}

/**
 * btn_box reaches 600 beyond the window on each side, from -600 to 900 + 600 = 1500 across, so a
 * tap outside the 900 by 1600 area is caught too. The weapon stays outside img_bg, which lets
 * ShenBingUpTip fade in the texts with a single alpha while the weapon has its own entrance. Stars
 * and flames share one spot, as a step concerns one or the other.
 */
const up = layout('uilayer/shenbing/ShenBingTuPoTip.scene', 900, 1600, {
  _night: image('res/common/element/vq_nightbg.png', { fitAs: 'night', x: -120, y: -214, width: 1140, height: 2027 }),
  btn_box: box({ x: -600, y: -600, width: 2100, height: 2800, mouseEnabled: true }),
  root: box(
    { width: 900, height: 1600 },
    {
      sp_bg: sprite({ x: 450, y: 620 }),
      sp_icon: sprite({ x: 450, y: 620 }),
      sp_title: sprite({ x: 450, y: 300 }),
      lb_title: title('', { on: 'night', y: 268, width: 900, align: 'center', fontSize: 60, color: '#f0ddac' }),
      img_bg: box(
        {},
        {
          sp_star: starRow({ x: 330, y: 936 }),
          sp_rongzhu: flameRow({ x: 330, y: 936 }),
          lb_now: name('', { y: 1000, width: 900, align: 'center', fontSize: 40 }),
          lb_attr: htmlLabel('', {
            x: 90,
            y: 1070,
            width: 720,
            align: 'center',
            fontSize: 28,
            wordWrap: true,
            color: '#e9e7dd',
          }),
          lb_msg: htmlLabel('', {
            x: 90,
            y: 1130,
            width: 720,
            align: 'center',
            fontSize: 32,
            wordWrap: true,
            color: '#8fd29b',
          }),
          lb_close: hint('点击任意处继续', { on: 'night', y: 1246, width: 900, align: 'center', fontSize: 28 }),
        },
      ),
    },
  ),
});
export class ShenBingTuPoTipUI extends layoutClass<typeof up>('uilayer/shenbing/ShenBingTuPoTip.scene') {}
