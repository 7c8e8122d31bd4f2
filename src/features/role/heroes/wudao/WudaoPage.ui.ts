/*
 * Describes four scenes: the skill cell, the hero's page, the reset popup and the skill tip. Each
 * description also gives its class the types of its children, and the classes built on them fill
 * in the texts and pictures left empty here. Nested children are reached straight from the scene:
 * `lb_yb` is read as `ui.lb_yb` although it lies in `root` and `_yb`.
 */
import { box, htmlLabel, image, layout, layoutClass, sprite } from '../../../../engine';
import {
  body,
  divider,
  hint,
  mainButton,
  name,
  popupFrame,
  quietButton,
  redDot,
  secondButton,
} from '../../../../ui/widgets/look';

const ELEMENT = 'res/common/element/';
/**
 * Makes x and y name the centre of a picture instead of its corner: `img_get` at x 340 stands in
 * the middle of the 680 wide tip.
 */
const middle = { anchorX: 0.5, anchorY: 0.5 };

/** A wudao skill of a hero. */
const skill = layout('uilayer/juexingwudao/JueXingWuDaoItem.scene', 132, 190, {
  img_skin: image('', { x: 8, width: 116, height: 116 }),
  sp_red: sprite({ x: 66, y: 58 }),
  img_icon: image('', { x: 18, y: 10, width: 96, height: 96 }),
  img_unlock: image(`${ELEMENT}vq_lock.png`, { x: 48, y: 40, width: 36, height: 36 }),
  lb_name: hint('', { x: 2, y: 124, width: 128, align: 'center', wordWrap: true, leading: 2 }),
  img_red: redDot(124),
});
/**
 * Frame and icon share the centre 66, 58 (8 + 116 / 2 and 18 + 96 / 2 across), which is also where
 * `sp_red` holds the glow, so the three have to move together. `img_icon`, `img_skin` and
 * `lb_name` are the names `showWudaoSkill` needs.
 */
export class JueXingWuDaoItemUI extends layoutClass<typeof skill>('uilayer/juexingwudao/JueXingWuDaoItem.scene') {}

/** The wudao skills of a hero, layer by layer. */
const page = layout('uilayer/juexingwudao/WudaoPage.scene', 868, 454, {
  _title: name('悟道', { y: 34, width: 868, align: 'center', fontSize: 34, letterSpacing: 6 }),
  _line: divider({ x: 154, y: 88 }),
  sp_item: sprite({ x: 434, y: 140 }),
  box_none: box(
    { y: 112 },
    {
      _place: image('res/room/terrace_640x230.jpg', { x: 114, width: 640, height: 230 }),
      _words: body('此人还没有悟道的念头', { y: 258, width: 868, align: 'center', fontSize: 27 }),
    },
  ),
  lb_hint: hint('同层只可领悟一个道法', { y: 396, width: 868, align: 'center' }),
  btn_reset: quietButton('重悟', { small: true, x: 660, y: 366, width: 168 }),
});
/**
 * `sp_item` sits at 434, half of 868, because the page places its cells around zero: six cells of
 * 136 run from -408 to 408. Eight would need 1088, so the page scales them by 840 / 1088, about
 * 0.77.
 */
export default page;
export class WudaoPageUI extends layoutClass<typeof page>('uilayer/juexingwudao/WudaoPage.scene') {}

/** Asks how the insights of a hero are to be given back. */
const reset = layout('uilayer/juexingwudao/JXWDResetConfirm.scene', 720, 480, {
  root: popupFrame(
    '重悟',
    { height: 480 },
    {
      lb_text: body('', { x: 70, y: 140, width: 580, align: 'center', wordWrap: true, fontSize: 27, leading: 10 }),
      _yb: box({ x: 60, y: 300 }, { lb_yb: box({ x: 140 }), btn_yb: secondButton('元宝重悟', { y: 34 }) }),
      _item: box({ x: 380, y: 300 }, { lb_item: box({ x: 140 }), btn_item: mainButton('焚香重悟', { y: 34 }) }),
    },
  ),
});
export class JXWDResetConfirmUI extends layoutClass<typeof reset>('uilayer/juexingwudao/JXWDResetConfirm.scene') {}

/**
 * Frame, icon and `effSp` share the centre 340, 198 (270 + 140 / 2 and 282 + 116 / 2 across), so
 * an effect there lies on the icon.
 */
const tip = layout('uilayer/juexingwudao/JXWDItemTips.scene', 680, 820, {
  root: popupFrame(
    '道法',
    { width: 680, height: 820 },
    {
      img_skin: image('', { x: 270, y: 128, width: 140, height: 140 }),
      img_icon: image('', { x: 282, y: 140, width: 116, height: 116 }),
      img_name: hint('', { y: 282, width: 680, align: 'center' }),
      lb_name: name('', { y: 316, width: 680, align: 'center', fontSize: 36 }),
      lb_msg: htmlLabel('', { x: 60, y: 382, width: 560, align: 'center', fontSize: 26, color: '#2b3538' }),
      line01: divider({ x: 60, y: 440 }),
      lwSp: box(
        {},
        {
          lb_lwTips0: htmlLabel('', { x: 40, y: 490, width: 600, align: 'center', fontSize: 26 }),
          lb_lwTips1: htmlLabel('', { x: 40, y: 540, width: 600, align: 'center', fontSize: 26 }),
        },
      ),
      lb_tips1: body('', { y: 610, width: 680, align: 'center', fontSize: 27 }),
      img_get: image(`${ELEMENT}vq_yz_lingwu.png`, { x: 340, y: 672, width: 150, height: 150, ...middle }),
      box_xiaohao: box({ x: 340, y: 544 }),
      btnSp: box({ y: 706 }, { btn_lw: mainButton('', { x: 200 }), img_red: redDot(480) }),
      effSp: sprite({ x: 340, y: 198 }),
    },
  ),
});
export class JXWDItemTipsUI extends layoutClass<typeof tip>('uilayer/juexingwudao/JXWDItemTips.scene') {}
