/*
 * Describes the layouts of the assist window, its cells, the popup for choosing a hero and the tip
 * about bonds. The cell layouts are handed to the lists that repeat them, so a cell has to be
 * declared before its list. The classes that fill the cells import their bases from here; they are
 * imported back as types alone, which leaves no cycle at run time.
 */
import { box, htmlLabel, image, layout, layoutClass, list, panel, vbox } from '../../../../engine';
import {
  body,
  headCellNodes,
  hint,
  innerPanel,
  listRow,
  name,
  plaque,
  popupFrame,
  redDot,
  secondButton,
  windowFrame,
} from '../../../../ui/widgets/look';
import type { GenHelpChoiceItem } from './GenHelpChoiceItem';
import type { GenHelpHead } from './GenHelpHead';
import type { GenHelpItem } from './GenHelpItem';

const ELEMENT = 'res/common/element/';

/** A hero's head with his job on its colour. */
/* @__NO_SIDE_EFFECTS__ */
function head() {
  // Two layouts spread these nodes, and showHeroHead finds them by name, so a renamed node breaks
  // both. The job's ground comes before the job, which is drawn over it.
  return {
    ...headCellNodes(),
    img_zhiyeBg: image('', { x: 4, y: 4, width: 42, height: 42 }),
    img_zhiye: image('', { x: 4, y: 4, width: 42, height: 42 }),
  };
}

/** A place for an assist. */
const slot = layout('uilayer/genhelp/GenHelpHead.scene', 190, 216, {
  _head: box(
    { x: 20 },
    {
      ...head(),
      img_add: image(`${ELEMENT}vq_add_01.png`, { x: 51, y: 51, width: 48, height: 48 }),
      box_lock: box(
        {},
        {
          _dark: plaque({ width: 150, height: 150, alpha: 0.45 }),
          _lock: image(`${ELEMENT}vq_lock.png`, { x: 51, y: 51, width: 48, height: 48 }),
          lbl_lock: hint('', {
            x: -20,
            y: 146,
            width: 190,
            align: 'center',
            wordWrap: true,
            leading: -6,
          }),
        },
      ),
      img_xiakRed: redDot(150),
    },
  ),
  lb_name: name('', { y: 152, width: 190, align: 'center', fontSize: 26 }),
  box_click: box({ width: 190, height: 190 }),
});
/**
 * GenHelpHead is registered under this path, which has to stay equal to the one in the layout
 * above. The same holds for the other pairs here.
 */
export class GenHelpHeadUI extends layoutClass<typeof slot>('uilayer/genhelp/GenHelpHead.scene') {}

/** A hero of the formation and how many of his bonds are active. */
const hero = layout('uilayer/genhelp/GenHelpItem.scene', 410, 104, {
  _ground: innerPanel({ width: 400, height: 96 }),
  lb_name: name('', { x: 24, height: 96, valign: 'middle', fontSize: 28 }),
  lb_luck: htmlLabel('', {
    x: 190,
    width: 190,
    height: 96,
    align: 'right',
    valign: 'middle',
    fontSize: 26,
    color: '#2b3538',
  }),
});
/**
 * The ground of 400 by 96 is smaller than the cell of 410 by 104, which leaves a margin between
 * neighbours.
 */
export class GenHelpItemUI extends layoutClass<typeof hero>('uilayer/genhelp/GenHelpItem.scene') {}

/**
 * Four slots of 190 with gaps of 8 take 784 of the 790 in a row, so the two lists have room for 8
 * slots. Two hero cells of 410 and a gap of 4 take 824 of 828; a height of 370 shows three rows of
 * 104 and the start of a fourth.
 */
const ui = layout('uilayer/genhelp/GenHelpSys.scene', 900, 1600, {
  root: windowFrame(
    '缘分助阵',
    {
      _slots: name('助阵席', { x: 56, y: 462, fontSize: 32 }),
      _note: hint('坐在席上的人不上阵，只把缘分凑齐', { x: 190, y: 470 }),
      list_left: list<GenHelpHead>({ x: 56, y: 522, width: 790, height: 216, cell: slot, repeatX: 4, spaceX: 8 }),
      list_right: list<GenHelpHead>({ x: 56, y: 742, width: 790, height: 216, cell: slot, repeatX: 4, spaceX: 8 }),
      _bonds: name('上阵侠客的缘分', { x: 56, y: 978, fontSize: 32 }),
      list_item: list<GenHelpItem>({
        x: 44,
        y: 1038,
        width: 828,
        height: 370,
        cell: hero,
        repeatX: 2,
        spaceX: 4,
        spaceY: 6,
      }),
      lb_allLuck: htmlLabel('', { y: 1470, width: 900, align: 'center', fontSize: 30, color: '#2b3538' }),
    },
    { paperY: 436, paperHeight: 1140, place: 'terrace', placeHeight: 350, short: true },
  ),
});
export default ui;
export class GenHelpSysUI extends layoutClass<typeof ui>('uilayer/genhelp/GenHelpSys.scene') {}

/** A hero who could assist. */
const choice = layout('uilayer/genhelp/GenHelpChoiceItem.scene', 648, 186, {
  _ground: listRow({ width: 648, height: 178 }),
  _head: box({ x: 18, y: 14 }, head()),
  lb_name: name('', { x: 188, y: 32, fontSize: 32 }),
  lb_luck: htmlLabel('', { x: 188, y: 92, width: 200, fontSize: 26, color: '#2b3538' }),
  img_tip: image(`${ELEMENT}vq_questionicon_02.png`, { x: 384, y: 78, width: 52, height: 52 }),
  btb_change: secondButton('', { small: true, x: 456, y: 56 }),
});
/**
 * The button has no label here, because setData chooses both label and skin by who holds the slot.
 */
export class GenHelpChoiceItemUI extends layoutClass<typeof choice>('uilayer/genhelp/GenHelpChoiceItem.scene') {}

/**
 * Five rows of 186 take 930 of the 1030, and further ones are reached by scrolling. The notice
 * img_empty starts hidden, so whoever fills the list has to show it when nobody is there.
 */
const choices = layout('uilayer/genhelp/GenHelpChoice.scene', 720, 1200, {
  root: popupFrame(
    '请谁助阵',
    { height: 1200 },
    {
      list_items: list<GenHelpChoiceItem>({
        x: 36,
        y: 130,
        width: 648,
        height: 1030,
        cell: choice,
        elastic: true,
      }),
      img_empty: hint('没有闲着的人', { y: 600, width: 720, align: 'center', fontSize: 26, visible: false }),
    },
  ),
});
export class GenHelpChoiceUI extends layoutClass<typeof choices>('uilayer/genhelp/GenHelpChoice.scene') {}

/** Bonds and their members, beside what was touched. */
const tip = layout('uilayer/genhelp/GenHelpTip.scene', 640, 569, {
  root: popupFrame(
    '缘分',
    { width: 640, height: 569 },
    {
      pn_lines: panel(
        { x: 40, y: 120, width: 560, height: 410, vertical: true, elastic: true },
        { box_lines: vbox({ space: 14 }) },
      ),
      _end: body(''),
    },
  ),
});
/**
 * GenHelpTip repeats these measures: its lines are 560 wide and 14 apart, at most 410 high, and
 * its 159 is what 569 leaves around the panel. A change here has to be made there too.
 */
export class GenHelpTipUI extends layoutClass<typeof tip>('uilayer/genhelp/GenHelpTip.scene') {}
