/*
 * Lays out the windows and list rows of the pet's spirit, with one constant for each scene and a
 * class built from it for the code that fills it. The layouts nest: `slot` is the cell of the list
 * in `level`, and `level` is the cell of the list in `ui`, so a cell must be declared before the
 * list that uses it. The windows' code reaches nested nodes directly by name, as with
 * `ui.lb_tips`, so a name should occur only once within a layout. Many texts and images start
 * empty and are set when the window or row is filled.
 */
import { box, button, htmlLabel, image, layout, layoutClass, list, panel, sprite } from '../../../../../engine';
import {
  body,
  divider,
  hint,
  innerPanel,
  mainButton,
  name,
  plaque,
  popupFrame,
  redDot,
  title,
  windowFrame,
} from '../../../../../ui/widgets/look';

const ELEMENT = 'res/common/element/';

// ---- the levels with their slots ----

const slot = layout('uilayer/pet/petlingzhi/PetLZXiuLianItem.scene', 230, 196, {
  _ground: image(`${ELEMENT}vq_skillbg_white.png`, { x: 57, width: 116, height: 116 }),
  img_icon: image('', { x: 67, y: 10, width: 96, height: 96 }),
  lb_msg: name('', { y: 118, width: 230, align: 'center', fontSize: 26 }),
  sp: sprite({ y: 152 }, { lb_num: hint('', { width: 230, align: 'center' }) }),
  img_red: redDot(172, { y: 0 }),
});
/**
 * The icon of 96 lies 10 inside its ground of 116, and the ground is centred in the cell: 57 + 116
 * / 2 = 115, half of 230. `sp` wraps the percentage so that a locked slot can hide it.
 */
export class PetLZXiuLianItemUI extends layoutClass<typeof slot>('uilayer/pet/petlingzhi/PetLZXiuLianItem.scene') {}

/**
 * Three slots of 230 take up the list's 690 exactly, and two rows of 196 need 392 of its 396. A
 * wider slot or a third row needs new sizes here. The ground is 20 shorter than the cell, which
 * leaves a gap below each level.
 */
const level = layout('uilayer/pet/petlingzhi/PetLZItemView.scene', 800, 500, {
  _ground: innerPanel({ width: 800, height: 480 }),
  lb_name: title('', { y: 16, width: 800, align: 'center', fontSize: 32 }),
  list_item: list({ x: 55, y: 74, width: 690, height: 396, cell: slot, repeatX: 3 }),
});
export class PetLZItemViewUI extends layoutClass<typeof level>('uilayer/pet/petlingzhi/PetLZItemView.scene') {}

/** Room for the garden above the paper. */
const LOWER = 200;

/**
 * `LOWER` moves the content and the paper together: `_low` starts at 200, the paper at 144 + 200 =
 * 344, and the garden is 64 + 200 = 264 high. Changing just one of them would pull the content off
 * its paper. The list's 880 cannot hold two levels of 500, hence the scrolling to the last one.
 */
const ui = layout('uilayer/pet/petlingzhi/PetLingZhi.scene', 900, 1600, {
  root: windowFrame(
    '灵窍',
    {
      _low: box(
        { y: LOWER, width: 900, height: 1400, mouseThrough: true },
        {
          list_item: list({
            x: 50,
            y: 168,
            width: 800,
            height: 880,
            cell: level,
            repeatX: 1,
            elastic: true,
          }),
          _line: divider({ x: 170, y: 1070 }),
          img_icon: image('', { x: 56, y: 1110, width: 120, height: 120 }),
          msgSp: sprite(
            {},
            {
              lb_tips: name('', { x: 204, y: 1112, fontSize: 32 }),
              lb_msg: htmlLabel('', { x: 204, y: 1164, width: 640, fontSize: 26, color: '#2b3538', wordWrap: true }),
              btn_peiyang: mainButton('点化', { x: 310, y: 1250 }),
              img_red: redDot(590, { y: 1244 }),
            },
          ),
          tipsSp: sprite({}, { lb_nextTips: name('', { x: 204, y: 1148, width: 640, fontSize: 30 }) }),
        },
      ),
    },
    { help: true, paperY: 144 + LOWER, paperHeight: 1230, place: 'garden', placeHeight: 64 + LOWER },
  ),
});
/**
 * `msgSp` and `tipsSp` occupy the same area beside the icon; `PetLingZhi` shows exactly one of
 * them at a time.
 */
export class PetLingZhiUI extends layoutClass<typeof ui>('uilayer/pet/petlingzhi/PetLingZhi.scene') {}

// ---- one slot ----

const HEIGHT = 624;

/**
 * `dianEffSp` sits at 26, 26, the middle of the dot of 52. The height of 60 is more than
 * decoration: the window subtracts it when it places the marks, so a change here shifts all five
 * along the bar.
 */
const mark = layout('uilayer/pet/petlingzhi/PetLZMark.scene', 240, 60, {
  img_dian: image('', { width: 52, height: 52 }),
  img_msg: body('', { x: 70, height: 52, valign: 'middle', fontSize: 27 }),
  dianEffSp: sprite({ x: 26, y: 26 }),
});
export class PetLZMarkUI extends layoutClass<typeof mark>('uilayer/pet/petlingzhi/PetLZMark.scene') {}

/**
 * The fill has its full height from the start, and `maskP` grows from 1 to uncover it, which keeps
 * the picture from being stretched. Track, mask and marks all start at y 214, so that a share of
 * the bar means the same place in each. The mask is 2 narrower than the track on either side.
 */
