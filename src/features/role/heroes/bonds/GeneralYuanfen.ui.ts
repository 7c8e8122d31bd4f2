/*
 * Describes the popup of a hero's lasting bonds, the row for one bond and the small head of one
 * member. The popup's list repeats the row, while the code that fills a row adds the heads to its
 * sprite by hand.
 */
import { image, layout, layoutClass, list, sprite } from '../../../../engine';
import { hint, listRow, name, popupFrame, redDot, secondButton } from '../../../../ui/widgets/look';

const member = layout('uilayer/general/YuanfenMember.scene', 108, 132, {
  img_bg: image('', { x: 6, width: 96, height: 96 }),
  img_head: image('', { x: 12, y: 6, width: 84, height: 84 }),
  lb_name: hint('', { y: 100, width: 108, align: 'center' }),
});
export class YuanfenMemberUI extends layoutClass<typeof member>('uilayer/general/YuanfenMember.scene') {}

/** A bond of a hero, and who belongs to it. */
const row = layout('uilayer/general/GenYuanfenItem.scene', 648, 224, {
  _ground: listRow({ width: 648, height: 212 }),
  lb_name: name('', { x: 28, y: 18 }),
  lb_attr: hint('', { x: 286, y: 12, width: 340, align: 'right', color: '#27693c', wordWrap: true }),
  sp_members: sprite({ x: 18, y: 66 }),
  lb_act: name('已结缘', { x: 458, y: 104, width: 168, align: 'center', color: '#27693c' }),
  btn_act: secondButton('结缘', { small: true, x: 458, y: 92 }),
  img_red: redDot(626, { y: 86 }),
});
/**
 * The word lb_act and the button share one place, and refreshData shows one of the two. Members
 * start at 18 and take 108 each, so four end at 450, just before the button at 458; a fifth would
 * run under it.
 */
export class GenYuanfenItemUI extends layoutClass<typeof row>('uilayer/general/GenYuanfenItem.scene') {}

/**
 * A height of 236 shows one row of 224 and the edge of the next.
 */
const ui = layout('uilayer/general/GeneralYuanfen.scene', 720, 430, {
  root: popupFrame(
    '缘分',
    { height: 430 },
    {
      _hint: hint('同路走过一程的人都到齐过，缘分便结下了', {
        x: 30,
        y: 108,
        width: 660,
        height: 40,
        align: 'center',
        overflow: 'shrink',
      }),
      list_item: list({ x: 36, y: 156, width: 648, height: 236, cell: row, elastic: true }),
      lb_none: hint('独来独往，暂无缘分', { y: 250, width: 720, align: 'center', fontSize: 26 }),
    },
  ),
});
export default ui;
export class GeneralYuanfenUI extends layoutClass<typeof ui>('uilayer/general/GeneralYuanfen.scene') {}
