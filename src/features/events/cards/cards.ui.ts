/*
 * Declares the scenes for the card board, its rewards, the choice of the great prize and the cards
 * of one draw, and makes a class of each layout for code to fill. The page holds frames and
 * plaques, plus bare sprites at the places where cards, row rewards, column rewards and draw
 * buttons are added at run time. The choice of the great prize is a popup with a list, and that
 * list takes the `choice` layout as its cell, so a change to the cell also changes how the list
 * fits.
 */
import { box, image, label, layout, layoutClass, list, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import {
  body,
  innerPanel,
  itemCell,
  listRow,
  mainButton,
  name,
  plaque,
  popupFrame,
  redDot,
  secondButton,
} from '../../../ui/widgets/look';

const FOLDER = 'uilayer/act2303/act230316';
/**
 * The side of a square card. Icon and click area take it whole, and the glow sits at half of it,
 * 84. The number's box runs from x 8 for 146, so its right edge stays 14 short of the card's.
 */
const CARD = 168;
/**
 * Shared by the number on a board card and on a drawn card, so that both keep one look.
 */
const COUNT = { fontSize: 30, bold: true, color: '#fbf6ea', stroke: 5, strokeColor: '#1b2326' } as const;

const card = layout(`${FOLDER}/Act230316CardItem.scene`, CARD, CARD, {
  img_icon: image('', { width: CARD, height: CARD }),
  sp_glow: sprite({ x: CARD / 2, y: CARD / 2 }),
  lb_num: label('', { ...COUNT, x: 8, y: CARD - 46, width: CARD - 22, align: 'right' }),
  img_red: redDot(CARD, { y: 4 }),
  btn_click: box({ width: CARD, height: CARD, mouseEnabled: true }),
});
/**
 * The path repeats the one given to `layout`, so a renamed scene has to change in both places.
 */
export class HerbCardUI extends layoutClass<typeof card>(`${FOLDER}/Act230316CardItem.scene`) {}

const reward = layout(`${FOLDER}/Act230316CardAward.scene`, 132, 132, {
  sp_cell: box({ width: 132, height: 132 }, { box_cell: itemCell() }),
  btn_click: box({ width: 132, height: 132, mouseEnabled: true }),
  img_red: redDot(132),
});
export class SetRewardUI extends layoutClass<typeof reward>(`${FOLDER}/Act230316CardAward.scene`) {}

/** The board, what its rows bring at their ends, what its columns bring below them, and the great prize in the corner. */
const page = layout(`${FOLDER}/Act230316Card.scene`, 900, 1600, {
  img_stage: image('', { x: 30, y: 426, width: 840, height: 944, ...spare({ grows: 1 }) }),
  sp_body: box(
    { width: 900, height: 1600, mouseThrough: true, ...spare({ sinks: 0.5 }) },
    {
      _board: innerPanel({ x: 84, y: 452, width: 548, height: 548 }),
      sp_board: sprite({ x: 98, y: 466 }),
      _rows: plaque({ x: 646, y: 452, width: 170, height: 548 }),
      sp_rows: sprite({ x: 665, y: 484 }),
      _columns: plaque({ x: 84, y: 1012, width: 548, height: 164 }),
      sp_columns: sprite({ x: 116, y: 1028 }),
      _big: innerPanel({ x: 646, y: 1012, width: 170, height: 164 }),
      img_none: image('res/common/funcicon/gift.png', { x: 683, y: 1046, width: 96, height: 96 }),
      sp_big: sprite({ x: 665, y: 1028 }),
      lb_need: name('', { x: 84, y: 1206, width: 430, align: 'right', fontSize: 28 }),
      btn_choose: secondButton('', { x: 536, y: 1192 }),
      img_red: redDot(816, { y: 1188 }),
    },
  ),
  sp_draws: sprite({ y: 1290, ...spare({ sinks: 1 }) }),
});
export default page;
export class CardPageUI extends layoutClass<typeof page>(`${FOLDER}/Act230316Card.scene`) {}

/**
 * The cell is 196 high but its ground and click area are 190, which leaves a strip of 6 below that
 * belongs to no choice. The item stands in the middle: 32 + 132 + 32 = 196.
 */
const choice = layout(`${FOLDER}/Act230316SelItem.scene`, 196, 196, {
  _ground: listRow({ width: 196, height: 190 }),
  img_sel: image('res/newbie/GG_2002.png', { width: 196, height: 190, sliceGrid: '60,60,60,60' }),
  sp_cell: box({ x: 32, y: 14, width: 132, height: 132 }, { box_cell: itemCell() }),
  lb_now: body('已选', { y: 152, width: 196, align: 'center', fontSize: 26, color: '#a62e24' }),
  btn_click: box({ width: 196, height: 190, mouseEnabled: true }),
});
export class BigRewardUI extends layoutClass<typeof choice>(`${FOLDER}/Act230316SelItem.scene`) {}

/**
 * Four cells of 196 and three gaps of 8 make 808, the exact width of the list, and 16 remain on
 * either side of the 840 wide popup. A wider cell or gap needs new numbers here. Two rows take 2 *
 * 196 + 4 = 396, slightly more than the 394 in sight.
 */
const choices = layout(`${FOLDER}/Act230316Sel.scene`, 840, 690, {
  root: popupFrame(
    '挑一份大礼',
    { width: 840, height: 690 },
    {
      lb_hint: name('认齐九味草，便能领走它', { y: 118, width: 840, align: 'center', fontSize: 28 }),
      list_item: list({
        x: 16,
        y: 176,
        width: 808,
        height: 394,
        cell: choice,
        elastic: true,
        repeatX: 4,
        spaceX: 8,
        spaceY: 4,
      }),
      btn_qd: mainButton('就它了', { x: 280, y: 586 }),
    },
  ),
});
export class BigChoiceUI extends layoutClass<typeof choices>(`${FOLDER}/Act230316Sel.scene`) {}

/** A card among those of one draw, as large as other rewards. */
const drawn = layout(`${FOLDER}/Act230316FlyCard.scene`, 144, 144, {
  img_icon: image('', { width: 144, height: 144 }),
  lb_num: label('', { ...COUNT, y: 100, width: 134, align: 'right' }),
});
export class DrawnCardUI extends layoutClass<typeof drawn>(`${FOLDER}/Act230316FlyCard.scene`) {}
