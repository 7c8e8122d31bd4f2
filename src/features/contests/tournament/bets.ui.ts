/*
 * Describes the betting popup and its rows: a pairing with two sides to bet on, and a bet already
 * placed. The row layouts are passed to the lists as cells, so they have to be declared above the
 * popup. The views work with the exported classes made from these layouts.
 */
import { htmlLabel, image, layout, layoutClass, list, sprite } from '../../../engine';
import { body, hint, listRow, name, popupFrame, secondButton } from '../../../ui/widgets/look';

/** Both bars together. */
export const SPLIT = 425;

/**
 * The button and lb_mine share the strip at the foot (y 176 and 192), so they cannot both be seen
 * properly at once.
 */
const side = layout('uilayer/theone/TheOneBetSide.scene', 372, 250, {
  sp_head: sprite(),
  lb_name: name('', { x: 126, y: 8, width: 240, overflow: 'shrink' }),
  lb_score: body('', { x: 126, y: 48, width: 240, fontSize: 26 }),
  lb_odds: name('', { x: 126, y: 82, width: 240, fontSize: 26, color: '#964a14' }),
  btn_bet: secondButton('押他', { x: 100, y: 176, width: 170, small: true }),
  lb_mine: htmlLabel('', { y: 192, width: 372, align: 'center', fontSize: 26, color: '#0b8940' }),
});
export class TheOneBetSideUI extends layoutClass<typeof side>('uilayer/theone/TheOneBetSide.scene') {}

/**
 * The bars run from x 193 to 618, which makes the 425 of SPLIT: 212 on the left, a gap of 1, 212
 * on the right. Whoever moves an outer end has to change SPLIT too. A side of 372 placed at 24
 * ends at 396, short of the second at 424.
 */
const pairing = layout('uilayer/theone/TheOneCaiItem.scene', 812, 282, {
  _row: listRow({ width: 812, height: 272 }),
  sp_left: sprite({ x: 24, y: 16 }),
  sp_right: sprite({ x: 424, y: 16 }),
  lb_leftNum: body('', { x: 60, y: 150, width: 120, align: 'right', fontSize: 26 }),
  img_leftBar: image('res/common/element/vq_progress_red.png', { x: 193, y: 156, width: 212, height: 16 }),
  img_rightBar: image('res/common/element/vq_progress_jade.png', { x: 406, y: 156, width: 212, height: 16 }),
  lb_rightNum: body('', { x: 632, y: 150, width: 120, fontSize: 26 }),
});
export class TheOneCaiItemUI extends layoutClass<typeof pairing>('uilayer/theone/TheOneCaiItem.scene') {}

/**
 * lb_state and img_result take the same spot, both centred on x 705, and both start empty.
 */
const bet = layout('uilayer/theone/TheOneCaiItem2.scene', 812, 130, {
  _row: listRow({ width: 812, height: 122 }),
  lb_stage: body('', { x: 26, y: 20, fontSize: 26 }),
  lb_name: name('', { x: 26, y: 60, width: 240, overflow: 'shrink' }),
  lb_stake: htmlLabel('', { x: 280, y: 24, width: 330, fontSize: 26, color: '#2b3538' }),
  lb_obtain: htmlLabel('', { x: 280, y: 68, width: 330, fontSize: 26, color: '#0b8940' }),
  lb_state: hint('', { x: 620, width: 170, height: 122, align: 'center', valign: 'middle', fontSize: 26 }),
  img_result: image('', { x: 640, y: 14, width: 130, height: 94 }),
});
export class TheOneCaiItem2UI extends layoutClass<typeof bet>('uilayer/theone/TheOneCaiItem2.scene') {}

/**
 * Both lists lie on the same place, so whoever shows one has to hide the other. They end at y
 * 1320, just above the tip at 1336.
 */
const PLACE = { x: 14, y: 270, width: 812, height: 1050, elastic: true } as const;

const bets = layout('uilayer/theone/TheOneCai.scene', 840, 1400, {
  root: popupFrame(
    '竞猜',
    { width: 840, height: 1400 },
    {
      sp_tabs: sprite(),
      lb_money: htmlLabel('', { x: 430, y: 116, width: 376, align: 'right', fontSize: 26, color: '#2b3538' }),
      lb_time: htmlLabel('', { x: 40, y: 196, width: 800, align: 'center', fontSize: 28, color: '#2b3538' }),
      lst_pairs: list({ ...PLACE, cell: pairing }),
      lst_mine: list({ ...PLACE, cell: bet }),
      lb_empty: hint('', { y: 720, width: 840, align: 'center', fontSize: 26 }),
      _tip: hint('押朋友的，输赢都别说', { y: 1336, width: 840, align: 'center' }),
    },
  ),
});
export class TheOneCaiUI extends layoutClass<typeof bets>('uilayer/theone/TheOneCai.scene') {}
