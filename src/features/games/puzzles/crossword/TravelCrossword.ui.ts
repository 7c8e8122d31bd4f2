/*
 * Lays out the crossword puzzle: a word card, a gap, a sentence row and the sheet that holds the
 * lists of sentences and cards. The card and sentence layouts serve as list cells, while gaps are
 * created one by one inside a sentence's box_content. The names given here become the members that
 * the classes in TravelCrossword use.
 */
import { hbox, image, label, layout, layoutClass, list } from '../../../../engine';
import { body, innerPanel, name, paper } from '../../../../ui/widgets/look';

/**
 * Six cards stand in a row of list_words: 6 * 112 + 5 * 22 = 782 of its 784. A wider card needs a
 * smaller space or fewer columns.
 */
const word = layout('uilayer/travelgame/TravelCwWordItem.scene', 112, 112, {
  img_click: innerPanel({ x: 4, y: 4, width: 104, height: 104, mouseEnabled: true }),
  img_select: image('res/newbie/GG_2002.png', {
    x: -4,
    y: -4,
    width: 120,
    height: 120,
    sliceGrid: '60,60,60,60',
    visible: false,
  }),
  lb_word: label('', {
    width: 112,
    height: 108,
    align: 'center',
    valign: 'middle',
    font: 'serif',
    bold: true,
    color: '#1f1c1b',
    fontSize: 52,
  }),
});
export class TravelCwWordItemUI extends layoutClass<typeof word>('uilayer/travelgame/TravelCwWordItem.scene') {}

/**
 * As high as box_content, so that a gap fills the line. The selection frame stands out by 8 on
 * each side, hence 58 + 16 = 74.
 */
const gap = layout('uilayer/travelgame/TravelCwGap.scene', 58, 58, {
  img_click: innerPanel({ width: 58, height: 58, mouseEnabled: true }),
  img_select: image('res/newbie/GG_2002.png', {
    x: -8,
    y: -8,
    width: 74,
    height: 74,
    sliceGrid: '30,30,30,30',
    visible: false,
  }),
  lb_word: label('', {
    width: 58,
    height: 56,
    align: 'center',
    valign: 'middle',
    font: 'serif',
    bold: true,
    color: '#b33b2b',
    fontSize: 38,
  }),
});
export class TravelCwGapUI extends layoutClass<typeof gap>('uilayer/travelgame/TravelCwGap.scene') {}

/**
 * The box starts empty, since the number of texts and gaps differs by sentence. Six rows fit on
 * the sheet without scrolling: 6 * 84 + 5 * 2 = 514 of 520.
 */
const sentence = layout('uilayer/travelgame/TravelCwSentenceItem.scene', 800, 84, {
  box_content: hbox({ x: 6, y: 12, height: 58, space: 4, align: 'middle' }),
});
export class TravelCwSentenceItemUI extends layoutClass<typeof sentence>(
  'uilayer/travelgame/TravelCwSentenceItem.scene',
) {}

/** Sayings with gaps on a sheet, and the cards below it. */
const ui = layout('uilayer/travelgame/TravelCrossword.scene', 900, 1340, {
  _paper: paper({ x: 20, y: 10, width: 860, height: 590, fitAs: 'paper' }),
  list_sentences: list({ x: 50, y: 46, width: 800, height: 520, cell: sentence, repeatX: 1, spaceY: 2 }),
  _cards: paper({ x: 20, y: 620, width: 860, height: 560, fitAs: 'paper' }),
  lb_des: name('', { x: 20, y: 644, width: 860, align: 'center', fontSize: 28 }),
  list_words: list({ x: 58, y: 700, width: 784, height: 420, cell: word, repeatX: 6, spaceX: 22, spaceY: 16 }),
  _how: body('点一个空格，再点该住进去的字。', { x: 20, y: 1126, width: 860, align: 'center', color: '#74746a' }),
});
export default ui;
export class TravelCrosswordUI extends layoutClass<typeof ui>('uilayer/travelgame/TravelCrossword.scene') {}
