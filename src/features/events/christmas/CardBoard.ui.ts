/*
 * Lays out the two large card windows, the board and the picker, together with the cell that each
 * of their lists repeats. The windows share one frame size and the same pattern: a grid of three
 * columns, and a hint in the middle that the code shows when the list is empty. CardBoard and
 * CardPicker extend these classes and fill the members by name.
 */
import { box, htmlLabel, label, layout, layoutClass, list } from '../../../engine';
import {
  body,
  hint,
  itemCell,
  listRow,
  mainButton,
  name,
  popupFrame,
  secondButton,
  tabBar,
} from '../../../ui/widgets/look';

/**
 * Both windows take their size from here, but the lists have their own numbers, which must be
 * changed along with it.
 */
const FRAME = { width: 840, height: 1240 };

/** An offer: a card, whose it is, and what he wants for it. */
const offer = layout('uilayer/shengdan/ShengDanCardUpItem.scene', 250, 330, {
  _ground: listRow({ width: 250, height: 322 }),
  lb_owner: name('', { x: 10, y: 14, width: 230, align: 'center', fontSize: 26, overflow: 'shrink' }),
  sp_card: box({ x: 59, y: 54, width: 132, height: 132 }, { box_card: itemCell() }),
  lb_no: label('', { x: 191, y: 60, width: 50, align: 'center', fontSize: 26, color: '#5e6462' }),
  lb_wish: htmlLabel('', {
    x: 10,
    y: 200,
    width: 230,
    align: 'center',
    fontSize: 26,
    color: '#5e6462',
    overflow: 'shrink',
  }),
  btn_ok: secondButton('', { x: 41, y: 240, small: true }),
});
export class CardOfferUI extends layoutClass<typeof offer>('uilayer/shengdan/ShengDanCardUpItem.scene') {}

/**
 * Three cells of 250 and two gaps of 10 fill the width of 770, and 35 on either side makes 840.
 * The order of the tabs matters: CardBoard takes index 1 for the player's own offers.
 */
const board = layout('uilayer/shengdan/ShengDanCardUp.scene', FRAME.width, FRAME.height, {
  root: popupFrame('换卡板', FRAME, {
    btn_tab: tabBar('别人的卡,我钉的卡', { x: 39, y: 120, width: 500 }),
    lb_hint: body('', { y: 206, width: 840, align: 'center', fontSize: 26 }),
    lst_cards: list({
      x: 35,
      y: 254,
      width: 770,
      height: 840,
      cell: offer,
      elastic: true,
      repeatX: 3,
      spaceX: 10,
      spaceY: 8,
    }),
    lb_empty: hint('板上空着，只有几个钉眼', { y: 640, width: 840, align: 'center', fontSize: 28 }),
    btn_ok: mainButton('', { x: 280, y: 1116 }),
  }),
});
export class CardBoardUI extends layoutClass<typeof board>('uilayer/shengdan/ShengDanCardUp.scene') {}

/**
 * Its width of 240 fits the picker's list: 3 * 240 + 2 * 10 = 740.
 */
const choice = layout('uilayer/shengdan/ShengDanCardBagItem.scene', 240, 308, {
  _ground: listRow({ width: 240, height: 300 }),
  sp_card: box({ x: 54, y: 12, width: 132, height: 132 }, { box_card: itemCell() }),
  lb_no: label('', { x: 186, y: 18, width: 50, align: 'center', fontSize: 26, color: '#5e6462' }),
  lb_name: name('', { x: 10, y: 148, width: 220, align: 'center', fontSize: 26, overflow: 'shrink' }),
  lb_held: label('', { y: 184, width: 240, align: 'center', fontSize: 26, color: '#5e6462' }),
  btn_ok: secondButton('选它', { x: 36, y: 222, small: true }),
});
export class CardChoiceUI extends layoutClass<typeof choice>('uilayer/shengdan/ShengDanCardBagItem.scene') {}

/**
 * The picker serves for cards to give as well as cards to get, so CardPicker puts its own question
 * into the title when it opens.
 */
const picker = layout('uilayer/shengdan/ShengDanCardBag.scene', FRAME.width, FRAME.height, {
  root: popupFrame('拿去换的（要有两张）', FRAME, {
    lst_cards: list({
      x: 50,
      y: 130,
      width: 740,
      height: 1050,
      cell: choice,
      elastic: true,
      repeatX: 3,
      spaceX: 10,
      spaceY: 8,
    }),
    lb_empty: hint('手里没有多出来的贺卡', { y: 640, width: 840, align: 'center', fontSize: 28 }),
  }),
});
export class CardPickerUI extends layoutClass<typeof picker>('uilayer/shengdan/ShengDanCardBag.scene') {}
