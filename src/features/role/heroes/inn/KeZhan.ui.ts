/*
 * Declares the scenes of the recruiting window and of the pieces put into it: two kinds of hero
 * card, a chapter, a resource counter and the window itself. Each tree of nodes is passed to
 * `layout` with a path and a size, and `layoutClass` makes a base class of it for the logic to
 * extend. The node keys are the fields which that logic reads, so renaming a key means changing
 * its users too.
 */
import { box, htmlLabel, image, layout, layoutClass, list, panel, sprite } from '../../../../engine';
import {
  body,
  hint,
  mainButton,
  name,
  newMark,
  paper,
  quietButton,
  redDot,
  secondButton,
  tabButton,
  windowFrame,
} from '../../../../ui/widgets/look';
import { heroCardNodes } from './heroCard.ui';

const ELEMENT = 'res/common/element/';

/** A recruited hero. */
const recruited = layout('uilayer/kezhan/KeZhanItem.scene', 266, 316, heroCardNodes());
/**
 * The type argument is erased at run time and the path alone is left to name the scene, so it has
 * to equal the one given to `layout` above. The same holds for the other pairs.
 */
export class KeZhanItemUI extends layoutClass<typeof recruited>('uilayer/kezhan/KeZhanItem.scene') {}

/** A hero who can be recruited, with his price. */
const waiting = layout('uilayer/kezhan/KeZhanTabItem.scene', 266, 430, {
  ...heroCardNodes(),
  // The glow runs along the card's edge.
  sp_eff: sprite({ x: 125, y: 150, scaleX: 0.92, scaleY: 1.11 }),
  img_season: image(
    `${ELEMENT}vq_respill.png`,
    { x: 10, y: 64, width: 56, height: 34, sliceGrid: '16,18,16,18', visible: false },
    { fc_season: hint('', { width: 56, height: 34, align: 'center', valign: 'middle', color: '#f0ddac', bold: true }) },
  ),
  // The words stand below the face.
  img_mask: box(
    { x: 10, y: 10, width: 230, height: 280 },
    {
      _veil: image(`${ELEMENT}vq_mask_02.png`, { width: 230, height: 280, alpha: 0.4 }),
      _band: image(`${ELEMENT}vq_mask_02.png`, { y: 180, width: 230, height: 50, alpha: 0.75 }),
      lb_mask: htmlLabel('', {
        y: 180,
        width: 230,
        height: 50,
        align: 'center',
        valign: 'middle',
        fontSize: 26,
        bold: true,
        color: '#fbf6ea',
      }),
    },
  ),
  // Below the rank, which it would cover.
  img_new: newMark(238, { y: 54 }),
  lb_res: htmlLabel('', { y: 308, width: 250, align: 'center', fontSize: 26, color: '#2b3538' }),
  btn_ok: secondButton('招募', { small: true, x: 41, y: 350 }),
});
/**
 * The season badge starts hidden but img_mask does not, so whoever fills the card has to hide the
 * mask where no words belong on the face.
 */
export class KeZhanTabItemUI extends layoutClass<typeof waiting>('uilayer/kezhan/KeZhanTabItem.scene') {}

/** The heroes of one chapter. */
const chapter = layout('uilayer/kezhan/KeZhanTab.scene', 814, 66, {
  _line: image(`${ELEMENT}vq_listbg_02.png`, { width: 806, height: 52 }),
  lb_title: name('', { on: 'night', x: 40, width: 400, height: 52, valign: 'middle' }),
  btn_go: quietButton('前往', { small: true, x: 660, y: -4, width: 130, height: 58 }),
  sp_item: sprite({ y: 68 }),
});
/**
 * The height of 66 covers the title row alone, while the cards hang below it from y 68.
 * KeZhan.showChapters stacks chapters by their height, so it has to be enlarged once cards are in,
 * or the next chapter would overlap them.
 */
export class KeZhanTabUI extends layoutClass<typeof chapter>('uilayer/kezhan/KeZhanTab.scene') {}

/** How much of an item the player has. */
const resource = layout('uilayer/kezhan/KeZhanRes.scene', 160, 44, {
  _pill: image(`${ELEMENT}vq_respill.png`, { y: 2, width: 150, height: 40, sliceGrid: '18,20,18,20' }),
  img_icon: image('', { x: -4, y: -3, width: 50, height: 50 }),
  lb_num: body('', {
    on: 'night',
    x: 94,
    y: 22,
    width: 96,
    height: 40,
    anchorX: 0.5,
    anchorY: 0.5,
    align: 'center',
    valign: 'middle',
    bold: true,
  }),
});
/**
 * The number is anchored at its middle: x 94 with width 96 spans 46 to 142, starting where the
 * icon ends and staying inside the pill of 150.
 */
export class KeZhanResUI extends layoutClass<typeof resource>('uilayer/kezhan/KeZhanRes.scene') {}

/**
 * The order counts: the first label goes to btn_no, the second to btn_yes. The `!` where they are
 * used merely quiets the type check and would not catch a missing entry.
 */
const TABS = ['待招募', '已招募'];

/**
 * The two tabs occupy the same area and neither starts hidden, so KeZhan.showTab has to run before
 * the window makes sense. Three cards of 266 and two gaps of 6 take 810 of the list's 814, which
 * leaves no room for wider cards or a larger spaceX than 8.
 */
const ui = layout('uilayer/kezhan/KeZhan.scene', 900, 1600, {
  root: windowFrame(
    '招贤',
    {
      list_res: sprite({ x: 42, y: 126 }),
      img_bg: paper({ x: 16, y: 256, width: 868, height: 1196, fitAs: 'paper' }),
      btn_no: tabButton(TABS[0]!, { x: 50, y: 196, width: 190 }),
      btn_yes: tabButton(TABS[1]!, { x: 248, y: 196, width: 190 }),
      sp_pl: box(
        {},
        {
          pl_item: panel({ x: 44, y: 284, width: 814, height: 1150, vertical: true, elastic: true }),
          sp_pl_no: hint('该来的都来了，楼上没有空房。', {
            y: 760,
            width: 900,
            align: 'center',
            fontSize: 26,
            visible: false,
          }),
        },
      ),
      sp_list: box(
        {},
        {
          list_item: list({
            x: 44,
            y: 284,
            width: 814,
            height: 1150,
            cell: recruited,
            repeatX: 3,
            spaceX: 6,
            spaceY: 8,
            elastic: true,
          }),
          sp_list_no: hint('还没有人应帖，先去翻牌吧。', {
            y: 760,
            width: 900,
            align: 'center',
            fontSize: 26,
            visible: false,
          }),
        },
      ),
      sp_foot: box({ y: 1478 }, { btn_ok: mainButton('翻牌', { x: 604 }), img_red: redDot(884) }),
    },
    // The sheet that grows with the screen lies over the frame's own.
    { help: true, paperHeight: 200, place: 'inn' },
  ),
});
export default ui;
export class KeZhanUI extends layoutClass<typeof ui>('uilayer/kezhan/KeZhan.scene') {}
