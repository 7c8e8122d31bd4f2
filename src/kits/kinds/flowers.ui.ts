/*
 * Lays out the flower window, the rows of its two lists and the popup for a gift. Each layout is
 * turned into a class whose members carry the layout's keys, and flowers.ts fills them by those
 * names, so a key renamed here must be renamed there too. Texts left empty here are written when a
 * row or window gets its data.
 */
import { box, htmlLabel, layout, layoutClass, list } from '../../engine';
import { countRow } from '../../ui/widgets/countRow.ui';
import {
  body,
  hint,
  itemCell,
  listRow,
  mainButton,
  name,
  popupFrame,
  quietButton,
  redDot,
  secondButton,
  tabBar,
  windowFrame,
} from '../../ui/widgets/look';

/**
 * Shared by the rows and the lists, so that a row is as wide as the list that holds it.
 */
const ROW = { width: 792, height: 150 } as const;

/** Somebody who may get flowers. */
const friend = layout('uilayer/kinds/FlowerFriend.scene', ROW.width, ROW.height, {
  _row: listRow(ROW),
  btn_head: box({ x: 16, y: 12, width: 124, height: 124, mouseEnabled: true }),
  lb_name: name('', { x: 164, y: 20, width: 400, fontSize: 30, overflow: 'shrink' }),
  lb_charm: body('', { x: 164, y: 66, width: 400, color: '#a62e24' }),
  lb_online: hint('', { x: 164, y: 102 }),
  btn_give: secondButton('赠花', { x: 600, y: 42, small: true }),
});
export class FlowerFriendUI extends layoutClass<typeof friend>('uilayer/kinds/FlowerFriend.scene') {}

/** Flowers that came. */
const record = layout('uilayer/kinds/FlowerRecord.scene', ROW.width, 96, {
  _row: listRow({ width: ROW.width, height: 92 }),
  lb_text: htmlLabel('', { x: 30, y: 30, width: 560, fontSize: 26, color: '#2b3538' }),
  lb_time: hint('', { x: 600, y: 34, width: 166, align: 'right' }),
});
export class FlowerRecordUI extends layoutClass<typeof record>('uilayer/kinds/FlowerRecord.scene') {}

/**
 * Both lists take the same place, and the window shows one at a time. The sides match: 54 + 792 =
 * 846, which leaves 54 of the window's 900.
 */
const LIST = { x: 54, y: 552, width: ROW.width, height: 980, elastic: true, spaceY: 6 } as const;

/**
 * The red dots belong to the ends of the tabs: halves of a bar 560 wide from x 50 end at 330 and
 * 610, and the dots stand at 322 and 606. The records start hidden because the window opens on the
 * friends.
 */
const ui = layout('uilayer/kinds/Flowers.scene', 900, 1600, {
  root: windowFrame(
    '赠花',
    {
      tab_view: tabBar('好友列表,礼盒记录', { x: 50, y: 386, width: 560 }),
      img_red_friends: redDot(322, { y: 382 }),
      img_red_records: redDot(606, { y: 382 }),
      btn_add: quietButton('结识新人', { x: 670, y: 478, small: true }),
      lb_held: body('', { x: 62, y: 496, width: 560 }),
      lst_friends: list({ ...LIST, cell: friend }),
      lst_records: list({ ...LIST, cell: record, visible: false }),
      lb_none: hint('', { y: 900, width: 900, align: 'center', fontSize: 28 }),
    },
    { place: 'garden', placeHeight: 380, paperY: 456, paperHeight: 1100 },
  ),
});
export default ui;
export class FlowersUI extends layoutClass<typeof ui>('uilayer/kinds/Flowers.scene') {}

/**
 * The height 570 is given twice, to the layout and to its frame; change both together.
 */
const give = layout('uilayer/kinds/FlowerGift.scene', 720, 570, {
  root: popupFrame(
    '赠花',
    { height: 570 },
    {
      box_cell: itemCell({ x: 60, y: 120 }),
      lb_name: name('', { x: 220, y: 130, width: 440 }),
      lb_held: body('', { x: 220, y: 182, width: 440 }),
      spr_more: countRow(320),
      btn_ok: mainButton('送出', { x: 220, y: 436 }),
    },
  ),
});
export class FlowerGiftUI extends layoutClass<typeof give>('uilayer/kinds/FlowerGift.scene') {}
