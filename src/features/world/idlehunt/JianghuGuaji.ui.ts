/*
 * Lays out the idle-hunt window and the two kinds of row inside it. The option row serves as the
 * cell of list_item, and the counter row is set in twice, for tokens and for yuanbao. Each layout
 * also yields a typed class, which the window's code extends or takes as a parameter type.
 */
import { box, htmlLabel, inner, label, layout, layoutClass, list } from '../../../engine';
import {
  body,
  divider,
  helpButton,
  innerPanel,
  mainButton,
  name,
  popupFrame,
  stepButton,
  tickBox,
} from '../../../ui/widgets/look';

const WIDTH = 760;
const HEIGHT = 1140;
/**
 * The row is 66 high and its ground 60, which leaves a strip of 6 besides the list's own spacing.
 * Four rows with three gaps of 4 take 276 of the list's 288.
 */
const ROW = { width: 660, height: 66 } as const;
/**
 * The buttons' x values rest on this width: 232 + 84 = 316, and the next one starts at 322, 6
 * further on.
 */
const STEP = { width: 84, labelSize: 26 } as const;
/** Half the room between two counters. */
const REACH = 8;
const CENTRE = { width: WIDTH, align: 'center' } as const;

/**
 * The tick box takes no mouse input, so the click belongs to the whole row, where GuajiItem
 * listens.
 */
const option = layout('uilayer/jianghu/guaji/GuajiItem.scene', ROW.width, ROW.height, {
  _ground: innerPanel({ ...ROW, height: 60 }),
  lb_name: body('', { x: 24, width: 540, height: 60, valign: 'middle', fontSize: 26 }),
  btn_sel: tickBox({ x: 596, y: 10, mouseEnabled: false }),
});
export class GuajiItemUI extends layoutClass<typeof option>('uilayer/jianghu/guaji/GuajiItem.scene') {}

/** A number between the buttons that change it. */
const counter = layout('uilayer/jianghu/guaji/GuajiCounter.scene', ROW.width, ROW.height, {
  lb_caption: body('', { width: 230, height: 66, valign: 'middle', fontSize: 26, wordWrap: true }),
  btn_less10: stepButton('-10', { x: 232, ...STEP }, REACH),
  btn_less: stepButton('-1', { x: 322, ...STEP }, REACH),
  _field: innerPanel({ x: 412, width: 72, height: 66 }),
  lb_value: label('0', {
    x: 412,
    width: 72,
    height: 66,
    align: 'center',
    valign: 'middle',
    fontSize: 28,
    color: '#1b2326',
  }),
  btn_more: stepButton('+1', { x: 490, ...STEP }, REACH),
  btn_more10: stepButton('+10', { x: 580, ...STEP }, REACH),
});
export class GuajiCounterUI extends layoutClass<typeof counter>('uilayer/jianghu/guaji/GuajiCounter.scene') {}

/**
 * The counters lie 832 - (750 + 66) = 16 apart, which is twice REACH. Moving one of them means
 * adjusting REACH too.
 */
const ui = layout('uilayer/jianghu/guaji/JianghuGuaji.scene', WIDTH, HEIGHT, {
  root: popupFrame(
    '江湖历练',
    { width: WIDTH, height: HEIGHT },
    {
      img_sm: helpButton({ x: 24, y: 60 }),
      _words: body('人在家里喝茶，枪在城头自己挑担子。', { ...CENTRE, y: 112, fontSize: 26 }),
      _gift: name('特权谢礼', { ...CENTRE, y: 166 }),
      sp_good: box({ x: WIDTH / 2, y: 282 }),
      lbl_time: htmlLabel('', { ...CENTRE, y: 360, fontSize: 28, color: '#2b3538' }),
      _line: divider({ x: 100, y: 404 }),
      list_item: list({ x: 50, y: 440, width: ROW.width, height: 288, cell: option, spaceY: 4 }),
      row_token: inner<GuajiCounterUI>(counter, { x: 50, y: 750 }),
      row_yb: inner<GuajiCounterUI>(counter, { x: 50, y: 832 }),
      _line2: divider({ x: 100, y: 916 }),
      btn_guaji: mainButton('', { x: (WIDTH - 320) / 2, y: 974, width: 320 }),
    },
  ),
});
export default ui;
export class JianghuGuajiUI extends layoutClass<typeof ui>('uilayer/jianghu/guaji/JianghuGuaji.scene') {}
