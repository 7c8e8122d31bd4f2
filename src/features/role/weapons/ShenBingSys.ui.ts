/*
 * Describes the look of the weapon window and of the slot that stands in it once for each wearing
 * place. Each layout is tied to a scene path, and the class for that path gives the code typed
 * access to the named children. The tabs, their locks and their red dots are siblings placed on
 * one grid of numbers, so moving the tabs means moving the others too.
 */
import { box, button, fontClip, htmlLabel, image, layout, layoutClass, type NoChildren, sprite } from '../../../engine';
import {
  body,
  helpButton,
  listRow,
  mainButton,
  name,
  plaque,
  quietButton,
  redDot,
  tabButton,
  windowFrame,
} from '../../../ui/widgets/look';
import { flameRow, starRow } from './pages/parts.ui';

/**
 * Background, plus sign and icon share the centre (100, 78): 22 + 156 / 2, 74 + 52 / 2 and 40 +
 * 120 / 2 all give 100. The selection frame is 6 larger than the background on each side. btn_ok
 * is an invisible touch area over picture and name, while btn_up below them has its own touch.
 */
const slot = layout('uilayer/shenbing/ShenBingItem.scene', 200, 236, {
  img_bg: image('', { x: 22, width: 156, height: 156 }),
  img_sel: image('res/newbie/GG_2002.png', { x: 16, y: -6, width: 168, height: 168, sliceGrid: '60,60,60,60' }),
  img_add: image('res/common/element/vq_add_01.png', { x: 74, y: 52, width: 52, height: 52 }),
  img_icon: image('', { x: 40, y: 18, width: 120, height: 120 }),
  img_lv: plaque(
    { x: 22, y: 118, width: 60, height: 36 },
    { lb_lv: body('', { width: 60, height: 36, align: 'center', valign: 'middle', fontSize: 26, color: '#f0ddac' }) },
  ),
  img_star: plaque(
    { x: 112, y: 118, width: 66, height: 36 },
    { lb_star: body('', { width: 66, height: 36, align: 'center', valign: 'middle', fontSize: 26, color: '#f0ddac' }) },
  ),
  lb_name: name('', {
    y: 164,
    width: 200,
    align: 'center',
    fontSize: 26,
    overflow: 'shrink',
    color: '#fbf6ea',
    stroke: 5,
    strokeColor: '#1f323b',
  }),
  img_red: redDot(186),
  btn_ok: box({ width: 200, height: 200, mouseEnabled: true }),
  btn_up: quietButton('更换', { small: true, x: 42, y: 198, width: 116, height: 46, labelSize: 26 }),
});
/**
 * The type argument is gone at run time, so only the path string links the class to its layout;
 * both strings have to change together.
 */
export class ShenBingItemUI extends layoutClass<typeof slot>('uilayer/shenbing/ShenBingItem.scene') {}

/* @__NO_SIDE_EFFECTS__ */
const tab = (index: number) => ({ x: 34 + index * 208, y: 740, width: 200 });
/**
 * Measured from the corner of a tab. The tab at index 2 starts at 34 + 2 * 208 = 450, which puts
 * its lock at x 604, and y 756 is the tabs' 740 plus 16.
 */
const lock = { x: 154, y: 16, width: 34, height: 34 } as const;
const LOCK = 'res/common/element/vq_lock.png';

/**
 * In the order of the tabs, as the index decides the row. There is room for these four: the last
 * row ends at 36 + 3 * 132 + 120 = 552, and a fifth would run into btn_wear at 620.
 */
const CRAFTS = [
  ['淬炼', '添矿石，敲一夜，属性一级一级往上走'],
  ['突破', '同名的两件合成一件，多一颗星，多一桩本事'],
  ['洗炼', '有了星，刃上的字就能重写，写得好就留下'],
  ['熔铸', '星满之后再进一次炉，品质也跟着换'],
] as const;

/** What can be done with a weapon, for who doesn't wear one yet. */
/* @__NO_SIDE_EFFECTS__ */
function crafts() {
  // Rows are 120 high and 132 apart, which leaves a gap of 12. The index in each key keeps the
  // children apart; with equal keys the merge below would keep only the last row.
  const rows = CRAFTS.map(([craft, text], index) => {
    const place = { y: 36 + index * 132, height: 120 };
    const words = { ...place, valign: 'middle' } as const;
    return {
      [`_row${index}`]: listRow({ ...place, x: 24, width: 820 }),
      [`_craft${index}`]: name(craft, { ...words, x: 64, fontSize: 32 }),
      [`_text${index}`]: body(text, { ...words, x: 176, width: 650, overflow: 'shrink' }),
    };
  });
  // The merged children serve only as decoration, so the cast keeps them out of the layout's type
  // and code can't address them by name.
  return Object.assign({}, ...rows) as NoChildren;
}

