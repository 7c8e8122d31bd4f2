/*
 * Lays out the recipe window, the window of material options and the tip on a pill's effect, along
 * with the cells that their lists repeat. A cell's layout is declared before its window, because
 * the window's `list` takes it as a value. Other code subclasses the cell classes and fills their
 * nodes by name, so renaming a node means changing that code too. Where two nodes share a place,
 * the code that fills them shows the one that applies.
 */
import { box, fontClip, htmlLabel, image, layout, layoutClass, list, sprite } from '../../../../engine';
import {
  body,
  divider,
  helpButton,
  hint,
  innerPanel,
  listRow,
  mainButton,
  name,
  newMark,
  paper,
  popupFrame,
  quietButton,
  redDot,
  tabButton,
} from '../../../../ui/widgets/look';

const LOCK = 'res/common/element/vq_lock.png';

// ---- recipes ----

const tab = layout('uilayer/xiulian/liandan/LianDanSelTab.scene', 170, 70, {
  btnn_tab: tabButton('', { width: 160 }),
  font_num: fontClip('res/common/number/vq_textnum_04.png', {
    x: 20,
    y: 20,
    width: 50,
    align: 'right',
    sheet: '0123456789()*/,.+-abcd',
  }),
  _stage: body('阶', { x: 76, y: 18, fontSize: 28, color: '#8b7a55' }),
  img_luck: image(LOCK, { x: 118, y: 16, width: 34, height: 34 }),
  // The list would cut off what stands out above.
  img_red: redDot(160, { y: 0 }),
});
/**
 * `LianDanSelTab` builds on this class and sets the stage number, the lock and the red dot for
 * each tab.
 */
export class LianDanSelTabUI extends layoutClass<typeof tab>('uilayer/xiulian/liandan/LianDanSelTab.scene') {}

/**
 * The picture and the lock are centred on the background: 12 + (80 - 64) / 2 = 20, and 12 + (80 -
 * 36) / 2 = 34. The selection frame stands out by 6 on each side of the button, hence 262 by 116
 * for 250 by 104. The row is 8 higher than its button, which leaves a gap to the next one.
 */
const row = layout('uilayer/xiulian/liandan/LianDanSelItem.scene', 250, 112, {
  btn_click: listRow({ width: 250, height: 104, mouseEnabled: true }),
  img_select: image('res/newbie/GG_2002.png', { x: -6, y: -6, width: 262, height: 116, sliceGrid: '60,60,60,60' }),
  img_bg: image('', { x: 12, y: 12, width: 80, height: 80 }),
  img_icon: image('', { x: 20, y: 20, width: 64, height: 64 }),
  lb_name: name('', { x: 102, width: 142, height: 104, valign: 'middle', fontSize: 26, overflow: 'shrink' }),
  img_luck: image(LOCK, { x: 34, y: 34, width: 36, height: 36 }),
  // Both may be seen at once.
  img_new: newMark(218, { y: 0 }),
  img_red: redDot(250, { y: 0 }),
});
export class LianDanSelItemUI extends layoutClass<typeof row>('uilayer/xiulian/liandan/LianDanSelItem.scene') {}

/**
 * Label, text and button share the 440 width: 0 to 130, 130 to 386 and 396 to 440. Long text
 * shrinks instead of running under the button. The height of 48 leaves 4 free at the pitch of 52
 * that `LianDanSel` uses.
 */
const fact = layout('uilayer/xiulian/liandan/LianDanAtt.scene', 440, 48, {
  lb_n2: body('', { width: 130, height: 48, valign: 'middle', fontSize: 26, color: '#964a14' }),
  lb_attr2: body('', { x: 130, width: 256, height: 48, valign: 'middle', fontSize: 26, overflow: 'shrink' }),
  btn_tip: helpButton({ x: 396, width: 44, height: 44, y: 2 }),
});
/**
 * Used directly, with no subclass: `showFacts` makes one for each fact and fills it on the spot.
 */
export class LianDanAttUI extends layoutClass<typeof fact>('uilayer/xiulian/liandan/LianDanAtt.scene') {}

/**
 * Nodes are reached from the window's `ui` by name, however deep they lie, so `ui.lb_name` is the
 * one inside spr_info. Four facts fit above btn_more: the fourth ends at 262 + 3 * 52 + 48 = 466,
 * while a fifth would end at 518, below the button's top at 482. list_unit stands at 220, the
 * middle of the 440 width, and three materials of 422 in all still fit.
 */
