/*
 * Builds the node trees for the reinforcement page, its cells and two popups about skills. A tree
 * is a constant made by `layout` from a scene path, a size and named nodes, and a class derived
 * from that constant's type makes it available to other code. Cells come before what lists them,
 * `attribute` before `page` and `skill` before `preview`, because a `const` can't be read above
 * its declaration. Size constants are shared between a cell and its list, so that a change of row
 * height carries over to both.
 */
import { box, button, htmlLabel, image, layout, layoutClass, list, sprite } from '../../../engine';
import {
  body,
  helpButton,
  innerPanel,
  listRow,
  mainButton,
  name,
  paper,
  plaque,
  popupFrame,
  quietButton,
  redDot,
} from '../../../ui/widgets/look';

const INK = '#2b3538';
const CENTRED = { align: 'center', valign: 'middle' } as const;
/** As wide as the slabs on which they stand lie apart. */
const TROOP = { width: 227, height: 332 } as const;

/** A part of the reinforcement, with the skill that it has. */
const troop = layout('uilayer/saiji2/yuanjun/YJPlusUnit1.scene', TROOP.width, TROOP.height, {
  btn_ok: box(
    { ...TROOP, mouseEnabled: true },
    {
      img_icon: image('', { width: 227, height: 227 }),
      _ground: plaque({ x: 3, y: 240, width: 221, height: 92 }),
      lb_name: name('', { on: 'night', x: 8, y: 244, width: 211, align: 'center', fontSize: 27, overflow: 'shrink' }),
      lb_state: body('', { on: 'night', x: 8, y: 284, width: 211, align: 'center', fontSize: 26, overflow: 'shrink' }),
      img_lock: image('res/common/element/vq_lock.png', { x: 88, y: 100, width: 50, height: 50, visible: false }),
    },
  ),
});
/**
 * The type argument is gone at run time, so the scene path has to be passed here again as a value.
 */
export class YJPlusUnit1UI extends layoutClass<typeof troop>('uilayer/saiji2/yuanjun/YJPlusUnit1.scene') {}

/**
 * The pitch of a row: the panel in it is 48 high, which leaves 6 between neighbours. Four rows
 * make the list 216 high.
 */
const ROW = { width: 800, height: 54 } as const;

/**
 * The present value is right-aligned and ends at 490, the arrow takes 520 to 554 and the next
 * value starts at 580, so both numbers keep close to the arrow whatever their length.
 */
const attribute = layout('uilayer/saiji2/yuanjun/YJPlusAttr.scene', ROW.width, ROW.height, {
  _ground: innerPanel({ ...ROW, height: 48 }),
  lb_name: body('', { x: 24, width: 260, height: 48, valign: 'middle', fontSize: 26 }),
  lb_now: body('', { x: 290, width: 200, height: 48, align: 'right', valign: 'middle', fontSize: 27 }),
  img_arrow: image('res/common/funcicon/shengji.png', { x: 520, y: 7, width: 34, height: 34 }),
  lb_next: body('', { x: 580, width: 200, height: 48, valign: 'middle', fontSize: 27, color: '#27693c' }),
});
export class YJPlusAttrUI extends layoutClass<typeof attribute>('uilayer/saiji2/yuanjun/YJPlusAttr.scene') {}

/** The page stands at (16, 204) of the window. */
export const PAPER_Y = 740;
/**
 * The paper's top counted from the page instead of the window: 740 - 204 = 536. What lies on the
 * paper adds its own offset to this.
 */
const PAPER = PAPER_Y - 204;

const page = layout('uilayer/saiji2/yuanjun/YuanJunPlus.scene', 868, 1340, {
  _place: image('res/season/place_stable_900x750.jpg', { x: -16, y: -96, width: 900, height: 750 }),
  box_troops: box({ x: 93, y: 128, width: 3 * TROOP.width, height: TROOP.height, mouseThrough: true }),
  btn_tip: helpButton({ x: 790, y: -60 }),
  _paper: paper({ y: PAPER, width: 868, height: 810, fitAs: 'paper' }),
  lb_level: name('', { y: PAPER + 24, width: 868, align: 'center', fontSize: 36 }),
  btn_yulan: quietButton('技能', { small: true, x: 668, y: PAPER + 20, width: 150 }),
  lst_attributes: list({ x: 34, y: PAPER + 94, width: ROW.width, height: 4 * ROW.height, cell: attribute }),
  lb_next: htmlLabel('', { y: PAPER + 322, width: 868, height: 50, ...CENTRED, fontSize: 27, color: INK }),
  sp_costs: sprite({ x: 434, y: PAPER + 460 }),
  btn_stron: mainButton('', { x: 294, y: PAPER + 640 }),
  img_red: redDot(574, { y: PAPER + 636 }),
  lb_optx: name('', { y: PAPER + 656, width: 868, align: 'center', fontSize: 30 }),
});
export class YuanJunPlusUI extends layoutClass<typeof page>('uilayer/saiji2/yuanjun/YuanJunPlus.scene') {}

/**
 * Rows are 200 apart with a ground of 190, so 10 stays free between them.
 */
const SKILL = { width: 640, height: 200 } as const;

/** The nodes that tell of a skill. */
/* @__NO_SIDE_EFFECTS__ */
function skillNodes(y = 0) {
  // Builds new nodes at each call, so the two layouts that use them share none. `y` moves all
  // three together: with 110 the icon stands at 130, the name at 140 and the text at 192.
  return {
    img_icon: image('', { x: 16, y: y + 20, width: 150, height: 150 }),
    lb_name: htmlLabel('', { x: 190, y: y + 30, width: 430, fontSize: 29, color: '#1b5998' }),
    lb_text: htmlLabel('', { x: 190, y: y + 82, width: 430, height: 90, fontSize: 26, color: INK, wordWrap: true }),
  };
}

const skill = layout('uilayer/saiji2/yuanjun/YJPlusYLItem.scene', SKILL.width, SKILL.height, {
  _ground: listRow({ ...SKILL, height: 190 }),
  ...skillNodes(),
});
export class YJPlusYLItemUI extends layoutClass<typeof skill>('uilayer/saiji2/yuanjun/YJPlusYLItem.scene') {}

/**
 * The list shows three skills at once, from 120 down to 720 in a frame of 780; further ones are
 * reached by scrolling.
 */
const preview = layout('uilayer/saiji2/yuanjun/YJPlusYLTip.scene', 720, 780, {
  root: popupFrame(
    '援军技能',
    { height: 780 },
    {
      lst_skills: list({
        x: 40,
        y: 120,
        width: SKILL.width,
        height: 3 * SKILL.height,
        cell: skill,
        elastic: true,
      }),
    },
  ),
});
export class YJPlusYLTipUI extends layoutClass<typeof preview>('uilayer/saiji2/yuanjun/YJPlusYLTip.scene') {}

/**
 * Its nodes bear the same names as those of a list row, so `showSkill` can fill either. `btn_box`
 * is as large as the frame and takes a press anywhere on it.
 */
const learned = layout('uilayer/saiji2/yuanjun/YJPlusUpTip.scene', 720, 430, {
  root: popupFrame(
    '援军有了新本事',
    { height: 430 },
    { ...skillNodes(110), btn_box: button('', { width: 720, height: 430 }) },
  ),
});
export class YJPlusUpTipUI extends layoutClass<typeof learned>('uilayer/saiji2/yuanjun/YJPlusUpTip.scene') {}