const cultivation = layout('uilayer/pet/petlingzhi/PetLZXiuLianSys.scene', 800, 1200, {
  root: popupFrame(
    '养灵',
    { width: 800, height: 1200 },
    {
      img_name: title('', { y: 124, width: 800, align: 'center', fontSize: 44 }),
      img_zuo: button(`${ELEMENT}vq_arrow_left.png`, { x: 40, y: 122, width: 64, height: 64 }),
      img_you: button(`${ELEMENT}vq_arrow_right.png`, { x: 696, y: 122, width: 64, height: 64 }),
      _track: image(`${ELEMENT}vq_progressbg.png`, {
        x: 100,
        y: 214,
        width: 24,
        height: HEIGHT,
        sliceGrid: '8,12,8,12',
      }),
      maskP: panel(
        { x: 102, y: 214, width: 20, height: 1 },
        { _fill: image(`${ELEMENT}vq_progress_yellow.png`, { width: 20, height: HEIGHT, sliceGrid: '6,10,6,10' }) },
      ),
      spr_marks: sprite({ x: 86, y: 214 }),
      huoEffSp: sprite({ x: 510, y: 600 }),
      mainEffSp: sprite({ x: 510, y: 470 }),
      lb_lwMsg: htmlLabel('', { y: 864, width: 800, align: 'center', fontSize: 26, color: '#2b3538' }),
      pySp: sprite(
        {},
        {
          lb_pyMsg: htmlLabel('', { y: 904, width: 800, align: 'center', fontSize: 26, color: '#2b3538' }),
          box_xiaohao: box({ x: 400, y: 1006 }),
          btn_peiyang: mainButton('培养', { x: 260, y: 1090 }),
        },
      ),
      maxSp: hint('这一窍，通了', { y: 1010, width: 800, align: 'center', fontSize: 32 }),
    },
  ),
});
/**
 * `pySp` and `maxSp` share the lower part of the window: the first holds gain, cost and button
 * while a node remains, the second replaces it in a full slot. The cost box stands at x 400, the
 * middle of the 800, to go with the `center` option that its items are created with.
 */
export class PetLZXiuLianSysUI extends layoutClass<typeof cultivation>(
  'uilayer/pet/petlingzhi/PetLZXiuLianSys.scene',
) {}

// ---- the skill of a level ----

/* @__NO_SIDE_EFFECTS__ */
const skillNodes = (on: 'paper' | 'night') => ({
  img_skin: image('', { width: 104, height: 104 }),
  img_icon: image('', { x: 6, y: 6, width: 92, height: 92 }),
  lb_name: name('', { on, x: 128, y: 8, fontSize: 32 }),
  lb_qhMsg: body('', { on, x: 128, y: 58, fontSize: 26 }),
});

/**
 * Three of the effect sprites share the point 450, 420, on the middle line of the 900; the flame
 * burns 180 lower. The plaque is centred too, with 160 free on either side of its 580.
 */
const unlock = layout('uilayer/pet/petlingzhi/PetLZUnlockShow.scene', 900, 1100, {
  spr_ske: sprite({ x: 450, y: 420 }),
  huoEff: sprite({ x: 450, y: 600 }),
  jyEff: sprite({ x: 450, y: 420 }),
  wordEff: sprite({ x: 450, y: 420 }),
  msgSp: plaque(
    { x: 160, y: 780, width: 580, height: 160 },
    { spr_skill: sprite({ x: 40, y: 28 }, skillNodes('night')) },
  ),
  _close: name('点一下继续', { on: 'night', y: 980, width: 900, align: 'center', fontSize: 28 }),
});
export class PetLZUnlockShowUI extends layoutClass<typeof unlock>('uilayer/pet/petlingzhi/PetLZUnlockShow.scene') {}

// ---- attributes ----

const attribute = layout('uilayer/pet/petlingzhi/PetLZAttItem.scene', 310, 48, {
  img_bg: innerPanel({ width: 300, height: 42, mouseEnabled: true }),
  lbl_des: body('', { x: 16, height: 42, valign: 'middle', fontSize: 26 }),
  lbl_num: body('', { x: 150, width: 140, height: 42, valign: 'middle', fontSize: 26, color: '#27693c' }),
});
/**
 * `img_bg` spans the row and accepts touches because the tip for the attribute is opened from it.
 */
export class PetLZAttItemUI extends layoutClass<typeof attribute>('uilayer/pet/petlingzhi/PetLZAttItem.scene') {}

/**
 * Both attribute lists take their columns from here, so they stay aligned: two cells of 310 make
 * the width of 620. Position and height are added for each list.
 */
const LINES = { x: 50, width: 620, cell: attribute, repeatX: 2 } as const;

/**
 * The list heights are starting values, as `PetLZAttShow` resizes the last visible list. Rows are
 * 48 high, so 150 holds three of them and 290 holds six. `list_sx2` ends at 386 + 290 = 676, which
 * leaves 40 above the skill at 716.
 */
const attributes = layout('uilayer/pet/petlingzhi/PetLZAttShow.scene', 720, 880, {
  root: popupFrame(
    '灵宠属性',
    { height: 880 },
    {
      _basic: hint('给全队的', { x: 50, y: 130 }),
      list_sx1: list({ ...LINES, y: 170, height: 150 }),
      gjSp: hint('灵窍里悟出来的', { x: 50, y: 346 }),
      list_sx2: list({ ...LINES, y: 386, height: 290 }),
      skillSp: sprite({ x: 60, y: 716 }, skillNodes('paper')),
    },
  ),
});
export class PetLZAttShowUI extends layoutClass<typeof attributes>('uilayer/pet/petlingzhi/PetLZAttShow.scene') {}