/**
 * Several children share a spot, and ShenBingSys decides which is seen: sp_main with the pages or
 * sp_bare for an empty place, sp_star or the flames of sp_rongzhu. sp_eff lies exactly on sp_icon,
 * so a temper flashes over the weapon. The slots stand 24 from both edges, as 676 + 200 + 24 =
 * 900. fc_zl draws from a picture of the listed characters, so their order in sheet must match the
 * picture.
 */
const ui = layout('uilayer/shenbing/ShenBingSys.scene', 900, 1600, {
  root: windowFrame(
    '神兵',
    {
      _who: plaque({ x: 310, y: 182, width: 280, height: 54 }),
      lb_xk: name('', {
        on: 'night',
        y: 190,
        width: 900,
        align: 'center',
        fontSize: 32,
        stroke: 5,
        strokeColor: '#1f323b',
      }),
      btn_up: button('res/common/element/vq_arrow_left.png', { x: 236, y: 188, width: 56, height: 56 }),
      btn_next: button('res/common/element/vq_arrow_right.png', { x: 608, y: 188, width: 56, height: 56 }),
      sp_hot_left: sprite({ x: 300, y: 560 }),
      sp_hot_right: sprite({ x: 600, y: 560 }),
      sp_icon: sprite({ x: 450, y: 440 }),
      sp_eff: sprite({ x: 450, y: 440 }),
      img_no: plaque(
        { x: 262, y: 400, width: 376, height: 116 },
        {
          _words: body('此处空着\n点两旁的格子佩上一件', {
            on: 'night',
            width: 376,
            height: 116,
            align: 'center',
            valign: 'middle',
          }),
        },
      ),
      sp_pos_1: sprite({ x: 24, y: 206 }),
      sp_pos_2: sprite({ x: 24, y: 470 }),
      sp_pos_3: sprite({ x: 676, y: 206 }),
      sp_pos_4: sprite({ x: 676, y: 470 }),
      img_name: plaque(
        { x: 270, y: 598, width: 360, height: 60 },
        { lb_name: name('', { width: 360, height: 60, align: 'center', valign: 'middle', fontSize: 32 }) },
      ),
      sp_star: starRow({ x: 330, y: 668 }),
      sp_rongzhu: flameRow({ x: 330, y: 668 }),
      lb_zl: htmlLabel('', {
        y: 238,
        width: 900,
        align: 'center',
        fontSize: 28,
        color: '#f0ddac',
        stroke: 5,
        strokeColor: '#1f323b',
      }),
      sp_zl: plaque(
        { x: 250, y: 400, width: 400, height: 84 },
        {
          _power: name('战力', { on: 'night', x: 40, height: 84, valign: 'middle', fontSize: 30 }),
          fc_zl: fontClip('res/common/number/vq_textnum_04.png', {
            x: 130,
            y: 24,
            sheet: '0123456789()*/,.+-abcd',
            value: '0',
          }),
        },
      ),
      btn_sm2: helpButton({ x: 640, y: 598 }),
      btn_attr: quietButton('总属性', { small: true, x: 366, y: 238, width: 168, height: 56, labelSize: 26 }),
      btn_cuilian: tabButton('淬炼', tab(0)),
      btn_tupo: tabButton('突破', tab(1)),
      btn_xilian: tabButton('洗炼', tab(2)),
      btn_rongzhu: tabButton('熔铸', tab(3)),
      _locks: sprite(
        {},
        {
          img_lock_xilian: image(LOCK, { ...lock, x: 34 + 416 + lock.x, y: 756 }),
          img_lock_rongzhu: image(LOCK, { ...lock, x: 34 + 624 + lock.x, y: 756 }),
          img_red_cuilian: redDot(34 + 200, { y: 734 }),
          img_red_tupo: redDot(34 + 408, { y: 734 }),
          img_red_xilian: redDot(34 + 616, { y: 734 }),
          img_red_rongzhu: redDot(34 + 824, { y: 734 }),
        },
      ),
      sp_main: sprite({ x: 16, y: 806 }),
      sp_bare: sprite({ x: 16, y: 806 }, { ...crafts(), btn_wear: mainButton('佩上一件', { x: 294, y: 620 }) }),
    },
    { paperY: 806, paperHeight: 760, place: 'fame', placeHeight: 720, short: true },
  ),
});
export default ui;
export class ShenBingSysUI extends layoutClass<typeof ui>('uilayer/shenbing/ShenBingSys.scene') {}