const selection = layout('uilayer/xiulian/liandan/LianDanSel.scene', 800, 1120, {
  root: popupFrame(
    '丹方',
    { width: 800, height: 1120 },
    {
      list_tabs: list({ x: 36, y: 126, width: 728, height: 76, cell: tab, horizontal: true, elastic: true }),
      _ground: innerPanel({ x: 24, y: 196, width: 752, height: 770 }),
      list_item: list({ x: 40, y: 214, width: 260, height: 736, cell: row, repeatX: 1, elastic: true }),
      spr_info: sprite(
        { x: 316, y: 214 },
        {
          img_bg: image('', { x: 10, y: 4, width: 110, height: 110 }),
          img_icon: image('', { x: 22, y: 16, width: 86, height: 86 }),
          lb_name: name('', { x: 140, y: 36, fontSize: 32 }),
          lb_mes: htmlLabel('', {
            x: 10,
            y: 134,
            width: 430,
            fontSize: 26,
            color: '#2b3538',
            wordWrap: true,
            leading: 8,
          }),
          _line: divider({ y: 230, width: 440 }),
          vbox_att: sprite({ x: 10, y: 262 }),
          list_unit: sprite({ x: 220, y: 560 }),
          btn_more: quietButton('换料', { small: true, x: 320, y: 482, width: 110, height: 58, labelSize: 26 }),
        },
      ),
      btn_click: mainButton('就炼这个', { x: 260, y: 992 }),
    },
  ),
});
export class LianDanSelUI extends layoutClass<typeof selection>('uilayer/xiulian/liandan/LianDanSel.scene') {}

// ---- material options ----

const option = layout('uilayer/xiulian/liandan/LianDanPopItem.scene', 640, 184, {
  _ground: listRow({ width: 640, height: 172 }),
  spr_box: sprite({ x: 226, y: 18 }),
  lb_use: hint('正用着', { x: 476, width: 140, height: 172, align: 'center', valign: 'middle', fontSize: 26 }),
  btn_click: quietButton('用这份', { small: true, x: 476, y: 54, width: 140, height: 64, labelSize: 26 }),
});
/**
 * In this row lb_use and btn_click take the same place at x 476, and `LianDanPopItem` shows one or
 * the other. Three materials around x 226 reach from 15 to 437 and so stay clear of both.
 */
export class LianDanPopItemUI extends layoutClass<typeof option>('uilayer/xiulian/liandan/LianDanPopItem.scene') {}

/**
 * The view of 390 holds two rows of 184; further options have to be scrolled to.
 */
const options = layout('uilayer/xiulian/liandan/LianDanPop.scene', 720, 560, {
  root: popupFrame(
    '换料',
    { height: 560 },
    {
      list_item: list({
        x: 40,
        y: 136,
        width: 640,
        height: 390,
        cell: option,
        repeatX: 1,
        elastic: true,
      }),
    },
  ),
});
export class LianDanPopUI extends layoutClass<typeof options>('uilayer/xiulian/liandan/LianDanPop.scene') {}

// ---- how well a pill works ----

const head = layout('uilayer/xiulian/liandan/LianDanHead.scene', 130, 140, {
  img_head: image('', { x: 18, width: 94, height: 94 }),
  lb_num: body('', { y: 98, width: 130, align: 'center', fontSize: 26, bold: true }),
});
/**
 * The cell is 130 wide because three of them fill the 390 of the tip's list.
 */
export class LianDanHeadUI extends layoutClass<typeof head>('uilayer/xiulian/liandan/LianDanHead.scene') {}

/**
 * Shared by the two columns of the tip, whose lines match only as long as font size and leading
 * are the same in both.
 */
const LINE = { fontSize: 26, leading: 10 } as const;

/**
 * box_limt and box_day share one place, and `LianDanProTip` shows one of them at most. The columns
 * start at 84 + 38 = 122 and the heads at 320, so the tiers have 198 of height. Two rows of three
 * heads, 280 high, hold the six slots of a formation.
 */
const tip = layout('uilayer/xiulian/liandan/LianDanProTip.scene', 480, 640, {
  root: box(
    { width: 480, height: 640 },
    {
      _paper: paper({ width: 480, height: 640 }),
      box_limt: body('每人一共能服', { x: 40, y: 36 }),
      box_day: body('每人每日能服', { x: 40, y: 36 }),
      lb_limit: name('', { x: 220, y: 32 }),
      box_pro: sprite(
        { y: 84 },
        {
          _effect: hint('药效', { x: 40 }),
          _count: hint('颗数', { x: 220 }),
          lb_num1: htmlLabel('', { ...LINE, x: 40, y: 38, width: 150 }),
          lb_num2: htmlLabel('', { ...LINE, x: 220, y: 38, width: 150 }),
        },
      ),
      list_head: list({ x: 45, y: 320, width: 390, height: 290, cell: head, repeatX: 3 }),
    },
  ),
});
export class LianDanProTipUI extends layoutClass<typeof tip>('uilayer/xiulian/liandan/LianDanProTip.scene') {}
