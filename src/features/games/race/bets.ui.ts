/*
 * Lays out the windows around betting: the list of runners, the choice of an amount and the
 * result, with the rows for both lists. Row sizes are kept in constants that the row and its list
 * share, so the two can't drift apart in width. Nodes whose names begin with an underscore are
 * fixed captions and grounds; the classes that fill these scenes set only the others.
 */
import { image, layout, layoutClass, list } from '../../../engine';
import {
  body,
  divider,
  hint,
  innerPanel,
  itemCell,
  levelPill,
  listRow,
  mainButton,
  name,
  popupFrame,
  quietButton,
  secondButton,
} from '../../../ui/widgets/look';

/**
 * The ground is only 178 high, which leaves a gap of 8 between one row and the next.
 */
const BET = { width: 756, height: 186 } as const;

/**
 * The caption of btn_support is just a start value: refreshData replaces it, and the skin,
 * according to the bets already placed. Names and texts shrink or wrap within their widths, so a
 * long one doesn't run into the cost on the right, which begins at 560.
 */
const bet = layout('uilayer/flyrace/FlySupportItem.scene', BET.width, BET.height, {
  _ground: listRow({ width: BET.width, height: 178 }),
  img_head: image('', { x: 18, y: 28, width: 120, height: 120 }),
  lbl_name: name('', { x: 154, y: 18, width: 150, fontSize: 30, overflow: 'shrink' }),
  lb_epithet: hint('', { x: 308, y: 26, width: 210, overflow: 'shrink' }),
  lb_text: hint('', { x: 154, y: 60, width: 372, height: 50, wordWrap: true, overflow: 'shrink' }),
  _odds: hint('赔率', { x: 154, y: 126 }),
  lbl_odds: name('', { x: 206, y: 119, width: 90, color: '#964a14' }),
  _support: hint('支持', { x: 316, y: 126 }),
  lbl_support: name('', { x: 368, y: 119, width: 110 }),
  img_cost: image('', { x: 560, y: 20, width: 54, height: 54 }),
  _own: hint('已押', { x: 622, y: 34 }),
  lbl_cost: name('', { x: 674, y: 28, width: 70 }),
  btn_support: secondButton('下注', { x: 566, y: 92, small: true }),
});
/**
 * The node names come from the type of the layout, so renaming a node there shows up as a type
 * error wherever the old name is used. The path is a plain string and gets no such check.
 */
export class FlySupportItemUI extends layoutClass<typeof bet>('uilayer/flyrace/FlySupportItem.scene') {}

/**
 * Four rows need 4 * 186 = 744, and 10 are added. The list thus ends at 152 + 754 = 906, just
 * above lb_own at 908. A higher row or a fifth one would need a taller window and a lower lb_own.
 */
const bets = layout('uilayer/flyrace/FlySupportSys.scene', 820, 960, {
  root: popupFrame(
    '给谁下注',
    { width: 820, height: 960 },
    {
      lb_note: body('', { y: 100, width: 820, align: 'center' }),
      list_item: list({ x: 32, y: 152, width: BET.width, height: 4 * BET.height + 10 }),
      lb_own: body('', { y: 908, width: 820, align: 'center' }),
    },
  ),
});
export class FlySupportSysUI extends layoutClass<typeof bets>('uilayer/flyrace/FlySupportSys.scene') {}

/**
 * Shared by the four buttons around the number; each adds only its own x.
 */
const STEP = { y: 336, width: 116, small: true } as const;

/**
 * The row of buttons is symmetric within 720: 40 to 278 on the left, the field from 286 to 434,
 * and 442 to 680 on the right. The number has the same box as the field behind it, so the two must
 * be moved and resized together.
 */
const amount = layout('uilayer/flyrace/FlySupportBuyPop.scene', 720, 580, {
  root: popupFrame(
    '下注',
    { height: 580 },
    {
      sp_item: itemCell({ x: 60, y: 120 }),
      lb_name: name('', { x: 220, y: 124, width: 440, fontSize: 32, overflow: 'shrink' }),
      lb_runner: body('', { x: 220, y: 172, width: 440 }),
      lb_limit: body('', { x: 220, y: 212 }),
      lb_limit_num: name('', { x: 350, y: 206, width: 200, fontSize: 28 }),
      _line: divider({ x: 80, y: 286 }),
      btn_min: quietButton('最少', { x: 40, ...STEP }),
      btn_reduce: quietButton('减', { x: 162, ...STEP }),
      _field: innerPanel({ x: 286, y: 336, width: 148, height: 66 }),
      ip_num: name('', { x: 286, y: 336, width: 148, height: 66, align: 'center', valign: 'middle', fontSize: 34 }),
      btn_add: quietButton('加', { x: 442, ...STEP }),
      btn_max: quietButton('最多', { x: 564, ...STEP }),
      btn_buy: mainButton('确定', { x: 220, y: 450 }),
    },
  ),
});
export class FlySupportBuyPopUI extends layoutClass<typeof amount>('uilayer/flyrace/FlySupportBuyPop.scene') {}

/**
 * As with the bets, the ground is 8 lower than the row, here 142 of 150.
 */
const PLACE = { width: 756, height: 150 } as const;

/**
 * The badge covers the whole ground and is declared right after it, before the texts. It starts
 * hidden because it has no skin until a row is filled, and then it is shown only for ranks that
 * have one.
 */
const place = layout('uilayer/flyrace/FlyRacingResultItem.scene', PLACE.width, PLACE.height, {
  _ground: listRow({ width: PLACE.width, height: 142 }),
  img_rank: image('', { width: PLACE.width, height: 142, sliceGrid: '16,16,16,16', visible: false }),
  lbl_rank: name('', { x: 16, width: 66, height: 142, align: 'center', valign: 'middle', fontSize: 32 }),
  img_head: image('', { x: 96, y: 18, width: 106, height: 106 }),
  lbl_name: name('', { x: 218, y: 16, width: 180, fontSize: 30, overflow: 'shrink' }),
  lb_word: hint('', { x: 218, y: 62, width: 320, height: 60, wordWrap: true, overflow: 'shrink' }),
  img_yetbet: levelPill({ x: 410, y: 18 }),
  _time: hint('用时', { x: 552, y: 30 }),
  lbl_time: name('', { x: 610, y: 23, width: 60 }),
  _seconds: hint('秒', { x: 654, y: 30 }),
  _odds: hint('赔率', { x: 552, y: 86 }),
  lbl_odds: name('', { x: 610, y: 79, width: 120, color: '#964a14' }),
});
export class FlyRacingResultItemUI extends layoutClass<typeof place>('uilayer/flyrace/FlyRacingResultItem.scene') {}

/**
 * Four rows of 150 and 10 more make 610, so the list ends at 778 and leaves 30 to the lower edge.
 * The x of 32 centres its 756 within 820.
 */
const result = layout('uilayer/flyrace/FlyRacingResultSys.scene', 820, 808, {
  root: popupFrame(
    '飞檐榜',
    { width: 820, height: 808 },
    {
      lb_own: name('', { y: 104, width: 820, align: 'center', fontSize: 28 }),
      list_item: list({ x: 32, y: 168, width: PLACE.width, height: 610 }),
    },
  ),
});
export class FlyRacingResultSysUI extends layoutClass<typeof result>('uilayer/flyrace/FlyRacingResultSys.scene') {}
