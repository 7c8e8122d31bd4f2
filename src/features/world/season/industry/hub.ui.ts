/*
 * Lays out the window with the list of industries, its row, the selection popup and that popup's
 * choice cell. Each layout is registered under a scene path, and the class after it names the same
 * path; the window code then fills the nodes by their names. Texts and pictures left empty here
 * are set at run time, while nodes with a leading underscore keep what they get here.
 */
import { box, htmlLabel, image, layout, layoutClass, list, sprite } from '../../../../engine';
import {
  body,
  hint,
  innerPanel,
  listRow,
  mainButton,
  name,
  popupFrame,
  secondButton,
  tabButton,
  windowFrame,
} from '../../../../ui/widgets/look';

const INK = '#2b3538';
/**
 * The button in a row is 234 high, which leaves a gap of 10 before the next row.
 */
const ROW = { width: 800, height: 244 } as const;
const FACT = { x: 262, width: 320, fontSize: 26, color: INK } as const;
/**
 * The outer box takes this x, and the text inside sets x back to 0 because it is placed relative
 * to its box.
 */
const STATE = { x: 590, width: 186, height: 44, align: 'center', valign: 'middle' } as const;

/**
 * Two pairs share a place: box_yet with box_no, and box_over with box_going. SaijiChanyeItem2
 * shows at most one of each pair. This constant must stand above the hub layout, which uses it as
 * the list's cell while the module loads.
 */
const cell = layout('uilayer/saiji2/chanye/SaijiChanyeItem2.scene', ROW.width, ROW.height, {
  btn_row: listRow({ width: ROW.width, height: 234, mouseEnabled: true }),
  img_icon: image('', { x: 16, y: 11, width: 230, height: 212, mouseEnabled: false }),
  lb_name: name('', { x: 262, y: 14, width: 240, overflow: 'shrink' }),
  lb_lv: body('', { x: 506, y: 20, width: 80 }),
  lb_output: htmlLabel('', { ...FACT, y: 54 }),
  lb_power: htmlLabel('', { ...FACT, y: 94 }),
  sp_good: sprite({ x: 262, y: 136 }),
  box_yet: box({ ...STATE, y: 20 }, { _own: name('归你照看', { ...STATE, x: 0, fontSize: 26, color: '#27693c' }) }),
  box_no: box({ ...STATE, y: 20 }, { _free: name('有人占着', { ...STATE, x: 0, fontSize: 26, color: '#9a4a2f' }) }),
  lbl_coll: body('', { ...STATE, y: 76 }),
  box_over: box({ ...STATE, y: 124 }, { _over: hint('今日已征集', { ...STATE, x: 0 }) }),
  box_going: box({ ...STATE, y: 124 }, { lb_going: body('', { ...STATE, x: 0 }) }),
  lbl_collTime: name('', { ...STATE, y: 166, fontSize: 28 }),
});
/**
 * The type argument is gone at run time, so the path alone ties the class to its layout; both
 * strings must stay equal.
 */
export class SaijiChanyeItem2UI extends layoutClass<typeof cell>('uilayer/saiji2/chanye/SaijiChanyeItem2.scene') {}

/**
 * The list spreads ROW for its width and then sets its own height, so the order matters: 656 shows
 * two rows of 244 and part of a third. The hint lies over the list and starts hidden until the
 * window knows that there is nothing to show.
 */
const hub = layout('uilayer/saiji2/chanye/SaijiChanyeSys2.scene', 900, 1600, {
  root: windowFrame(
    '农庄',
    {
      _sums: innerPanel({ x: 40, y: 470, width: 820, height: 116 }),
      lbl_produ: htmlLabel('', { x: 66, y: 482, width: 420, fontSize: 27, color: INK }),
      lbl_fit: name('', { x: 480, y: 478, width: 356, align: 'right', fontSize: 27 }),
      hbox_pu: sprite({ x: 66, y: 526 }),
      btn_yet: tabButton('已占领', { x: 50, y: 602, width: 230, height: 76 }),
      btn_no: tabButton('未占领', { x: 290, y: 602, width: 230, height: 76 }),
      btn_sel: secondButton('筛选', { small: true, x: 640, y: 602 }),
      list_item: list({ x: 50, y: 690, ...ROW, height: 656, cell, elastic: true }),
      img_list_no: hint('', { x: 100, y: 750, width: 700, align: 'center', fontSize: 28, visible: false }),
      img_onekey: mainButton('一键收取', { x: 310, y: 1390 }),
    },
    { help: true, place: 'garden', placeHeight: 400, paperY: 446, paperHeight: 920 },
  ),
});
export class SaijiChanyeSys2UI extends layoutClass<typeof hub>('uilayer/saiji2/chanye/SaijiChanyeSys2.scene') {}

/**
 * At 176 wide and a pitch of 186, four cells take 734 of the 740 in each row of the popup.
 */
const choice = layout('uilayer/saiji2/chanye/SaijiChanyeChoice.scene', 176, 76, {
  btn_choice: tabButton('', { width: 176, height: 76 }),
});
export class SaijiChanyeChoiceUI extends layoutClass<typeof choice>('uilayer/saiji2/chanye/SaijiChanyeChoice.scene') {}

const filter = layout('uilayer/saiji2/chanye/SaijiChanyeSel2.scene', 820, 470, {
  root: popupFrame(
    '筛选',
    { width: 820, height: 470 },
    {
      _type: name('哪种农庄', { x: 50, y: 112, fontSize: 27 }),
      box_type: box({ x: 44, y: 160, width: 740, height: 76 }),
      _lv: name('只看几级的', { x: 50, y: 270, fontSize: 27 }),
      box_lv: box({ x: 44, y: 318, width: 740, height: 76 }),
    },
  ),
});
export class SaijiChanyeSel2UI extends layoutClass<typeof filter>('uilayer/saiji2/chanye/SaijiChanyeSel2.scene') {}
